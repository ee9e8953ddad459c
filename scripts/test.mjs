/*
 * Runs typecheck, lint and Vitest in turn, stopping at the first failure.
 */
import { installPackages, provideChromium, run } from './prepare.mjs'

installPackages()
const CHROMIUM = await provideChromium()
run('npm', ['run', '--silent', 'typecheck'])
run('npm', ['run', '--silent', 'lint'])
run('npx', ['vitest', 'run'], { CHROMIUM })
