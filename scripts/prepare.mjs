// Plain JavaScript that also runs on old versions of Node.js, because it checks whether the installed one is new
// enough.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/**
 * Older versions of Node.js lack `import.meta.dirname`, and must still get as far as the version
 * check.
 */
const ROOT = join(import.meta.dirname ?? new URL('.', import.meta.url).pathname, '..')
const MIN_VERSION = [20, 19]

export function prepare() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  // The minor version counts only within the same major one: 20.18 is refused, while 20.19 and
  // 22.0 pass.
  if (major < MIN_VERSION[0] || (major === MIN_VERSION[0] && minor < MIN_VERSION[1])) {
    fail(
      `Brindlemark needs Node.js ${MIN_VERSION.join('.')} or newer; this is ${process.versions.node}. Get it from nodejs.org.`,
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

/**
 * Compares the lock file with npm's own record of what it installed. The empty path is the project
 * itself, and optional packages may be absent, for instance because they are for another system.
 */
function isInstalled() {
  const installed = packagesOf('node_modules/.package-lock.json')
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  )
}

function packagesOf(lockFile) {
  const file = join(ROOT, lockFile)
  // Without a record in `node_modules` nothing counts as installed, so `prepare` runs npm.
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {}
}

export function fail(sentence) {
  console.error(sentence)
  process.exit(1)
}
