export { pictureAddress } from '../../utils/pictures'
