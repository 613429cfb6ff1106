/*
 * Checks the file store with contents in memory and in a folder, then what a stop leaves on disk.
 * The tests of each variant share one store, so they use paths that don't collide. The last test
 * imitates a restart by opening a second store on the same records and folder.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { text } from 'node:stream/consumers'
import { afterAll, describe, expect, test, vi } from 'vitest'
import { Clock } from '../clock.ts'
import { Records, setRecord } from '../documents/records.ts'
import { DocumentStore } from '../documents/store.ts'
import { FileStore } from './store.ts'

const folder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
afterAll(() => rmSync(folder, { recursive: true }))

describe.each([
  ['in memory', undefined],
  ['in a folder', folder],
])('files %s', (_, storageFolder) => {
  const clock = new Clock()
  const records = new Records(new DocumentStore(clock))
  const files = new FileStore(records, clock, storageFolder)
  const write = (path: string, content: string) => files.write(path, Buffer.from(content), 'text/plain')

  test('are replaced completely, and can be read in parts', async () => {
    write('a/1', 'something longer')
    expect(write('a/1', 'short').size).toBe(5)
    expect(files.read('a/1').toString()).toBe('short')
    // Both positions are inclusive: bytes 1 to 3 of `short` are `hor`.
    expect(await text(files.stream('a/1', 1, 3))).toBe('hor')
  })

  test('can be finished at the next attempt after the disk was full', () => {
    const upload = files.startUpload('a/2', 'text/plain')
    files.append(upload, 0, Buffer.from('all of it'))
    // Only the first commit fails. The upload is marked as complete after a successful commit, so
    // the second `finish` tries again with the same 9 bytes.
    vi.spyOn(records, 'commit').mockImplementationOnce(() => {
      throw new Error('The disk is full.')
    })
    expect(() => files.finish(upload)).toThrow('full')
    expect(files.finish(upload).size).toBe(9)
    expect(files.read('a/2').toString()).toBe('all of it')
  })

  test('cannot be stored in a deleted workspace, nor read from it', () => {
    records.set('workspaces/w1', {})
    const upload = files.startUpload('workspaces/w1/a', 'text/plain')
    write('workspaces/w1/b', 'b')
    records.remove('workspaces/w1')
    expect(() => files.finish(upload)).toThrow('deleted')
    // The file's own path is in no workspace, so here the refusal comes from the commit that
    // includes the medium. The file must then be missing too, since both belong to one commit.
    const newMedium = setRecord('workspaces/w1/media/m1', {})
    const file = { path: 'with/a/medium', bytes: Buffer.of(1), contentType: 'text/plain' }
    expect(() => files.writeAll([file], newMedium)).toThrow('deleted')
    expect(files.get(file.path)).toBeUndefined()
    expect(files.get('workspaces/w1/b')).toBeUndefined()
  })

  test('are deleted with their folder, but not with one of a similar name', () => {
    for (const path of ['w1/a', 'w1/b/c', 'w10/a']) write(path, path)
    files.removeTree('w1')
    // `list` compares plain text, so `w1` also finds `w10/a`. `removeTree` adds a slash to its
    // folder, which spares that file.
    expect(files.list('w1')).toEqual(['w10/a'])
    expect(() => files.read('w1/b/c')).toThrow()
    expect(files.read('w10/a').toString()).toBe('w10/a')
  })
})

test('a stop at any moment leaves only complete files, and no contents without a record', () => {
  const clock = new Clock()
  const records = new Records(new DocumentStore(clock))
  const storageFolder = mkdtempSync(join(folder, 'stopped-'))
  const open = () => new FileStore(records, clock, storageFolder)
  const contents = () =>
    readdirSync(storageFolder).map((name) => readFileSync(join(storageFolder, name), 'utf8'))

  const files = open()
  files.write('kept', Buffer.from('kept'), 'text/plain')
  files.write('replaced', Buffer.from('first'), 'text/plain')
  const upload = files.startUpload('replaced', 'text/plain')
  files.append(upload, 0, Buffer.from('second'))
  // No record names the content of the unfinished upload, so opening the folder again removes
  // `second` and keeps `first`.
  const reopened = open()
  expect([reopened.get('replaced')?.size, reopened.read('replaced').toString()]).toEqual([5, 'first'])
  expect(contents().sort()).toEqual(['first', 'kept'])

  files.write('replaced', Buffer.from('third'), 'text/plain')
  // The replaced content is removed once the commit has made the new one current.
  expect(contents().sort()).toEqual(['kept', 'third'])
  files.remove('replaced')
  expect(contents()).toEqual(['kept'])
})
