import { chromium, type Browser, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest'

let browser: Browser
const pagesInUse: Page[] = []
/** A page that has served a test opens the next one in half the time of a new one. */
const sparePages: Page[] = []
const changedForGood = new WeakSet<Page>()
const failures: string[] = []

/** What a page can't be made to forget. */
const LASTING = {
  clock: ['install', 'setFixedTime', 'setSystemTime', 'pauseAt', 'runFor', 'fastForward'],
  page: [
    'addInitScript',
    'addLocatorHandler',
    'emulateMedia',
    'exposeBinding',
    'exposeFunction',
    'setDefaultTimeout',
    'setExtraHTTPHeaders',
  ],
  context: ['addInitScript', 'grantPermissions', 'newCDPSession', 'route', 'setGeolocation', 'setOffline'],
}

function watchLastingChanges(page: Page) {
  const owners = { page, clock: page.clock, context: page.context() }
  for (const [name, owner] of Object.entries(owners)) {
    const methods = owner as unknown as Record<string, (...args: unknown[]) => unknown>
    for (const method of LASTING[name as keyof typeof LASTING]) {
      const original = methods[method]!.bind(owner)
      methods[method] = (...args) => {
        changedForGood.add(page)
        return original(...args)
      }
    }
  }
}

async function newPage() {
  const context = await browser.newContext({ hasTouch: true, deviceScaleFactor: 2 })
  const page = await context.newPage()
  watchLastingChanges(page)
  return page
}

/** The phone's pages end first, because they may still write. */
async function clean(page: Page) {
  await page.removeAllListeners(undefined, { behavior: 'ignoreErrors' })
  await page.unrouteAll({ behavior: 'ignoreErrors' })
  await page.goto(`${inject('address')}/gateway/static/article.css`)
  await page.evaluate(() => [localStorage, sessionStorage].forEach((storage) => storage.clear()))
  await page.mouse.move(0, 0)
}

async function giveBack(page: Page, hasTestFailed: boolean) {
  const isSpoilt = hasTestFailed || changedForGood.has(page) || page.context().pages().length !== 1
  if (isSpoilt) return page.context().close()
  await clean(page)
  sparePages.push(page)
}

/** A browser page with empty storage and no routes, for the running test. A script error in it fails the test. */
export async function takePage(viewport: { width: number; height: number }) {
  const page = sparePages.pop() ?? (await newPage())
  pagesInUse.push(page)
  page.on('pageerror', (failure) => failures.push(String(failure.stack ?? failure)))
  await page.setViewportSize(viewport)
  return page
}

beforeAll(async () => {
  browser = await chromium.launch({
    executablePath: inject('chromium'),
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
  })
})

afterEach(async ({ task }) => {
  await Promise.all(pagesInUse.splice(0).map((page) => giveBack(page, task.result?.state === 'fail')))
  expect(failures.splice(0), 'script errors in the browser').toEqual([])
})

afterAll(() => browser?.close())
