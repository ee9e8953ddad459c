/*
 * Mounts the host's root component on the element with the id "phone".
 */
import { createApp } from 'vue'
import HostApp from './HostApp.vue'

createApp(HostApp).mount('#phone')
