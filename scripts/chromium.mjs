/*
 * Looks for an installed browser in the folders of `PATH` and in the usual places on a Mac. Where
 * apt-get can be used, it can also install one, and then searches again to return its path.
 */
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome']
const ELSEWHERE = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
]

/** The browser for the journeys: the CHROMIUM setting, else one that is installed, else none. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  // Tries one name in all folders before the next name, so the order of `NAMES` counts for more
  // than that of `PATH`.
  const candidates = NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).concat(ELSEWHERE)
  return candidates.find(isProgram)
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** On Debian, root can simply install it. */
export function installChromium() {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return undefined
  console.log('Installing Chromium for the journeys …')
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  // The package lists are updated first, as the installation relies on them. The first step that
  // fails ends the attempt.
  for (const step of [['update'], ['install', '-y', '--no-install-recommends', 'chromium']]) {
    if (spawnSync('apt-get', ['-q', ...step], { env, stdio: ['ignore', 'ignore', 'inherit'] }).status !== 0)
      return undefined
  }
  return findChromium()
}
