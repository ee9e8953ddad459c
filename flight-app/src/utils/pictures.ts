export { gifPath, pictureAddress } from '@toolkit/addresses'
