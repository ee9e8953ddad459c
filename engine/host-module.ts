import { hostBridge } from './bridge'
import type { HostModules } from './host-modules'

let isPageClosed = false
globalThis.addEventListener?.('pagehide', () => (isPageClosed = true))

/** Answers arrive as records of this page, once, and never after the page has closed. */
function singleShot(callback: (answer: unknown) => void) {
  let isAnswered = false
  return (answer: unknown) => {
    if (isAnswered || isPageClosed) return
    isAnswered = true
    callback(typeof answer === 'object' && answer !== null ? structuredClone(answer) : answer)
  }
}

const modules = new Map<keyof HostModules, object>()

function createModule(name: keyof HostModules) {
  return new Proxy(
    {},
    {
      get(_, method) {
        if (typeof method !== 'string') return undefined
        const call = hostBridge()?.method(window, name, method)
        if (!call) return undefined
        return (...args: unknown[]) =>
          call(
            ...args.map((value) =>
              typeof value === 'function' ? singleShot(value as (answer: unknown) => void) : value,
            ),
          )
      },
    },
  )
}

/**
 * A module of the host. Each method is there only as long as the host offers it, so look before you call:
 * `hostModule('langModule').getLang?.(callback)`.
 */
export function hostModule<Name extends keyof HostModules>(name: Name): HostModules[Name] {
  let module = modules.get(name)
  if (!module) modules.set(name, (module = createModule(name)))
  return module as HostModules[Name]
}
