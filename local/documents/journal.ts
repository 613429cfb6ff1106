/*
 * Keeps entries in a file, one line of JSON each, which can be read in order, extended by one
 * entry or replaced as a whole. The methods share the length of the file's good part: reading and
 * rewriting establish it, appending extends it, and a failed append cuts the file back to it. An
 * existing file therefore has to be read to its end before anything is appended.
 */
import {
  appendFileSync,
  closeSync,
  existsSync,
  fsyncSync,
  openSync,
  readSync,
  renameSync,
  rmSync,
  statSync,
  truncateSync,
  writeFileSync,
} from 'node:fs'
import { StatusError } from '../status.ts'

export class DamagedDataError extends Error {}

/** The status UNAVAILABLE makes clients keep their unsaved writes and try again. */
export class UnwritableDataError extends StatusError {
  constructor(file: string, cause: unknown) {
    const { code, message } = cause as NodeJS.ErrnoException
    const reason = code === 'ENOSPC' ? 'The disk is full. Make room on it' : `${message}. Mend that`
    super('UNAVAILABLE', `Nothing more can be saved to ${file}. ${reason}, and try again.`)
  }
}

const CHUNK_SIZE = 1024 * 1024
/**
 * JSON.stringify escapes line breaks within strings, so this byte occurs only between entries.
 */
const NEWLINE = 10

export class Journal<Entry> {
  readonly #file: string
  /**
   * Opened by the first append and unset by close, after which the next append opens the file
   * anew.
   */
  #handle: number | undefined
  /** Where the last complete line ends, in bytes. */
  #size = 0

  constructor(file: string) {
    this.#file = file
  }

  /** Yields the entries one by one, since a long file doesn't fit into one string. */
  *read(): Iterable<Entry> {
    // Run this once per journal, as it adds to the size counted so far.
    if (!existsSync(this.#file)) return
    let number = 0
    for (const line of readLines(this.#file)) {
      yield this.#parse(line.toString('utf8'), ++number)
      // The extra byte is the newline that readLines leaves out: lines of 10 and 20 bytes make 32.
      this.#size += line.length + 1
    }
    // Reached only if every line could be parsed, so a damaged file stays untouched.
    this.#write(() => this.#cutTornLine())
  }

  #parse(line: string, number: number): Entry {
    try {
      return JSON.parse(line) as Entry
    } catch {
      throw new DamagedDataError(
        `The data file ${this.#file} is damaged at line ${number}. Nothing was changed. ` +
          'Put back a copy of it, or start anew with "npm start -- --fresh", which keeps the old data aside.',
      )
    }
  }

  /** Adds the entry, or throws and leaves the file as it was. */
  append(entry: Entry): void {
    const line = Buffer.from(`${JSON.stringify(entry)}\n`)
    this.#write(() => {
      this.#handle ??= openSync(this.#file, 'a')
      try {
        appendFileSync(this.#handle, line)
        this.#size += line.length
      } catch (error) {
        // Part of the line may have been written. The next entry would be joined to it and make
        // one unreadable line.
        this.#cutTornLine()
        throw error
      }
    })
  }

  /** Atomic: replaces the whole file or nothing. */
  rewrite(entries: Iterable<Entry>): void {
    const next = `${this.#file}.next`
    this.#write(() => {
      try {
        writeLines(next, entries)
        // The handle belongs to the old file. Left open, it would take later entries there instead
        // of into the new one.
        this.close()
        renameSync(next, this.#file)
        this.#size = statSync(this.#file).size
      } finally {
        rmSync(next, { force: true })
      }
    })
  }

  close(): void {
    if (this.#handle !== undefined) closeSync(this.#handle)
    this.#handle = undefined
  }

  #cutTornLine(): void {
    // The comparison matters because truncating to a greater length would pad the file with zeros.
    if (statSync(this.#file).size > this.#size) truncateSync(this.#file, this.#size)
  }

  #write(action: () => void): void {
    try {
      action()
    } catch (error) {
      throw new UnwritableDataError(this.#file, error)
    }
  }
}

/** Yields only complete lines. A crash may have cut off the last one, which then lacks its newline. */
function* readLines(file: string): Iterable<Buffer> {
  const handle = openSync(file, 'r')
  try {
    let lineStart: Buffer[] = []
    for (let chunk = readChunk(handle); chunk.length > 0; chunk = readChunk(handle)) {
      let start = 0
      for (let end = chunk.indexOf(NEWLINE); end !== -1; end = chunk.indexOf(NEWLINE, start)) {
        yield Buffer.concat([...lineStart, chunk.subarray(start, end)])
        lineStart = []
        start = end + 1
      }
      // Keeps the start of a line that goes on in the next chunk. At the end of the file it is
      // dropped, which leaves out a torn line.
      lineStart.push(chunk.subarray(start))
    }
  } finally {
    closeSync(handle)
  }
}

function readChunk(handle: number): Buffer {
  // Each chunk needs its own buffer, since lineStart still points into earlier ones.
  const chunk = Buffer.allocUnsafe(CHUNK_SIZE)
  return chunk.subarray(0, readSync(handle, chunk))
}

function writeLines(file: string, entries: Iterable<unknown>): void {
  const handle = openSync(file, 'w')
  try {
    let chunk = ''
    for (const entry of entries) {
      chunk += `${JSON.stringify(entry)}\n`
      if (chunk.length < CHUNK_SIZE) continue
      writeFileSync(handle, chunk)
      chunk = ''
    }
    writeFileSync(handle, chunk)
    // The content has to be on the disk before rewrite renames the file over the old one.
    fsyncSync(handle)
  } finally {
    closeSync(handle)
  }
}
