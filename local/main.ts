import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { DamagedDataError, UnwritableDataError } from './documents/journal.ts'
import { startLocal } from './server.ts'

const ROOT = join(import.meta.dirname, '..')
const DATA = join(ROOT, 'data')
const CURRENT = join(DATA, 'current')
const PREVIOUS = join(DATA, 'previous')
const LOCK = join(DATA, 'running')

const port = Number(process.env.PORT ?? 5180)

/** Two servers that write the same files would damage them. */
function takeData(): void {
  const owner = existsSync(LOCK) ? Number(readFileSync(LOCK, 'utf8')) : 0
  if (owner && owner !== process.pid && isRunning(owner)) {
    fail(`Brindlemark is already running from this folder (process ${owner}). Stop it first with Ctrl+C.`)
  }
  mkdirSync(DATA, { recursive: true })
  writeFileSync(LOCK, String(process.pid))
  process.on('exit', () => rmSync(LOCK, { force: true }))
}

function isRunning(pid: number): boolean {
  try {
    process.kill(pid, 0)
    return true
  } catch {
    return false
  }
}

/** The old data stays aside until the next fresh start. */
function beginAnew(): void {
  if (!existsSync(CURRENT)) return
  rmSync(PREVIOUS, { recursive: true, force: true })
  renameSync(CURRENT, PREVIOUS)
  console.log(`The old data now lies in ${relative(ROOT, PREVIOUS)}/.`)
}

function fail(sentence: string): never {
  console.error(sentence)
  process.exit(1)
}

function explain(error: unknown): never {
  if (error instanceof DamagedDataError || error instanceof UnwritableDataError) fail(error.message)
  const { code } = error as NodeJS.ErrnoException
  if (code === 'ENOSPC') fail('The disk is full. Make room on it, and start again. Your data is as it was.')
  if (code === 'EADDRINUSE') {
    fail(`Port ${port} is in use. Stop what runs there, or take another: PORT=${port + 1} npm start`)
  }
  throw error
}

try {
  takeData()
  if (process.argv.includes('--fresh')) beginAnew()
  mkdirSync(CURRENT, { recursive: true })
} catch (error) {
  explain(error)
}

const server = await startLocal({
  port,
  dataFolder: CURRENT,
  signupMode: process.env.SIGNUP === 'approval' ? 'approval' : 'open',
  announce: (line) => console.log(line),
}).catch(explain)

console.log(`Brindlemark is ready: ${server.origin}`)
console.log(`Its data lies in ${relative(ROOT, CURRENT)}/, and the mail it would send at /local/outbox.`)

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, async () => {
    await server.stop()
    process.exit(0)
  })
}
