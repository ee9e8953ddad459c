import { environment } from '@engine/environment'
import { settings } from './settings'

const { dev, sit, uat, prod } = settings.servers
const servers = new Map(Object.entries({ dev, sit, uat, prod, prod_blue: prod })).get(environment().appEnv)

export const { h5Host, baseUrl, apiGatewayHost, newApiGatewayHost } = servers ?? dev

/** For cashback. Unlike the others, an unknown environment gets the integration-test gateway. */
export const apiGatewayHost2 = (servers ?? sit).newApiGatewayHost

/** The address of a file on the content server; `name` is passed as it must stand there. */
export const getSource = (type: string, name: string) => `${baseUrl}${type}/${name}`
