/*
 * Follows a font from upload to deletion through the operations, with real font files read by the
 * worker and downloaded over HTTP. Refused files must leave neither record nor file, and fonts of
 * another workspace must stay untouched. The last test covers the library fonts, which need no
 * record. All tests share one server.
 */
import { expect, test, vi } from 'vitest'
import { buildTrueTypeFont, TRUETYPE_FONT, WOFF_FONT } from '../../testFont.ts'
import { addWorkspace } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

/** Starting the process that reads fonts is slow on a busy machine. */
vi.setConfig({ testTimeout: 30_000 })

const { server, saga } = openSalon({ editor: 'saga' }, { data: { locale: 'en' }, scope: 'file' })

/**
 * Imitates an upload: the record comes first, as "uploading", then the file, and only then the
 * call that reads it.
 */
function register(fontId: string, bytes: Buffer) {
  const storagePath = `workspaces/w1/fonts/${fontId}/font.ttf`
  server.records.set(`workspaces/w1/fonts/${fontId}`, { storagePath, status: 'uploading' })
  server.files.write(storagePath, bytes, 'font/ttf')
  return server.call('registerFont', { wsId: 'w1', fontId }, saga)
}

const stored = (fontId: string) => server.records.get(`workspaces/w1/fonts/${fontId}`)
const files = (fontId: string) => server.files.list(`workspaces/w1/fonts/${fontId}/`)

test('a registered font gets its family name and URL, and deleting it removes its file', async () => {
  expect(await register('f1', TRUETYPE_FONT)).toEqual({ result: { fontId: 'f1' } })
  expect(stored('f1')).toMatchObject({ family: 'Hanken Grotesk', status: 'ready' })
  const download = await fetch(server.origin + stored('f1')?.url)
  expect(Buffer.from(await download.arrayBuffer()).equals(TRUETYPE_FONT)).toBe(true)
  await server.call('deleteFont', { wsId: 'w1', fontId: 'f1' }, saga)
  expect([stored('f1'), files('f1')]).toEqual([undefined, []])

  // The id can be used again because the deletion above left nothing behind. A family name of
  // 30,000 letters is cut to 60.
  await register('f1', buildTrueTypeFont('W'.repeat(30_000)))
  expect(stored('f1')?.family).toBe('W'.repeat(60))
})

// The last case is a working font followed by 5 MB of zeros, so it exceeds the limit by the size
// of the font itself.
test.each([
  ['text', () => Buffer.from('no font at all')],
  ['a web font', () => WOFF_FONT],
  ['half a font', () => TRUETYPE_FONT.subarray(0, 2000)],
  ['more than 5 MB', () => Buffer.concat([TRUETYPE_FONT, Buffer.alloc(5_242_880)])],
])('%s is refused, and its record and file are removed', async (_, bytes) => {
  // The cases share the id "f2", which works because each refusal clears the record and file.
  expect(await register('f2', bytes())).toEqual(refusal('FAILED_PRECONDITION', /another \.ttf or \.otf file/))
  expect([stored('f2'), files('f2')]).toEqual([undefined, []])
})

test("another workspace's font can't be registered or deleted", async () => {
  addWorkspace(server, 'w2', {})
  const foreign = 'workspaces/w2/fonts/f3/font.ttf'
  server.files.write(foreign, TRUETYPE_FONT, 'font/ttf')
  // The record belongs to w1 but points to a file of w2. Neither registering nor deleting may then
  // touch that file, which the last line checks.
  server.records.set('workspaces/w1/fonts/f3', { storagePath: foreign, status: 'uploading' })
  expect(await server.call('registerFont', { wsId: 'w1', fontId: 'f3' }, saga)).toHaveProperty('error')
  expect(await server.call('deleteFont', { wsId: 'w2', fontId: 'f3' }, saga)).toHaveProperty('error')
  expect(server.files.get(foreign)).toBeDefined()
})

test('a font of the library has a URL', async () => {
  const ask = (family: string, weight: number) => server.call('ensureLibraryFont', { family, weight }, saga)
  const urls = [
    await ask('Lora', 700),
    await ask('Lora', 400),
    await ask('Anton', 700),
    await ask('Anton', 400),
  ]
  // Lora has separate files for the weights 400 and 700, while Anton uses the same file for both,
  // hence the same URL.
  const [bold, regular, anton, same] = urls.map(
    (answer) => (answer as { result: { url: string } }).result.url,
  )
  expect(bold).not.toBe(regular)
  expect(anton).toBe(same)
  const file = await fetch(server.origin + anton)
  expect([file.status, (await file.arrayBuffer()).byteLength > 100_000]).toEqual([200, true])
  // The family becomes part of a file path, so a name that isn't in the library must be refused
  // before a file is read.
  expect(await ask('../../package', 400)).toHaveProperty('error')
})
