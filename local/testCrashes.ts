/*
 * Tests what survives an abrupt end: it runs the services in a child process on a given data
 * folder and kills that process while they work. The child moves its clock ahead before it
 * reports, so that work due later can fall due.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { join } from 'node:path'
import { setTimeout } from 'node:timers/promises'

/**
 * `JSON.stringify` quotes the path and the options, so backslashes or quotes in a folder name
 * cannot break the program text.
 */
const programFor = (dataFolder: string, aheadMs: number) => `
import { startServices } from ${JSON.stringify(join(import.meta.dirname, 'testServer.ts'))}
const { clock } = await startServices(${JSON.stringify({ dataFolder })})
clock.advance(${aheadMs})
console.log('ready')`

/** Starts the services in another process `times` times, and kills it each time while they work. */
export async function crash(dataFolder: string, times: number, aheadMs = 0): Promise<void> {
  for (let count = 0; count < times; count++) {
    const program = spawn(process.execPath, [
      '--import',
      'tsx',
      '--input-type=module',
      '--eval',
      programFor(dataFolder, aheadMs),
    ])
    try {
      await once(program.stdout as NonNullable<ChildProcess['stdout']>, 'data')
      await setTimeout(400 + Math.random() * 300)
    } finally {
      program.kill('SIGKILL')
    }
    // The next round uses the same folder, so this process must have ended first.
    await once(program, 'exit')
  }
}
