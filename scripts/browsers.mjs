import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** In order of preference. */
const CHROMIUM = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome-stable',
  'google-chrome',
]
const MAC_PATHS = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
]

export const findChromium = () => process.env.CHROMIUM || findProgram(CHROMIUM) || MAC_PATHS.find(isProgram)

export const installChromium = () => install('chromium-headless-shell') && findChromium() !== undefined

/** Safari's engine on Linux, WebKitGTK, also needs a virtual display. */
export const hasSafariEngine = () => ['WebKitWebDriver', 'Xvfb'].every((name) => findProgram([name]))

export const installSafariEngine = () => install('webkit2gtk-driver', 'xvfb') && hasSafariEngine()

function findProgram(names) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram)
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/**
 * Uses `apt-get`, which needs root and a system based on Debian. Returns false if either is missing or the installation
 * fails.
 */
function install(...packages) {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return false
  console.log(`Installing ${packages.join(' and ')} for the journeys …`)
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  return [['update'], ['install', '-y', '--no-install-recommends', ...packages]].every(
    (step) =>
      spawnSync('apt-get', ['-q', ...step], { env, stdio: ['ignore', 'ignore', 'inherit'] }).status === 0,
  )
}
