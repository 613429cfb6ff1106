import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { text } from 'node:stream/consumers'
import { afterAll, describe, expect, test } from 'vitest'
import { Clock } from '../clock.ts'
import { Records } from '../documents/records.ts'
import { DocumentStore } from '../documents/store.ts'
import { FileStore } from './store.ts'

const folder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
afterAll(() => rmSync(folder, { recursive: true }))

describe.each([
  ['in memory', undefined],
  ['in a folder', folder],
])('files %s', (_, place) => {
  const clock = new Clock()
  const files = new FileStore(new Records(new DocumentStore(clock)), clock, place)
  const write = (path: string, content: string) => files.write(path, Buffer.from(content), 'text/plain')

  test('are replaced whole and read in parts', async () => {
    write('a/1', 'something longer')
    expect(write('a/1', 'short').size).toBe(5)
    expect(files.read('a/1').toString()).toBe('short')
    expect(await text(files.stream('a/1', 1, 3))).toBe('hor')
  })

  test('go with their folder, and its neighbours stay', () => {
    for (const path of ['w1/a', 'w1/b/c', 'w10/a']) write(path, path)
    files.removeTree('w1')
    expect(files.list('w1').map(({ path }) => path)).toEqual(['w10/a'])
    expect(() => files.read('w1/b/c')).toThrow()
    expect(files.read('w10/a').toString()).toBe('w10/a')
  })
})
