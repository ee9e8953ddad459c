import type { HostMethod } from '@engine/bridge'

export interface HostCall {
  module: string
  method: string
  args: unknown[]
}

type Module = Record<string, HostMethod>

const nameOf = (module: string, method: string) => `${module}.${method}`

/** A copy that later changes of the page can't reach. */
const copy = (value: unknown) => (value === undefined ? undefined : JSON.parse(JSON.stringify(value)))

/** A phone never answers within the call itself. */
const later =
  (callback: HostMethod): HostMethod =>
  (...args) =>
    queueMicrotask(() => callback(...args))

/** Which methods the host offers, what it answers, and what was asked of it. */
export class HostCalls {
  readonly log: HostCall[] = []
  private readonly answers = new Map<string, unknown>()
  private readonly withheld = new Set<string>()

  constructor(private readonly called: () => void) {}

  answer(module: string, method: string, value: unknown) {
    this.answers.set(nameOf(module, method), value)
    this.withheld.delete(nameOf(module, method))
  }

  withhold(module: string, method: string) {
    this.withheld.add(nameOf(module, method))
  }

  /** The method as a page may call it, or nothing when the host does not offer it. */
  find(module: string, method: string, own: Module | undefined): HostMethod | undefined {
    const name = nameOf(module, method)
    if (this.withheld.has(name)) return undefined
    const isAnswered = this.answers.has(name)
    const implementation = own && Object.hasOwn(own, method) ? own[method] : undefined
    if (!isAnswered && !implementation) return undefined

    return (...args) => {
      const values = args.filter((value) => typeof value !== 'function').map(copy)
      this.log.push({ module, method, args: values })
      this.called()
      if (isAnswered) void this.giveAnswer(this.answers.get(name), values, args.findLast(isCallback))
      else implementation!(...args.map((value) => (isCallback(value) ? later(value) : value)))
    }
  }

  private async giveAnswer(answer: unknown, args: unknown[], callback?: HostMethod) {
    const value = typeof answer === 'function' ? answer(...args) : answer
    callback?.(await value)
  }
}

const isCallback = (value: unknown): value is HostMethod => typeof value === 'function'
