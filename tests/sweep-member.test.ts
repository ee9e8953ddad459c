/*
 * Sweeps pages with `/member/` in their address, hotel pages excepted.
 */
import { sweep } from './support/sweep'

sweep('member')
