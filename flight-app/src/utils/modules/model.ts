export { model } from '@toolkit/dialogs'
