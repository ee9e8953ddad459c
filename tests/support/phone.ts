import type { Frame, Page, Request } from 'playwright-core'
import { expect, inject, vi } from 'vitest'
import type { PhoneControl } from '../../host/phone'
import { takePage } from './browser'

declare global {
  interface Window {
    host: PhoneControl
  }
}

export type PhoneOptions = Partial<
  Record<'app' | 'platform' | 'device' | 'version' | 'lang' | 'currency' | 'member' | 'page', string>
> & {
  query?: Record<string, unknown>
  /** Stored before the first page opens. */
  storage?: Record<string, unknown>
  /** Time runs as usual, and `phone.pass` lets more of it go by at once. */
  hasClock?: boolean
  /** Runs in the browser before anything else, for instance to answer requests. */
  prepare?: (page: Page) => Promise<unknown>
}

/** Runs in a frame. Spinners and other long animations are not waited for. */
async function comeToRest() {
  const nextPicture = () => new Promise((resolve) => requestAnimationFrame(resolve))
  await nextPicture()
  const short = document.getAnimations().filter(({ effect, playState }) => {
    return playState === 'running' && Number(effect?.getComputedTiming().endTime) <= 1000
  })
  await Promise.allSettled(short.map(({ finished }) => finished))
  await nextPicture()
}

/**
 * Runs in the phone. A real host tells its language and its currency only after the page's own script has run. No
 * timer delays them, since a busy machine would then make them later than a page waits.
 */
function answerLate() {
  const bridge = window.hostBridge!
  const { method } = bridge
  bridge.method = (page, module, name) => {
    const call = method(page, module, name)
    if (!call || !['getLang', 'getCurrency'].includes(name)) return call
    return (...args) => {
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = () => call(...args)
      port2.postMessage(undefined)
    }
  }
}

/** A phone in a browser of its own, held by a person: taps, looks and what the host can tell. */
export class Phone {
  private readonly openRequests = new Set<Request>()
  private requestCount = 0

  constructor(readonly page: Page) {
    page.on('request', (request) => {
      this.requestCount += 1
      this.openRequests.add(request)
    })
    page.on('requestfinished', (request) => this.openRequests.delete(request))
    page.on('requestfailed', (request) => this.openRequests.delete(request))
  }

  /** Waits until what has happened so far is on the screen, and all that slides or fades has arrived. */
  async drawn() {
    await Promise.all(
      this.page.frames().map((frame) =>
        frame.evaluate(comeToRest).catch((failure) => {
          if (!/detached|destroyed/.test(String(failure))) throw failure
        }),
      ),
    )
  }

  /** Waits for a moment at which every request is answered and drawn. A page that polls has one between its polls. */
  settled = () =>
    vi.waitUntil(
      async () => {
        const before = this.requestCount
        // The request of a page that was closed never ends.
        const isWaiting = [...this.openRequests].some((request) => !request.frame().isDetached())
        await this.drawn()
        return !isWaiting && this.requestCount === before
      },
      { timeout: 20_000, interval: 10 },
    )

  /** Runs the timers of the next milliseconds now. The phone must be opened with `hasClock`. */
  async pass(milliseconds: number) {
    await this.page.clock.runFor(milliseconds)
    await this.drawn()
  }

  /** The frame of the page on top, as soon as it has its address. */
  top = (): Promise<Frame> =>
    vi.waitFor(async () => {
      const address = (await this.stack()).at(-1)
      const frame = this.page.frames().findLast((candidate) => candidate.url() === address)
      if (!frame) throw new Error(`No frame shows ${address}`)
      return frame
    }, 10_000)

  stack = () => this.page.evaluate(() => window.host.stack())

  /** The query of the page on top. */
  query = async () => Object.fromEntries(new URL((await this.stack()).at(-1)!).searchParams)

  /** The bundle paths of the open pages, with their queries. */
  pages = async () =>
    (await this.stack()).map((address) => address.replace(/^.*\/pages\//, '').replace('.html', ''))

  /** Waits until the page on top is this one, and returns its frame. */
  async shows(bundle: string): Promise<Frame> {
    await expect.poll(async () => (await this.pages()).at(-1) ?? '', { timeout: 10_000 }).toContain(bundle)
    const frame = await this.top()
    await frame.waitForFunction(() => document.getElementById('root')?.childElementCount)
    return frame
  }

  /** What the pages asked of one host method, oldest first. */
  calls = (module: string, method: string) =>
    this.page.evaluate(
      ([module, method]) =>
        window.host
          .calls()
          .filter((call) => call.module === module && call.method === method)
          .map(({ args }) => args),
      [module, method] as const,
    )

  answer = (module: string, method: string, value: unknown) =>
    this.page.evaluate(
      ([module, method, value]) => window.host.answer(module as string, method as string, value),
      [module, method, value] as const,
    )

  withhold = (module: string, method: string) =>
    this.page.evaluate(([module, method]) => window.host.withhold(module, method), [module, method] as const)

  emit = (event: string, payload?: unknown) =>
    this.page.evaluate(([event, payload]) => window.host.emit(event as string, payload), [
      event,
      payload,
    ] as const)

  start = (page: string, query?: Record<string, unknown>) =>
    this.page.evaluate(([page, query]) => window.host.start(page, query), [page, query] as const)

  open = (page: string, query?: Record<string, unknown>) =>
    this.page.evaluate(([page, query]) => window.host.open(page, query), [page, query] as const)

  back = () => this.page.evaluate(() => window.host.back())

  /** The parsed record that the pages stored under a key. */
  stored = (key: string) =>
    this.page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? 'null') as unknown, key)

  store = (records: Record<string, unknown>) =>
    this.page.evaluate((records) => {
      for (const [key, record] of Object.entries(records)) localStorage.setItem(key, JSON.stringify(record))
    }, records)
}

/** Opens the phone at phone size, 375 by 812, unless its window is told otherwise. */
export async function openPhone(
  options: PhoneOptions = {},
  viewport = { width: 375, height: 812 },
): Promise<Phone> {
  const { query, storage, prepare, hasClock, page: key, ...settings } = options
  const page = await takePage(viewport)
  if (hasClock) await page.clock.install()
  await prepare?.(page)

  const search = new URLSearchParams(settings as Record<string, string>)
  await page.goto(`${inject('address')}/?${search}`)
  await page.evaluate(answerLate)
  const phone = new Phone(page)
  if (storage) await phone.store(storage)
  if (key) await phone.start(key, query)
  return phone
}

/** Opens the phone on one page and waits until it is drawn. */
export async function openPage(page: string, options: PhoneOptions = {}) {
  const phone = await openPhone({ ...options, page })
  return { phone, frame: await phone.shows('') }
}
