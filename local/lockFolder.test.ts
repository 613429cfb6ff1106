/*
 * Tests the lock with real processes, since it depends on process ids, start times and what
 * happens when a process ends. Four children load `lockFolder` and wait; three then compete for a
 * lock left by a crash, and the fourth takes over after they are killed.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'

const folder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
const lock = join(folder, 'running')
const started: ChildProcess[] = []
afterAll(() => {
  for (const child of started) child.kill('SIGKILL')
  rmSync(folder, { recursive: true })
})

/**
 * "ready" tells that the import is done, so that the children can be released almost together. A
 * signal alone would end the process without its `exit` event, so SIGTERM calls `process.exit()`,
 * which lets the lock be removed.
 */
const PROGRAM = `
import { lockFolder } from ${JSON.stringify(join(import.meta.dirname, 'lockFolder.ts'))}
process.on('SIGTERM', () => process.exit())
process.stdin.once('data', () => console.log(lockFolder(${JSON.stringify(folder)}) ?? process.pid))
console.log('ready')`

const readOutput = (child: ChildProcess) =>
  new Promise<string>((resolve) => child.stdout?.once('data', (text) => resolve(String(text).trim())))

function lockWithAll(children: ChildProcess[]): Promise<string[]> {
  // Listens before anything is written, so that no answer is missed.
  const answers = children.map(readOutput)
  for (const child of children) child.stdin?.write('go')
  return Promise.all(answers)
}

async function stop(child: ChildProcess, signal: NodeJS.Signals): Promise<void> {
  const gone = new Promise((resolve) => child.once('exit', resolve))
  child.kill(signal)
  await gone
}

test('only one of several processes locks the folder, and after a crash the next one can', async () => {
  // A lock left by a crash. Its process id now belongs to another program, whose start time is not 1.
  writeFileSync(lock, `${process.pid} 1\n`)
  const args = ['--import', 'tsx', '--input-type=module', '--eval', PROGRAM]
  for (let n = 0; n < 4; n++) started.push(spawn(process.execPath, args))
  await Promise.all(started.map(readOutput))
  const [next, ...rivals] = started as [ChildProcess, ...ChildProcess[]]

  const owners = await lockWithAll(rivals)
  // The winner prints its own id and the others print the winner's, so three equal answers mean
  // one owner.
  expect(new Set(owners).size).toBe(1)
  expect(rivals.map(({ pid }) => String(pid))).toContain(owners[0])
  await Promise.all(rivals.map((child) => stop(child, 'SIGKILL')))
  // SIGKILL leaves no time to clean up, so the dead owner's line is still there.
  expect(readFileSync(lock, 'utf8')).toContain(`${owners[0]} `)
  expect(await lockWithAll([next])).toEqual([String(next.pid)])
  await stop(next, 'SIGTERM')
  expect(readdirSync(folder)).toEqual([])
}, 30_000)
