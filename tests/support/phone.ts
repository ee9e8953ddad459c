import { chromium, type Browser, type Frame, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect, inject, vi } from 'vitest'
import type { PhoneControl } from '../../host/phone'

declare global {
  interface Window {
    host: PhoneControl
  }
}

type Options = Partial<
  Record<'app' | 'platform' | 'device' | 'version' | 'lang' | 'currency' | 'member' | 'page', string>
> & {
  query?: Record<string, unknown>
  /** Stored before the first page opens. */
  storage?: Record<string, unknown>
  /** Runs in the browser before anything else, for instance to answer requests. */
  prepare?: (page: Page) => Promise<unknown>
}

let browser: Browser
const openPages: Page[] = []
const failures: string[] = []

beforeAll(async () => {
  browser = await chromium.launch({
    executablePath: inject('chromium'),
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
  })
})

afterEach(async () => {
  await Promise.all(openPages.splice(0).map((page) => page.context().close()))
  expect(failures.splice(0), 'script errors in the browser').toEqual([])
})

afterAll(() => browser?.close())

/** A phone in a browser of its own, held by a person: taps, looks and what the host can tell. */
export class Phone {
  constructor(readonly page: Page) {}

  /** The frame of the page on top, as soon as it has its address. */
  top = (): Promise<Frame> =>
    vi.waitFor(async () => {
      const address = (await this.stack()).at(-1)
      const frame = this.page.frames().findLast((candidate) => candidate.url() === address)
      if (!frame) throw new Error(`No frame shows ${address}`)
      return frame
    })

  stack = () => this.page.evaluate(() => window.host.stack())

  /** The bundle paths of the open pages, with their queries. */
  pages = async () =>
    (await this.stack()).map((address) => address.replace(/^.*\/pages\//, '').replace('.html', ''))

  /** Waits until the page on top is this one, and returns its frame. */
  async shows(bundle: string): Promise<Frame> {
    await expect.poll(async () => (await this.pages()).at(-1) ?? '', { timeout: 10_000 }).toContain(bundle)
    const frame = await this.top()
    await frame.waitForFunction(() => document.getElementById('root')?.hasChildNodes())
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
  options: Options = {},
  viewport = { width: 375, height: 812 },
): Promise<Phone> {
  const { query, storage, prepare, page: key, ...settings } = options
  const context = await browser.newContext({ viewport, hasTouch: true, deviceScaleFactor: 2 })
  const page = await context.newPage()
  openPages.push(page)
  page.on('pageerror', (failure) => failures.push(String(failure.stack ?? failure)))
  await prepare?.(page)

  const search = new URLSearchParams(settings as Record<string, string>)
  await page.goto(`${inject('address')}/?${search}`)
  const phone = new Phone(page)
  if (storage) await phone.store(storage)
  if (key) await phone.start(key, query)
  return phone
}
