import { randomUUID } from 'node:crypto'
import type { Readable } from 'node:stream'
import { DAY_MS } from '../../shared/durations.ts'
import { hashText } from '../accounts/tokens.ts'
import type { Caller } from '../caller.ts'
import type { Clock } from '../clock.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { GoneError, type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import { type ContentStore, createFolderStore, createMemoryStore, type FileSource } from './contentStore.ts'

export interface StoredFile {
  path: string
  contentType: string
  size: number
  /** Anybody with this token can download the file. */
  downloadToken: string
  customMetadata: Record<string, string>
  metadataVersion: number
  createdAt: Date
  updatedAt: Date
  /** The name under which the content is stored. */
  bytesName: string
}

export interface Upload {
  id: string
  path: string
  contentType: string
  customMetadata: Record<string, string>
  startedAt: number
  lastReceivedAt: number
  caller?: Caller
  /** Set once the upload is complete. */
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
  /** Null deletes an entry. Entries that are not listed stay. */
  customMetadata?: Record<string, string | null>
}

const UPLOAD_LIFETIME_MS = DAY_MS
const FILES = 'localFiles'

const recordPathOf = (path: string) => `${FILES}/${hashText(path)}`

/** For example `workspaces/w1/media/m1`. */
const folderOf = (path: string) => path.split('/').slice(0, 4).join('/')

const byFolder: KeyOf = ({ path }) => folderOf(path?.stringValue ?? '')

/** The filter collects the names from the undecoded records, since decoding all records would take long. */
function listContentNames(records: Records): Set<string> {
  const names = new Set<string>()
  records.list(FILES, (_, { bytesName }) => {
    names.add(bytesName?.stringValue ?? '')
    return false
  })
  return names
}

/**
 * Stores the content of each upload under a new name. The file keeps its old content until the upload is complete, so a
 * crash leaves no half-written file.
 */
export class FileStore {
  readonly #records: Records
  readonly #clock: Clock
  readonly #bytes: ContentStore
  readonly #uploads = new Map<string, Upload>()

  constructor(records: Records, clock: Clock, folder?: string) {
    this.#records = records
    this.#clock = clock
    this.#bytes = folder ? createFolderStore(folder, listContentNames(records)) : createMemoryStore()
  }

  get(path: string): StoredFile | undefined {
    return this.#records.hasWorkspace(path) ? this.#records.get<StoredFile>(recordPathOf(path)) : undefined
  }

  read(path: string): Buffer {
    return this.#bytes.read(this.#requireFile(path).bytesName)
  }

  /** For opening the file in another process. */
  sourceOf(path: string): FileSource {
    return this.#bytes.source(this.#requireFile(path).bytesName)
  }

  stream(path: string, start: number, end: number): Readable {
    return this.#bytes.stream(this.#requireFile(path).bytesName, start, end)
  }

  write(
    path: string,
    bytes: Uint8Array,
    contentType: string,
    customMetadata?: Record<string, string>,
  ): StoredFile {
    return this.writeAll([{ path, bytes, contentType, customMetadata }])[0] as StoredFile
  }

  /** Stores all of the files or none, in one commit with the writes in `otherWrites`. */
  writeAll(files: readonly NewFile[], ...otherWrites: Write[]): StoredFile[] {
    const uploads: Upload[] = []
    try {
      for (const { path, bytes, contentType, customMetadata } of files) {
        const upload = this.startUpload(path, contentType, customMetadata)
        uploads.push(upload)
        this.append(upload, 0, bytes)
      }
      return this.#finishAll(uploads, otherWrites)
    } catch (error) {
      for (const upload of uploads) this.#drop(upload)
      throw error
    }
  }

  updateMetadata(file: StoredFile, { contentType, customMetadata }: MetadataChange): StoredFile {
    const entries = Object.entries({ ...file.customMetadata, ...customMetadata })
    const updatedFile = {
      ...file,
      contentType: contentType ?? file.contentType,
      customMetadata: Object.fromEntries(
        entries.filter((entry): entry is [string, string] => entry[1] !== null),
      ),
      metadataVersion: file.metadataVersion + 1,
      updatedAt: new Date(this.#clock.now()),
    }
    this.#records.set(recordPathOf(file.path), updatedFile)
    return updatedFile
  }

  remove(path: string): void {
    if (this.get(path)) this.removeAll([path])
  }

  removeTree(folder: string, ...otherWrites: Write[]): void {
    this.removeAll(this.list(`${folder}/`), ...otherWrites)
  }

  removeAll(paths: readonly string[], ...otherWrites: Write[]): void {
    const files = paths.flatMap((path) => this.#records.get<StoredFile>(recordPathOf(path)) ?? [])
    this.#records.commit([
      ...files.map(({ path }) => ({ path: recordPathOf(path), delete: true })),
      ...otherWrites,
    ])
    for (const file of files) this.#bytes.remove(file.bytesName)
  }

  /**
   * Lists the paths that begin with `prefix`. This is fast only if the prefix includes a record's folder, such as
   * `workspaces/w1/media/m1/`. Otherwise, it goes through all files.
   */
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

  startUpload(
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
      lastReceivedAt: startedAt,
      caller,
    }
    this.#uploads.set(upload.id, upload)
    // Creates the stored content at once, so that it exists even if the upload has no bytes.
    this.#bytes.append(upload.id, Buffer.of())
    return upload
  }

  findUpload(id: string): Upload | undefined {
    this.#dropOldUploads()
    return this.#uploads.get(id)
  }

  lastReceivedAt(path: string): number {
    const uploads = [...this.#uploads.values()].filter((upload) => upload.path === path)
    return Math.max(0, ...uploads.map(({ lastReceivedAt }) => lastReceivedAt))
  }

  receivedBytes(upload: Upload): number {
    return upload.file?.size ?? this.#bytes.size(upload.id)
  }

  /**
   * `offset` is the position of `bytes` in the file. Bytes that have arrived before are skipped. Returns false, and
   * stores nothing, if bytes before `offset` are missing.
   */
  append(upload: Upload, offset: number, bytes: Uint8Array): boolean {
    const receivedBefore = this.receivedBytes(upload) - offset
    // Unlike `receivedBefore < 0`, this condition is also true if `offset` is not a number.
    if (!(receivedBefore >= 0)) return false
    if (receivedBefore < bytes.length && !upload.file)
      this.#bytes.append(upload.id, bytes.subarray(receivedBefore))
    upload.lastReceivedAt = this.#clock.now()
    return true
  }

  /** Replaces the stored file with the upload. Can be called again if it throws. */
  finish(upload: Upload): StoredFile {
    return upload.file ?? (this.#finishAll([upload])[0] as StoredFile)
  }

  #finishAll(uploads: readonly Upload[], otherWrites: readonly Write[] = []): StoredFile[] {
    const files = uploads.map((upload) => this.#buildFile(upload))
    const replacedFiles = files.flatMap(({ path }) => this.get(path) ?? [])
    this.#records.commit([
      ...files.map((file) => setRecord(recordPathOf(file.path), { ...file })),
      ...otherWrites,
    ])
    for (const [index, upload] of uploads.entries()) upload.file = files[index]
    for (const file of replacedFiles) this.#bytes.remove(file.bytesName)
    return files
  }

  #buildFile(upload: Upload): StoredFile {
    const { id, path, contentType, customMetadata } = upload
    if (!this.#records.hasWorkspace(path)) throw new GoneError()
    const now = new Date(this.#clock.now())
    return {
      path,
      contentType,
      size: this.receivedBytes(upload),
      // Keeps the old token, since URLs with it may be in use.
      downloadToken: this.get(path)?.downloadToken ?? randomUUID(),
      customMetadata,
      metadataVersion: 1,
      createdAt: now,
      updatedAt: now,
      bytesName: id,
    }
  }

  #requireFile(path: string): StoredFile {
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
