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
import { join, relative } from 'node:path'
import { gzipSync } from 'node:zlib'
import { zipSync } from 'fflate'
import type { Plugin } from 'vite'
import type { BuildInfo } from './buildInfo.ts'

const DIST = join(import.meta.dirname, '../dist')
const ASSETS = join(DIST, 'assets')
const EARLIER_ASSETS = join(import.meta.dirname, '../.earlier-assets')
const KEEP_EARLIER_MS = 14 * 86_400_000

/** The lowest build of the native shell that can run this client. */
const MIN_SHELL_BUILD = 2

/** What a release needs beside the bundle: the native shell's copy of it, and the file that announces it. */
export function releaseFiles(build: BuildInfo): Plugin {
  return {
    name: 'release-files',
    apply: 'build',
    enforce: 'post',
    buildStart: setEarlierAssetsAside,
    closeBundle: {
      order: 'post',
      sequential: true,
      handler() {
        const zip = zipSync(filesBelow(DIST), { mtime: build.builtAt })
        const path = `/native/${build.sha}.zip`
        mkdirSync(join(DIST, 'native'), { recursive: true })
        writeFileSync(join(DIST, path), zip)
        const sha256 = createHash('sha256').update(zip).digest('hex')
        const version = { ...build, native: { zip: path, sha256, min: MIN_SHELL_BUILD } }
        writeFileSync(join(DIST, 'version.json'), JSON.stringify(version))
        bringEarlierAssetsBack()
        console.log(`First load: ${firstLoadKilobytes()} KB of compressed JavaScript`)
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

/** Tabs that still run the build before fetch its screens when they are first opened. */
function setEarlierAssetsAside(): void {
  // After a build that failed they still lie there.
  if (!existsSync(ASSETS)) return
  rmSync(EARLIER_ASSETS, { recursive: true, force: true })
  renameSync(ASSETS, EARLIER_ASSETS)
}

function bringEarlierAssetsBack(): void {
  if (!existsSync(EARLIER_ASSETS)) return
  for (const name of readdirSync(EARLIER_ASSETS)) {
    const file = join(EARLIER_ASSETS, name)
    const isRecent = Date.now() - statSync(file).mtimeMs < KEEP_EARLIER_MS
    if (isRecent && !existsSync(join(ASSETS, name)))
      cpSync(file, join(ASSETS, name), { preserveTimestamps: true })
  }
  rmSync(EARLIER_ASSETS, { recursive: true })
}

/** The entry module and all that the page preloads with it. */
function firstLoadKilobytes(): number {
  const page = readFileSync(join(DIST, 'index.html'), 'utf8')
  const scripts = new Set(
    Array.from(page.matchAll(/(?:src|href)="(\/assets\/[^"]+\.js)"/g), ([, path]) => path as string),
  )
  const bytes = [...scripts].reduce((sum, path) => sum + gzipSync(readFileSync(join(DIST, path))).length, 0)
  return Math.round(bytes / 1024)
}
