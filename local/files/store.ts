import { createHash, randomUUID } from 'node:crypto'
import type { Readable } from 'node:stream'
import { DAY_MS } from '../../shared/durations.ts'
import type { Caller } from '../caller.ts'
import type { Clock } from '../clock.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { GoneError, type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import { type Bytes, bytesInFolder, bytesInMemory, type FileSource } from './bytes.ts'

export interface StoredFile {
  path: string
  contentType: string
  size: number
  /** Whoever has it may download the file. */
  downloadToken: string
  customMetadata: Record<string, string>
  /** Rises when something else than the bytes changes. */
  metadataVersion: number
  createdAt: Date
  updatedAt: Date
  /** Under which name its bytes lie. Older ones lie under one that is made of their path. */
  bytesName?: string
}

export interface Upload {
  id: string
  path: string
  contentType: string
  customMetadata: Record<string, string>
  startedAt: number
  /** When some of it last came in. */
  heardAt: number
  /** Who sends it. The backend's own files have nobody. */
  caller?: Caller
  /** Set once all has come in. Whoever missed the answer asks again. */
  file?: StoredFile
}

interface NewFile {
  path: string
  bytes: Uint8Array
  contentType: string
  customMetadata?: Record<string, string>
}

interface MetadataChange {
  contentType?: string
  /** Null takes an entry away; entries that are not named stay. */
  customMetadata?: Record<string, string | null>
}

const UPLOAD_LIFETIME_MS = DAY_MS
const FILES = 'localFiles'

/** No name on the disk is ever made of what a client sent. */
const nameOf = (path: string) => createHash('sha256').update(path).digest('hex')
const recordOf = (path: string) => `${FILES}/${nameOf(path)}`
/** It changes with the file's content. */
export const bytesNameOf = ({ path, bytesName }: StoredFile) => bytesName ?? nameOf(path)

/** Of whatever in a workspace the file belongs to. */
const folderOf = (path: string) => path.split('/').slice(0, 4).join('/')

const byFolder: KeyOf = ({ path }) => folderOf(path?.stringValue ?? '')

/** The names of all bytes that belong to a file. There may be many: nothing else of them is read. */
function namedBytes(records: Records): Set<string> {
  const names = new Set<string>()
  records.list(FILES, (id, { bytesName }) => {
    names.add(bytesName?.stringValue ?? id)
    return false
  })
  return names
}

/**
 * The files of the local storage: bytes in a folder, what is known of them in the database. Whatever is uploaded gets
 * bytes of its own, and takes the place of the file before it with its record. So a stop at any time leaves at worst
 * bytes that no record names, and those go at the next start.
 */
export class FileStore {
  readonly #records: Records
  readonly #clock: Clock
  readonly #bytes: Bytes
  readonly #uploads = new Map<string, Upload>()

  /** Without a folder the bytes stay in memory. */
  constructor(records: Records, clock: Clock, folder?: string) {
    this.#records = records
    this.#clock = clock
    this.#bytes = folder ? bytesInFolder(folder, namedBytes(records)) : bytesInMemory()
  }

  get(path: string): StoredFile | undefined {
    return this.#records.hasHome(path) ? this.#records.get<StoredFile>(recordOf(path)) : undefined
  }

  read(path: string): Buffer {
    return this.#bytes.read(bytesNameOf(this.#existing(path)))
  }

  /** For whoever opens the file in a process of its own. */
  sourceOf(path: string): FileSource {
    return this.#bytes.source(bytesNameOf(this.#existing(path)))
  }

  /** The bytes from `start` to `end`, both included. */
  stream(path: string, start: number, end: number): Readable {
    return this.#bytes.stream(bytesNameOf(this.#existing(path)), start, end)
  }

  write(
    path: string,
    bytes: Uint8Array,
    contentType: string,
    customMetadata?: Record<string, string>,
  ): StoredFile {
    return this.writeAll([{ path, bytes, contentType, customMetadata }])[0] as StoredFile
  }

  /** All of the files or none. What is written along belongs to the same commit. */
  writeAll(files: readonly NewFile[], ...along: Write[]): StoredFile[] {
    const uploads: Upload[] = []
    try {
      for (const { path, bytes, contentType, customMetadata } of files) {
        const upload = this.begin(path, contentType, customMetadata)
        uploads.push(upload)
        this.append(upload, 0, bytes)
      }
      return this.#finishAll(uploads, along)
    } catch (error) {
      for (const upload of uploads) this.#drop(upload)
      throw error
    }
  }

  describe(file: StoredFile, { contentType, customMetadata }: MetadataChange): StoredFile {
    const entries = Object.entries({ ...file.customMetadata, ...customMetadata })
    const described = {
      ...file,
      contentType: contentType ?? file.contentType,
      customMetadata: Object.fromEntries(
        entries.filter((entry): entry is [string, string] => entry[1] !== null),
      ),
      metadataVersion: file.metadataVersion + 1,
      updatedAt: new Date(this.#clock.now()),
    }
    this.#records.set(recordOf(file.path), described)
    return described
  }

  remove(path: string): void {
    if (this.get(path)) this.removeAll([path])
  }

  /** Removes every file in the folder and below it. What is written along belongs to the same commit. */
  removeTree(folder: string, ...along: Write[]): void {
    this.removeAll(this.list(`${folder}/`), ...along)
  }

  removeAll(paths: readonly string[], ...along: Write[]): void {
    const files = paths.flatMap((path) => this.#records.get<StoredFile>(recordOf(path)) ?? [])
    this.#records.commit([...files.map(({ path }) => ({ path: recordOf(path), delete: true })), ...along])
    for (const file of files) this.#bytes.remove(bytesNameOf(file))
  }

  /** The paths that begin so. Everybody's files are gone through, unless the path leads into something's own folder. */
  list(prefix: string): string[] {
    const folder = folderOf(prefix)
    if (prefix.length > folder.length) {
      const files = this.#records.find<StoredFile>(FILES, byFolder, folder)
      return files.map(({ path }) => path).filter((path) => path.startsWith(prefix))
    }
    const found: string[] = []
    this.#records.ids(FILES, (_, { path }) => {
      if (path?.stringValue?.startsWith(prefix)) found.push(path.stringValue)
    })
    return found
  }

  begin(
    path: string,
    contentType: string,
    customMetadata: Record<string, string> = {},
    caller?: Caller,
  ): Upload {
    this.#dropOldUploads()
    const startedAt = this.#clock.now()
    const upload = {
      id: randomUUID(),
      path,
      contentType,
      customMetadata,
      startedAt,
      heardAt: startedAt,
      caller,
    }
    this.#uploads.set(upload.id, upload)
    this.#bytes.append(upload.id, Buffer.of())
    return upload
  }

  uploadOf(id: string): Upload | undefined {
    this.#dropOldUploads()
    return this.#uploads.get(id)
  }

  /** When something last came in for a path; 0 where nobody sends anything. */
  heardAt(path: string): number {
    const uploads = [...this.#uploads.values()].filter((upload) => upload.path === path)
    return Math.max(0, ...uploads.map(({ heardAt }) => heardAt))
  }

  received(upload: Upload): number {
    return upload.file?.size ?? this.#bytes.size(upload.id)
  }

  /** Takes the bytes that begin at `offset`, and of those sent again only what is new. False: some are missing. */
  append(upload: Upload, offset: number, bytes: Uint8Array): boolean {
    const known = this.received(upload) - offset
    if (!(known >= 0)) return false
    if (known < bytes.length && !upload.file) this.#bytes.append(upload.id, bytes.subarray(known))
    upload.heardAt = this.#clock.now()
    return true
  }

  /** Puts what has come in in place of the file that was there. On a full disk this fails, and can be tried again. */
  finish(upload: Upload): StoredFile {
    return upload.file ?? (this.#finishAll([upload])[0] as StoredFile)
  }

  #finishAll(uploads: readonly Upload[], along: readonly Write[] = []): StoredFile[] {
    const files = uploads.map((upload) => this.#fileOf(upload))
    const before = files.flatMap(({ path }) => this.get(path) ?? [])
    this.#records.commit([...files.map((file) => setRecord(recordOf(file.path), { ...file })), ...along])
    for (const [index, upload] of uploads.entries()) upload.file = files[index]
    for (const file of before) this.#bytes.remove(bytesNameOf(file))
    return files
  }

  #fileOf(upload: Upload): StoredFile {
    const { id, path, contentType, customMetadata } = upload
    if (!this.#records.hasHome(path)) throw new GoneError()
    const now = new Date(this.#clock.now())
    return {
      path,
      contentType,
      size: this.received(upload),
      // A client that missed the answer to its upload sends the file again. Addresses of it are in use by then.
      downloadToken: this.get(path)?.downloadToken ?? randomUUID(),
      customMetadata,
      metadataVersion: 1,
      createdAt: now,
      updatedAt: now,
      bytesName: id,
    }
  }

  #existing(path: string): StoredFile {
    const file = this.get(path)
    if (file) return file
    throw new Error(`There is no file at ${path}.`)
  }

  #dropOldUploads(): void {
    for (const upload of this.#uploads.values()) {
      if (this.#clock.now() - upload.startedAt > UPLOAD_LIFETIME_MS) this.#drop(upload)
    }
  }

  #drop(upload: Upload): void {
    this.#uploads.delete(upload.id)
    if (!upload.file) this.#bytes.remove(upload.id)
  }
}
