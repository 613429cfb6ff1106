import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { inflateSync } from 'node:zlib'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { addPerson, addWorkspace, type Person } from '../../testPeople.ts'
import { startServices, type TestServer } from '../../testServer.ts'
import { refusal } from '../refusal.ts'

const require = createRequire(import.meta.url)
const WOFF = readFileSync(
  require.resolve('@fontsource/hanken-grotesk/files/hanken-grotesk-latin-400-normal.woff'),
)

let server: TestServer
let saga: Person

beforeAll(async () => {
  server = await startServices()
  saga = addPerson(server, 'saga@salong.se')
  addWorkspace(server, 'w1', { editor: saga }, { locale: 'en' })
})
afterAll(() => server.stop())

/** The font that a WOFF file wraps, as people have it on their disk. */
function unwrapped(woff: Buffer, family?: string): Buffer {
  const count = woff.readUInt16BE(12)
  const header = Buffer.alloc(12 + 16 * count)
  woff.copy(header, 0, 4, 8)
  header.writeUInt16BE(count, 4)
  const tables: Buffer[] = []
  let offset = header.length
  for (let index = 0; index < count; index++) {
    const entry = 44 + 20 * index
    const [start, packed, size] = [4, 8, 12].map((at) => woff.readUInt32BE(entry + at)) as [
      number,
      number,
      number,
    ]
    const bytes = woff.subarray(start, start + packed)
    const isRenamed = family && woff.toString('latin1', entry, entry + 4) === 'name'
    const content = isRenamed ? nameTable(family) : packed < size ? inflateSync(bytes) : bytes
    const table = Buffer.alloc(Math.ceil(content.length / 4) * 4)
    content.copy(table)
    const at = 12 + 16 * index
    woff.copy(header, at, entry, entry + 4)
    woff.copy(header, at + 4, entry + 16, entry + 20)
    header.writeUInt32BE(offset, at + 8)
    header.writeUInt32BE(content.length, at + 12)
    tables.push(table)
    offset += table.length
  }
  return Buffer.concat([header, ...tables])
}

/** With the family's English name alone. */
function nameTable(family: string): Buffer {
  const text = Buffer.from(family, 'utf16le').swap16()
  const header = Buffer.alloc(18)
  for (const [index, value] of [0, 1, 18, 3, 1, 0x409, 1, text.length, 0].entries()) {
    header.writeUInt16BE(value, 2 * index)
  }
  return Buffer.concat([header, text])
}

/** As the client does: the record first, then the file. */
function register(fontId: string, bytes: Buffer) {
  const storagePath = `workspaces/w1/fonts/${fontId}/font.ttf`
  server.records.set(`workspaces/w1/fonts/${fontId}`, { storagePath, status: 'uploading' })
  server.files.write(storagePath, bytes, 'font/ttf')
  return server.call('registerFont', { wsId: 'w1', fontId }, saga)
}

const stored = (fontId: string) => server.records.get(`workspaces/w1/fonts/${fontId}`)
const files = (fontId: string) => server.files.list(`workspaces/w1/fonts/${fontId}/`)

test('a font gets its name and address, and goes with its file', async () => {
  const font = unwrapped(WOFF)
  expect(await register('f1', font)).toEqual({ result: { fontId: 'f1' } })
  expect(stored('f1')).toMatchObject({ family: 'Hanken Grotesk', status: 'ready' })
  const download = await fetch(server.origin + stored('f1')?.url)
  expect(Buffer.from(await download.arrayBuffer()).equals(font)).toBe(true)
  await server.call('deleteFont', { wsId: 'w1', fontId: 'f1' }, saga)
  expect([stored('f1'), files('f1')]).toEqual([undefined, []])

  await register('f1', unwrapped(WOFF, 'W'.repeat(30_000)))
  expect(stored('f1')?.family).toBe('W'.repeat(60))
})

test.each([
  ['text', () => Buffer.from('no font at all')],
  ['a web font', () => WOFF],
  ['half a font', () => unwrapped(WOFF).subarray(0, 2000)],
  ['more than 5 MB', () => Buffer.concat([unwrapped(WOFF), Buffer.alloc(5_242_880)])],
])('%s is refused, and nothing of it stays', async (_, bytes) => {
  expect(await register('f2', bytes())).toEqual(refusal('FAILED_PRECONDITION', /another \.ttf or \.otf file/))
  expect([stored('f2'), files('f2')]).toEqual([undefined, []])
})

test("another workspace's font is out of reach", async () => {
  addWorkspace(server, 'w2', {})
  const foreign = 'workspaces/w2/fonts/f3/font.ttf'
  server.files.write(foreign, unwrapped(WOFF), 'font/ttf')
  server.records.set('workspaces/w1/fonts/f3', { storagePath: foreign, status: 'uploading' })
  expect(await server.call('registerFont', { wsId: 'w1', fontId: 'f3' }, saga)).toHaveProperty('error')
  expect(await server.call('deleteFont', { wsId: 'w2', fontId: 'f3' }, saga)).toHaveProperty('error')
  expect(server.files.get(foreign)).toBeDefined()
})
