import {
  appendFileSync,
  createReadStream,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
} from 'node:fs'
import { join } from 'node:path'
import { Readable } from 'node:stream'

/** Where another process finds a file: its name on the disk, or its bytes. */
export type FileSource = string | Buffer

/** Where the bytes of files lie, under names that the store makes. Those in `uploads/` end with the process. */
export interface Bytes {
  append(name: string, bytes: Uint8Array): void
  size(name: string): number
  read(name: string): Buffer
  source(name: string): FileSource
  /** The bytes from `start` to `end`, both included. */
  stream(name: string, start: number, end: number): Readable
  rename(from: string, to: string): void
  remove(name: string): void
}

export function bytesInFolder(folder: string): Bytes {
  const locate = (name: string) => join(folder, name)
  rmSync(locate('uploads'), { recursive: true, force: true })
  mkdirSync(locate('uploads'), { recursive: true })
  return {
    append: (name, bytes) => appendFileSync(locate(name), bytes),
    size: (name) => statSync(locate(name)).size,
    read: (name) => readFileSync(locate(name)),
    source: locate,
    stream: (name, start, end) => createReadStream(locate(name), { start, end }),
    rename: (from, to) => renameSync(locate(from), locate(to)),
    remove: (name) => rmSync(locate(name), { force: true }),
  }
}

export function bytesInMemory(): Bytes {
  const contents = new Map<string, Buffer>()
  const read = (name: string): Buffer => {
    const content = contents.get(name)
    if (content) return content
    throw new Error(`There are no bytes under ${name}.`)
  }
  return {
    append: (name, bytes) => contents.set(name, Buffer.concat([contents.get(name) ?? Buffer.of(), bytes])),
    size: (name) => read(name).length,
    read,
    source: read,
    stream: (name, start, end) => Readable.from([read(name).subarray(start, end + 1)]),
    rename(from, to) {
      contents.set(to, read(from))
      contents.delete(from)
    },
    remove: (name) => contents.delete(name),
  }
}
