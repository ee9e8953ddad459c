import { settings } from './settings'

/** The server that hands out the bundles of the web build while it is being developed. */
export const config = settings.developmentServer
