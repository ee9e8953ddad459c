/*
 * Mounts a Vue component as an app on the `#root` element.
 */
import { createApp, type Component } from 'vue'

export const startPage = (screen: Component) => createApp(screen).mount('#root')
