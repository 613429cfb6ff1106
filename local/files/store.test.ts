import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { text } from 'node:stream/consumers'
import { afterAll, describe, expect, test, vi } from 'vitest'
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
  const records = new Records(new DocumentStore(clock))
  const files = new FileStore(records, clock, place)
  const write = (path: string, content: string) => files.write(path, Buffer.from(content), 'text/plain')

  test('are replaced whole and read in parts', async () => {
    write('a/1', 'something longer')
    expect(write('a/1', 'short').size).toBe(5)
    expect(files.read('a/1').toString()).toBe('short')
    expect(await text(files.stream('a/1', 1, 3))).toBe('hor')
  })

  test('that could not be noted on a full disk are whole after the next try', () => {
    const upload = files.begin('a/2', 'text/plain')
    files.append(upload, 0, Buffer.from('all of it'))
    vi.spyOn(records, 'set').mockImplementationOnce(() => {
      throw new Error('The disk is full.')
    })
    expect(() => files.finish(upload)).toThrow('full')
    expect(files.finish(upload).size).toBe(9)
    expect(files.read('a/2').toString()).toBe('all of it')
  })

  test('go with their folder, and its neighbours stay', () => {
    for (const path of ['w1/a', 'w1/b/c', 'w10/a']) write(path, path)
    files.removeTree('w1')
    expect(files.list('w1').map(({ path }) => path)).toEqual(['w10/a'])
    expect(() => files.read('w1/b/c')).toThrow()
    expect(files.read('w10/a').toString()).toBe('w10/a')
  })
})
