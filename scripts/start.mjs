/*
 * Installs packages, then runs Vite's dev server or builds and previews.
 */
import { installPackages, run } from './prepare.mjs'

installPackages()
if (process.argv.includes('--dev')) run('npx', ['vite', 'dev'])
else {
  run('npx', ['vite', 'build', '--logLevel', 'warn'])
  run('npx', ['vite', 'preview'])
}
