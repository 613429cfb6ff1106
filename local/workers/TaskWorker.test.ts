/*
 * Runs real tasks in one child process that the tests share, and checks which failures become a
 * `TaskError`. The helpers build small files that take far too long to open.
 */
import sharp from 'sharp'
import { afterAll, expect, test } from 'vitest'
import { TRUETYPE_FONT } from '../testFont.ts'
import { TaskWorker } from './TaskWorker.ts'
import { TaskError } from './taskError.ts'

const worker = new TaskWorker()
afterAll(() => worker.stop())

test('a damaged file causes a `TaskError`, and a bug does not', async () => {
  await expect(worker.run('preparePicture', Buffer.from('text'))).rejects.toBeInstanceOf(TaskError)
  // The error crosses the process boundary as text, so its class is lost and only the message can
  // show the `TypeError`.
  const bug = worker.run('renderDesignPage', {} as never)
  await expect(bug).rejects.toThrow('TypeError')
  await expect(bug).rejects.not.toBeInstanceOf(TaskError)
}, 30_000)

/** A short SVG that draws more than 10^12 circles. */
function endlessDrawing(): Buffer {
  // Each group repeats the one before it ten times, so `g1` draws 10 circles, `g2` 100 and `g12`
  // 10^12.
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
  // The search skips the 12 bytes of the file header. The table's offset is stored 8 bytes after
  // its tag.
  const table = font.readUInt32BE(font.indexOf('cmap', 12, 'latin1') + 8)
  const words = [1, 0x3000a, 12, 0xc0000, 16, 0, 0xffffffff]
  for (const [index, word] of words.entries()) font.writeUInt32BE(word, table + 4 * index)
  return font
}

test('a file that would take for ever is given up, and the next one is opened', async () => {
  const picture = await sharp({ create: { width: 90, height: 60, channels: 3, background: '#fff' } })
    .png()
    .toBuffer()
  // All three are queued at once, but run in turn. Killing the process ends only the current task,
  // and the next one starts a new process.
  const tasks = [
    worker.run('preparePicture', endlessDrawing(), 3000),
    worker.run('readFont', endlessFont(), 3000),
    worker.run('preparePicture', picture),
  ]
  expect(await Promise.allSettled(tasks)).toMatchObject([
    { reason: expect.any(TaskError) },
    { reason: expect.any(TaskError) },
    { value: { width: 90 } },
  ])
}, 60_000)
