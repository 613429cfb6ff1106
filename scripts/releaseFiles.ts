import { createHash } from 'node:crypto'
import {
  cpSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { join, relative, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { zipSync } from 'fflate'
import type { Plugin } from 'vite'
import type { BuildInfo } from './buildInfo.ts'

const KEEP_EARLIER_MS = 14 * 86_400_000

/** The oldest build of the native app that can run this client. */
const MIN_SHELL_BUILD = 2

export function releaseFiles(build: BuildInfo): Plugin {
  let dist = ''
  let isSilent = false
  return {
    name: 'release-files',
    apply: 'build',
    enforce: 'post',
    configResolved({ root, build: { outDir }, logLevel }) {
      dist = resolve(root, outDir)
      isSilent = logLevel === 'silent'
    },
    buildStart: () => stashEarlierAssets(dist),
    closeBundle: {
      order: 'post',
      sequential: true,
      handler() {
        // This hook runs after a failed build too, and must not hide its error.
        if (!existsSync(join(dist, 'index.html'))) return
        const zip = zipSync(filesBelow(dist), { mtime: build.builtAt })
        const path = `/native/${build.sha}.zip`
        mkdirSync(join(dist, 'native'), { recursive: true })
        writeFileSync(join(dist, path), zip)
        const sha256 = createHash('sha256').update(zip).digest('hex')
        const version = { ...build, native: { zip: path, sha256, min: MIN_SHELL_BUILD } }
        writeFileSync(join(dist, 'version.json'), JSON.stringify(version))
        restoreEarlierAssets(dist)
        if (!isSilent) console.log(`First load: ${firstLoadKilobytes(dist)} KB of compressed JavaScript`)
      },
    },
  }
}

function filesBelow(folder: string): Record<string, Uint8Array> {
  const names = readdirSync(folder, { recursive: true, withFileTypes: true })
  return Object.fromEntries(
    names
      .filter((entry) => entry.isFile())
      .map((entry) => join(entry.parentPath, entry.name))
      .map((file) => [relative(folder, file), readFileSync(file)]),
  )
}

const assetsFolder = (dist: string) => join(dist, 'assets')
/** Outside of the build's folder, which each build empties. */
const earlierAssetsFolder = (dist: string) => `${dist}-earlier`

/**
 * Sets aside the assets of earlier builds before the folder is emptied. Tabs that still run such a build load its
 * screens on demand.
 */
function stashEarlierAssets(dist: string): void {
  // After a failed build there may be no assets here. The earlier ones are then still set aside.
  if (!existsSync(assetsFolder(dist))) return
  rmSync(earlierAssetsFolder(dist), { recursive: true, force: true })
  renameSync(assetsFolder(dist), earlierAssetsFolder(dist))
}

function restoreEarlierAssets(dist: string): void {
  const assets = assetsFolder(dist)
  const earlier = earlierAssetsFolder(dist)
  if (!existsSync(earlier)) return
  for (const name of readdirSync(earlier)) {
    const file = join(earlier, name)
    const isRecent = Date.now() - statSync(file).mtimeMs < KEEP_EARLIER_MS
    if (isRecent && !existsSync(join(assets, name)))
      cpSync(file, join(assets, name), { preserveTimestamps: true })
  }
  rmSync(earlier, { recursive: true })
}

function firstLoadKilobytes(dist: string): number {
  const page = readFileSync(join(dist, 'index.html'), 'utf8')
  const scripts = new Set(
    Array.from(page.matchAll(/(?:src|href)="(\/assets\/[^"]+\.js)"/g), ([, path]) => path as string),
  )
  const bytes = [...scripts].reduce((sum, path) => sum + gzipSync(readFileSync(join(dist, path))).length, 0)
  return Math.round(bytes / 1024)
}
