import {
  appendFileSync,
  createReadStream,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
} from 'node:fs'
import { join } from 'node:path'
import { Readable } from 'node:stream'

/** How another process gets a file: by its path on the disk, or by its content. */
export type FileSource = string | Buffer

export interface ContentStore {
  append(name: string, bytes: Uint8Array): void
  size(name: string): number
  read(name: string): Buffer
  source(name: string): FileSource
  /** `start` and `end` are both included. */
  stream(name: string, start: number, end: number): Readable
  remove(name: string): void
}

/** `usedNames` are the contents that the database refers to. Other files in the folder are deleted. */
export function createFolderStore(folder: string, usedNames: ReadonlySet<string>): ContentStore {
  const locate = (name: string) => join(folder, name)
  mkdirSync(folder, { recursive: true })
  // If `usedNames` is empty, nothing is deleted, since the database may only have been moved away.
  const unusedNames = usedNames.size > 0 ? readdirSync(folder).filter((name) => !usedNames.has(name)) : []
  for (const name of unusedNames) rmSync(locate(name), { recursive: true, force: true })
  return {
    append: (name, bytes) => appendFileSync(locate(name), bytes),
    size: (name) => statSync(locate(name)).size,
    read: (name) => readFileSync(locate(name)),
    source: locate,
    // Opens the file at once, since it may be deleted before the stream is read.
    stream: (name, start, end) => createReadStream('', { fd: openSync(locate(name), 'r'), start, end }),
    remove: (name) => rmSync(locate(name), { force: true }),
  }
}

export function createMemoryStore(): ContentStore {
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
    remove: (name) => contents.delete(name),
  }
}
