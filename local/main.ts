/*
 * Starts the server from the command line and stops it on a signal. The order in `start` matters:
 * the lock comes first, then the client is built, and only then is old data moved and the server
 * started. Expected failures end with a sentence and exit code 1, and others are thrown on with
 * their stack.
 */
import { existsSync, mkdirSync, renameSync } from 'node:fs'
import { join, relative } from 'node:path'
import { buildClient } from './buildClient.ts'
import { DamagedDataError, UnwritableDataError } from './documents/journal.ts'
import { lockFolder } from './lockFolder.ts'
import { startLocal } from './server.ts'

const ROOT = join(import.meta.dirname, '..')
const DATA = join(ROOT, 'data')
const CURRENT = join(DATA, 'current')
const PREVIOUS = join(DATA, 'previous')

const port = Number(process.env.PORT ?? 5180)

function moveDataAside(): void {
  if (!existsSync(CURRENT)) return
  // Gives a name such as "2025-03-04T05.06.07". Windows allows no colons in file names.
  const aside = join(PREVIOUS, new Date().toISOString().slice(0, 19).replaceAll(':', '.'))
  mkdirSync(PREVIOUS, { recursive: true })
  renameSync(CURRENT, aside)
  console.log(`The old data now lies in ${relative(ROOT, aside)}/.`)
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

function explainBuild({ message }: Error): never {
  fail(`The client cannot be built.\n${message}`)
}

async function start() {
  // Locks the parent folder, since `--fresh` renames `current` and a lock in there would move
  // along with it.
  const owner = lockFolder(DATA)
  if (owner) {
    fail(`Brindlemark is already running from this folder (process ${owner}). Stop it first with Ctrl+C.`)
  }
  // A failed build ends the process here, before `--fresh` has moved anything.
  const builtClient = process.argv.includes('--dev') ? undefined : await buildClient().catch(explainBuild)
  if (process.argv.includes('--fresh')) moveDataAside()
  mkdirSync(CURRENT, { recursive: true })
  return startLocal({
    port,
    dataFolder: CURRENT,
    builtClient,
    signupMode: process.env.SIGNUP === 'approval' ? 'approval' : 'open',
    announce: (line) => console.log(line),
  })
}

const server = await start().catch(explain)

console.log(`Brindlemark is ready: ${server.origin}`)
console.log(`Its data lies in ${relative(ROOT, CURRENT)}/, and the mail it would send at /local/outbox.`)

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  // `process.exit` also fires the `exit` event, which removes the lock. As the listener works
  // once, a second Ctrl+C ends a stop that hangs.
  process.once(signal, async () => {
    await server.stop()
    process.exit(0)
  })
}
