import { createHash, randomUUID } from 'node:crypto'
import {
  appendFileSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Clock } from '../clock.ts'
import type { Records } from '../documents/records.ts'

export interface StoredFile {
  path: string
  contentType: string
  size: number
  /** Whoever has it may download the file. */
  downloadToken: string
  customMetadata: Record<string, string>
  createdAt: Date
  updatedAt: Date
}

/** An upload on its way. What has come in so far lies in a file of its own. */
export interface Upload {
  id: string
  path: string
  contentType: string
  customMetadata: Record<string, string>
  startedAt: number
}

const UPLOAD_LIFETIME_MS = 86_400_000
const FILES = 'localFiles'

/** No name on the disk is ever made of what a client sent. */
const nameOf = (path: string) => createHash('sha256').update(path).digest('hex')

/** The files of the local storage: bytes in a folder, what is known of them in the database. */
export class FileStore {
  readonly #records: Records
  readonly #clock: Clock
  readonly #folder: string
  readonly #uploads = new Map<string, Upload>()

  /** Without a folder the files go with the system's temporary ones. */
  constructor(records: Records, clock: Clock, folder?: string) {
    this.#records = records
    this.#clock = clock
    this.#folder = folder ?? mkdtempSync(join(tmpdir(), 'brindlemark-'))
    rmSync(this.#uploadFile(''), { recursive: true, force: true })
    mkdirSync(this.#uploadFile(''), { recursive: true })
  }

  get(path: string): StoredFile | undefined {
    return this.#records.get<StoredFile>(`${FILES}/${nameOf(path)}`)
  }

  /** The file's place on the disk, for reading. */
  locate(path: string): string {
    return join(this.#folder, nameOf(path))
  }

  read(path: string): Buffer {
    return readFileSync(this.locate(path))
  }

  write(path: string, bytes: Uint8Array, contentType: string): StoredFile {
    const upload = this.begin(path, contentType)
    this.append(upload, bytes)
    return this.finish(upload)
  }

  remove(path: string): void {
    this.#records.remove(`${FILES}/${nameOf(path)}`)
    rmSync(this.locate(path), { force: true })
  }

  /** The files whose path begins so. */
  list(prefix: string): StoredFile[] {
    return this.#records.list<StoredFile>(FILES).filter(({ path }) => path.startsWith(prefix))
  }

  begin(path: string, contentType: string, customMetadata: Record<string, string> = {}): Upload {
    this.#dropOldUploads()
    const upload = { id: randomUUID(), path, contentType, customMetadata, startedAt: this.#clock.now() }
    this.#uploads.set(upload.id, upload)
    writeFileSync(this.#uploadFile(upload.id), '')
    return upload
  }

  uploadOf(id: string): Upload | undefined {
    return this.#uploads.get(id)
  }

  received(upload: Upload): number {
    return statSync(this.#uploadFile(upload.id)).size
  }

  append(upload: Upload, bytes: Uint8Array): void {
    appendFileSync(this.#uploadFile(upload.id), bytes)
  }

  /** Puts what has come in in place of the file that was there. */
  finish({ id, path, contentType, customMetadata }: Upload): StoredFile {
    const now = new Date(this.#clock.now())
    renameSync(this.#uploadFile(id), this.locate(path))
    this.#uploads.delete(id)
    const file = {
      path,
      contentType,
      size: statSync(this.locate(path)).size,
      downloadToken: randomUUID(),
      customMetadata,
      createdAt: now,
      updatedAt: now,
    }
    this.#records.set(`${FILES}/${nameOf(path)}`, file)
    return file
  }

  cancel({ id }: Upload): void {
    this.#uploads.delete(id)
    rmSync(this.#uploadFile(id), { force: true })
  }

  #uploadFile(id: string): string {
    return join(this.#folder, 'uploads', id)
  }

  #dropOldUploads(): void {
    for (const upload of this.#uploads.values()) {
      if (this.#clock.now() - upload.startedAt > UPLOAD_LIFETIME_MS) this.cancel(upload)
    }
  }
}
