import { fork, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, expect, test } from 'vitest'
import { TRUETYPE_FONT } from '../testFont.ts'
import { TaskError } from './taskError.ts'
import { WorkerPool } from './WorkerPool.ts'

const pool = new WorkerPool()
afterAll(() => pool.stop())

test('a damaged file causes a `TaskError`, and a bug does not', async () => {
  await expect(pool.run('a', 'preparePicture', Buffer.from('text'))).rejects.toBeInstanceOf(TaskError)
  const bug = pool.run('a', 'renderDesignPage', {} as never)
  await expect(bug).rejects.toThrow('TypeError')
  await expect(bug).rejects.not.toBeInstanceOf(TaskError)
}, 30_000)

/** A short SVG that draws more than 10^12 circles. */
function endlessDrawing(): Buffer {
  const groups = Array.from(
    { length: 12 },
    (_, n) => `<g id="g${n + 1}">${`<use href="#g${n}"/>`.repeat(10)}</g>`,
  )
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="99" height="99"><circle id="g0" r="9"/>${groups.join('')}</svg>`,
  )
}

/** A font whose character table claims to have 4,294,967,295 entries. */
function endlessFont(): Buffer {
  const font = Buffer.from(TRUETYPE_FONT)
  const table = font.readUInt32BE(font.indexOf('cmap', 12, 'latin1') + 8)
  const words = [1, 0x3000a, 12, 0xc0000, 16, 0, 0xffffffff]
  for (const [index, word] of words.entries()) font.writeUInt32BE(word, table + 4 * index)
  return font
}

test('a file that would take for ever is given up, and delays no other workspace', async () => {
  const picture = await sharp({ create: { width: 90, height: 60, channels: 3, background: '#fff' } })
    .png()
    .toBuffer()
  const prepare = (workspace: string) =>
    expect(pool.run(workspace, 'preparePicture', picture)).resolves.toMatchObject({ width: 90 })
  // Start the worker processes now. Otherwise the task of 'c' below might take longer than the 3 seconds after which
  // the endless ones are given up.
  await Promise.all(['a', 'b', 'c'].map(prepare))

  let ended = 0
  const endless = [
    pool.run('a', 'preparePicture', endlessDrawing(), 3000),
    pool.run('b', 'readFont', endlessFont(), 3000),
  ].map((task) => expect(task.finally(() => ended++)).rejects.toThrow(TaskError))
  await prepare('c')
  expect(ended).toBe(0)
  await Promise.all(endless)
  await prepare('a')
}, 60_000)

test('a process ends by itself if its server has ended before it was loaded', async () => {
  const gone = spawnSync(process.execPath, ['--version']).pid
  const left = fork(join(import.meta.dirname, 'process.mjs'), [String(gone)], { execArgv: [] })
  expect(await once(left, 'exit')).toEqual([null, 'SIGKILL'])
}, 30_000)
