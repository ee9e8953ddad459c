import type { Environment, HostBridge, PageInstance } from './bridge'

let page: PageInstance | undefined

/** The page as the host reaches it. Its engine tells the host at its import, so `startHost` must come before. */
export const hostedPage = () => page!

/** Puts a page under test into a host that gives these answers, by "module.method", and returns what it asks. */
export function startHost(answers: Record<string, unknown>, environment: Partial<Environment> = {}) {
  const calls: unknown[][] = []
  const method: HostBridge['method'] = (_page, module, name) => {
    const key = `${module}.${name}`
    if (!(key in answers)) return undefined
    return async (...args) => {
      const values = args.filter((value) => typeof value !== 'function')
      calls.push([key, ...values])
      const answer = answers[key]
      const callback = args.findLast((value) => typeof value === 'function')
      const value = await (typeof answer === 'function' ? answer(...values) : answer)
      if (typeof callback === 'function') callback(value)
    }
  }
  window.hostBridge = {
    environment: { platform: 'android', appName: 'vumi', appEnv: 'dev', ...environment },
    attach: (_, instance) => void (page = instance),
    method,
    open: (_, address) => void calls.push(['open', address]),
    keepToast: () => {},
  } as Partial<HostBridge> as HostBridge
  return calls
}
