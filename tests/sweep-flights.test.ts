/*
 * Sweeps the pages whose address fits none of the other areas.
 */
import { sweep } from './support/sweep'

sweep('flights')
