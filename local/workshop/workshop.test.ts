/*
 * Runs real tasks in one shared `Workshop`. The first test checks which kind of error reaches the
 * caller. The second lets two workspaces hand in files that never finish, and checks that a third
 * gets its answer first.
 */
import sharp from 'sharp'
import { afterAll, expect, test } from 'vitest'
import { FONT } from '../testFont.ts'
import { TaskError } from './taskError.ts'
import { Workshop } from './workshop.ts'

const workshop = new Workshop()
afterAll(() => workshop.stop())

test('a bad file is told from a mistake of ours', async () => {
  await expect(workshop.do('a', 'preparePicture', Buffer.from('text'))).rejects.toBeInstanceOf(TaskError)
  const mistake = workshop.do('a', 'drawPage', {} as never)
  await expect(mistake).rejects.toThrow('TypeError')
  await expect(mistake).rejects.not.toBeInstanceOf(TaskError)
}, 30_000)

/** A drawing of a few lines that shows 10^12 circles. */
function endlessDrawing(): Buffer {
  // Each group shows the one before it ten times: `g1` has 10 circles, `g2` has 100, and `g12` has
  // 10^12.
  const groups = Array.from(
    { length: 12 },
    (_, n) => `<g id="g${n + 1}">${`<use href="#g${n}"/>`.repeat(10)}</g>`,
  )
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="99" height="99"><circle id="g0" r="9"/>${groups.join('')}</svg>`,
  )
}

/** Its table of characters has 4,294,967,295 entries. */
function endlessFont(): Buffer {
  const font = Buffer.from(FONT)
  // A font's table directory starts at byte 12. The offset of a table is 8 bytes after the start
  // of its tag.
  const table = font.readUInt32BE(font.indexOf('cmap', 12, 'latin1') + 8)
  // Seven words of 4 bytes overwrite the first 28 bytes of the table. The last word is the huge
  // number of entries.
  const words = [1, 0x3000a, 12, 0xc0000, 16, 0, 0xffffffff]
  for (const [index, word] of words.entries()) font.writeUInt32BE(word, table + 4 * index)
  return font
}

test('a file that would take for ever is given up, and other workspaces do not wait for it', async () => {
  const endings: string[] = []
  const note = (name: string) => () => void endings.push(name)
  // `expect` is attached at once, so a task that fails during the steps below is not an unhandled
  // rejection.
  const endless = [
    workshop.do('a', 'preparePicture', endlessDrawing(), 4000),
    workshop.do('b', 'readFont', endlessFont(), 4000),
  ].map((task) => expect(task.finally(note('endless'))).rejects.toThrow(TaskError))
  const picture = await sharp({ create: { width: 90, height: 60, channels: 3, background: '#fff' } })
    .png()
    .toBuffer()
  await expect(workshop.do('c', 'preparePicture', picture).finally(note('picture'))).resolves.toMatchObject({
    width: 90,
  })
  await Promise.all(endless)
  expect(endings).toEqual(['picture', 'endless', 'endless'])
  // A workspace goes on after its own.
  await expect(workshop.do('a', 'preparePicture', picture)).resolves.toMatchObject({ width: 90 })
}, 30_000)
