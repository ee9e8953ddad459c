import { installPackages, provideChromium, run } from './prepare.mjs'

installPackages()
const CHROMIUM = provideChromium()
run('npm', ['run', '--silent', 'typecheck'])
run('npm', ['run', '--silent', 'lint'])
run('npx', ['vitest', 'run'], { CHROMIUM })
