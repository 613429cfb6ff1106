// Plain JavaScript for any Node.js: this runs before it is known whether the rest can.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'

const ROOT = join(import.meta.dirname ?? new URL('.', import.meta.url).pathname, '..')
const NEEDED = [20, 19]

/** Ends with a clear sentence unless this Node.js is new enough, then installs the packages that are missing. */
export function prepare() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major < NEEDED[0] || (major === NEEDED[0] && minor < NEEDED[1])) {
    fail(
      `Brindlemark needs Node.js ${NEEDED.join('.')} or newer; this is ${process.versions.node}. Get it from nodejs.org.`,
    )
  }
  if (isInstalled()) return
  console.log('Installing what is missing …')
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: ROOT,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (status !== 0) fail('The packages could not be installed. Check the internet connection and try again.')
}

/** npm notes what it installed; an older note than the lock file means that something changed. */
function isInstalled() {
  const note = join(ROOT, 'node_modules/.package-lock.json')
  if (!existsSync(note)) return false
  const lock = join(ROOT, 'package-lock.json')
  return statSync(note).mtimeMs >= statSync(lock).mtimeMs || samePackages(note, lock)
}

function samePackages(note, lock) {
  const versions = (file) => {
    const { packages } = JSON.parse(readFileSync(file, 'utf8'))
    return packages
  }
  const installed = versions(note)
  return Object.entries(versions(lock)).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  )
}

export function fail(sentence) {
  console.error(sentence)
  process.exit(1)
}
