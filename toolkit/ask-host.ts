import { hostModule } from '@engine/host-module'
import type { HostModules } from '@engine/host-modules'

type ParametersOf<Method> = Method extends (...args: infer Args) => unknown ? Required<Args> : never
export type Values<Method> =
  ParametersOf<Method> extends [...infer Args, (answer: never) => void] ? Args : never
type Answer<Method> =
  ParametersOf<Method> extends [...unknown[], (answer: infer Value) => void] ? Value : never

/** A question to the host, for methods whose last argument is their callback. Undefined when the host lacks it. */
export function askHost<Name extends keyof HostModules, Method extends keyof HostModules[Name]>(
  name: Name,
  method: Method,
  ...values: Values<HostModules[Name][Method]>
): Promise<Answer<HostModules[Name][Method]> | undefined> {
  const ask = hostModule(name)[method] as ((...args: unknown[]) => void) | undefined
  return new Promise((resolve) => (ask ? ask(...values, resolve) : resolve(undefined)))
}
