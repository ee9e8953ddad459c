/*
 * Sweeps the pages whose address starts with `/hotel-app/`.
 */
import { sweep } from './support/sweep'

sweep('hotel')
