import { createHash, randomUUID } from 'node:crypto'
import type { Readable } from 'node:stream'
import type { Clock } from '../clock.ts'
import type { Records } from '../documents/records.ts'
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
}

export interface Upload {
  id: string
  path: string
  contentType: string
  customMetadata: Record<string, string>
  startedAt: number
  /** Set once all has come in. Whoever missed the answer asks again. */
  file?: StoredFile
  isRecorded?: boolean
}

interface MetadataChange {
  contentType?: string
  /** Null takes an entry away; entries that are not named stay. */
  customMetadata?: Record<string, string | null>
}

const UPLOAD_LIFETIME_MS = 86_400_000
const FILES = 'localFiles'

/** No name on the disk is ever made of what a client sent. */
const nameOf = (path: string) => createHash('sha256').update(path).digest('hex')
const recordOf = (path: string) => `${FILES}/${nameOf(path)}`
const uploadName = ({ id }: Upload) => `uploads/${id}`

/** The files of the local storage: bytes in a folder, what is known of them in the database. */
export class FileStore {
  readonly #records: Records
  readonly #clock: Clock
  readonly #bytes: Bytes
  readonly #uploads = new Map<string, Upload>()

  /** Without a folder the bytes stay in memory. */
  constructor(records: Records, clock: Clock, folder?: string) {
    this.#records = records
    this.#clock = clock
    this.#bytes = folder ? bytesInFolder(folder) : bytesInMemory()
  }

  get(path: string): StoredFile | undefined {
    return this.#records.get<StoredFile>(recordOf(path))
  }

  read(path: string): Buffer {
    return this.#bytes.read(nameOf(path))
  }

  /** For whoever opens the file in a process of its own. */
  sourceOf(path: string): FileSource {
    return this.#bytes.source(nameOf(path))
  }

  /** The bytes from `start` to `end`, both included. */
  stream(path: string, start: number, end: number): Readable {
    return this.#bytes.stream(nameOf(path), start, end)
  }

  write(
    path: string,
    bytes: Uint8Array,
    contentType: string,
    customMetadata?: Record<string, string>,
  ): StoredFile {
    const upload = this.begin(path, contentType, customMetadata)
    this.append(upload, 0, bytes)
    return this.finish(upload)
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
    this.#records.remove(recordOf(path))
    this.#bytes.remove(nameOf(path))
  }

  /** Removes every file in the folder and below it. */
  removeTree(folder: string): void {
    for (const { path } of this.list(`${folder}/`)) this.remove(path)
  }

  /** The files whose path begins so. */
  list(prefix: string): StoredFile[] {
    return this.#records.list<StoredFile>(FILES).filter(({ path }) => path.startsWith(prefix))
  }

  begin(path: string, contentType: string, customMetadata: Record<string, string> = {}): Upload {
    this.#dropOldUploads()
    const upload = { id: randomUUID(), path, contentType, customMetadata, startedAt: this.#clock.now() }
    this.#uploads.set(upload.id, upload)
    this.#bytes.append(uploadName(upload), Buffer.of())
    return upload
  }

  uploadOf(id: string): Upload | undefined {
    this.#dropOldUploads()
    return this.#uploads.get(id)
  }

  received(upload: Upload): number {
    return upload.file?.size ?? this.#bytes.size(uploadName(upload))
  }

  /** Takes the bytes that begin at `offset`, and of those sent again only what is new. False: some are missing. */
  append(upload: Upload, offset: number, bytes: Uint8Array): boolean {
    const known = this.received(upload) - offset
    if (!(known >= 0)) return false
    if (known < bytes.length) this.#bytes.append(uploadName(upload), bytes.subarray(known))
    return true
  }

  /** Puts what has come in in place of the file that was there. */
  finish(upload: Upload): StoredFile {
    upload.file ??= this.#move(upload)
    if (!upload.isRecorded) {
      // On a full disk this fails. The client tries again, and the bytes are already in their place.
      this.#records.set(recordOf(upload.path), { ...upload.file })
      upload.isRecorded = true
    }
    return upload.file
  }

  #move(upload: Upload): StoredFile {
    const { path, contentType, customMetadata } = upload
    const now = new Date(this.#clock.now())
    const size = this.received(upload)
    this.#bytes.rename(uploadName(upload), nameOf(path))
    return {
      path,
      contentType,
      size,
      downloadToken: randomUUID(),
      customMetadata,
      metadataVersion: 1,
      createdAt: now,
      updatedAt: now,
    }
  }

  #dropOldUploads(): void {
    for (const upload of this.#uploads.values()) {
      if (this.#clock.now() - upload.startedAt <= UPLOAD_LIFETIME_MS) continue
      this.#uploads.delete(upload.id)
      this.#bytes.remove(uploadName(upload))
    }
  }
}
