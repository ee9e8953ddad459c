/*
 * Sweeps pages under `/booking/` that are neither hotel nor member pages.
 */
import { sweep } from './support/sweep'

sweep('booking')
