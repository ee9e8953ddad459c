import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'

process.chdir(dirname(dirname(fileURLToPath(import.meta.url))))

export const fail = (message) => {
  console.error(message)
  process.exit(1)
}

/** Runs a command in the foreground and ends with it when it fails. */
export function run(command, args, env = {}) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } })
  if (status !== 0) process.exit(status ?? 1)
}

const INSTALLED = 'node_modules/.package-lock.json'

/** Installs the packages when they are missing or older than the lock file. */
export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19))
    fail(`Node.js 20.19 or newer is needed; this is ${process.version}.`)
  const isCurrent =
    existsSync(INSTALLED) && statSync(INSTALLED).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!isCurrent) run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])
}

const onPath = (name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim()

/** An installed Chrome, wherever this system has it, or the browser that Playwright has installed for itself. */
async function findByPlaywright() {
  const { chromium } = await import('playwright-core')
  for (const options of [{ channel: 'chrome' }, {}]) {
    const browser = await chromium.launchServer(options).catch(() => undefined)
    const program = browser?.process().spawnfile
    await browser?.close()
    if (program) return program
  }
  return undefined
}

const findChromium = async () =>
  process.env.CHROMIUM ||
  ['chromium', 'chromium-browser', 'google-chrome'].map(onPath).find(Boolean) ||
  findByPlaywright()

const isDebianRoot = () =>
  process.getuid?.() === 0 &&
  existsSync('/etc/os-release') &&
  /debian/i.test(readFileSync('/etc/os-release', 'utf8'))

/** The path of a Chromium for the browser tests. */
export async function provideChromium() {
  const found = await findChromium()
  if (found) return found
  if (isDebianRoot()) {
    execFileSync('apt-get', ['update', '-qq'], { stdio: 'inherit' })
    execFileSync('apt-get', ['install', '-y', '-qq', 'chromium'], { stdio: 'inherit' })
  } else spawnSync('npx', ['playwright-core', 'install', '--only-shell', 'chromium'], { stdio: 'inherit' })
  return (
    (await findChromium()) ??
    fail(
      'The browser tests need Chromium. Install it, or name its program: CHROMIUM=/path/to/chromium npm test',
    )
  )
}
