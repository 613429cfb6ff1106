// `npm test` runs all steps, `npm test -- unit` only the step "unit".
import { spawnSync } from 'node:child_process'
import { findChromium, hasSafariEngine, installChromium, installSafariEngine } from './browsers.mjs'
import { fail, prepare } from './prepare.mjs'

/**
 * Each step is a list of commands, the program first. Without a chosen step they run in this
 * order.
 */
const STEPS = {
  types: [
    ['tsc', '-p', 'web'],
    ['tsc', '-p', 'web/tsconfig.worker.json'],
    ['tsc', '-p', 'local'],
  ],
  lint: [['biome', 'ci', '--error-on-warnings']],
  unit: [['vitest', 'run']],
  build: [['vite', 'build', '--logLevel', 'warn']],
  journeys: [['playwright', 'test']],
}

prepare()
/**
 * `npm test -- unit posts` gives the step "unit" and passes "posts" on to its commands.
 */
const [only, ...extraArgs] = process.argv.slice(2)
if (only && !STEPS[only]) fail(`There is no step "${only}". The steps are ${Object.keys(STEPS).join(', ')}.`)

process.env.VITE_SERVICES = 'local'
// Only the journeys need browsers. Chromium is required, while a missing Safari engine just
// shortens the step.
if (!only || only === 'journeys') {
  if (!findChromium() && !installChromium()) {
    fail('The journeys need Chromium. Install it, or name the program in the setting CHROMIUM.')
  }
  if (!hasSafariEngine() && !installSafariEngine()) {
    console.log("The journeys in Safari's engine are skipped: they need WebKitWebDriver and Xvfb.")
  }
}

for (const name of only ? [only] : Object.keys(STEPS)) {
  console.log(`\n— ${name}`)
  for (const [program, ...args] of STEPS[name]) run(name, program, [...args, ...extraArgs])
}

function run(step, program, args) {
  // With --no-install, npx doesn't download a missing program.
  const { status } = spawnSync('npx', ['--no-install', program, ...args], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  // The status is null if the program couldn't start or was killed by a signal, which counts as
  // failed too.
  if (status !== 0) fail(`\nThe step "${step}" failed.`)
}
