import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

const ROOT = join(import.meta.dirname, '..')
const FOLDER = join(ROOT, 'dist-local')
const FINGERPRINT = join(FOLDER, 'built-from')

/** A change to one of these leads to a new build. The last file is npm's list of the installed packages. */
const SOURCES = [
  'web',
  'shared',
  'scripts',
  'vite.config.ts',
  'tsconfig.base.json',
  'package.json',
  'node_modules/.package-lock.json',
]

export async function buildClient(): Promise<string> {
  const fingerprint = fingerprintOf(SOURCES)
  if (existsSync(FINGERPRINT) && readFileSync(FINGERPRINT, 'utf8') === fingerprint) return FOLDER
  console.log('Building the client …')
  // An interrupted build leaves no fingerprint, so the next start builds again.
  rmSync(FINGERPRINT, { force: true })
  const { build } = await import('vite')
  await build({ build: { outDir: FOLDER }, logLevel: 'silent' })
  writeFileSync(FINGERPRINT, fingerprint)
  return FOLDER
}

function fingerprintOf(sources: string[]): string {
  const hash = createHash('sha256')
  for (const name of sources.flatMap(filesIn)) {
    const content = readFileSync(join(ROOT, name))
    hash.update(`${name}\n${content.length}\n`).update(content)
  }
  return hash.digest('hex')
}

function filesIn(name: string): string[] {
  const path = join(ROOT, name)
  if (!statSync(path).isDirectory()) return [name]
  const inside = readdirSync(path, { recursive: true, encoding: 'utf8' }).map((one) => join(name, one))
  return inside.filter((one) => statSync(join(ROOT, one)).isFile()).sort()
}
