import { createPinia, setActivePinia } from 'pinia'

// Here and not at the page's start, so that pages without a store don't load the library.
setActivePinia(createPinia())

export { defineStore } from 'pinia'
