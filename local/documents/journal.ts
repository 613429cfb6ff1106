import {
  appendFileSync,
  closeSync,
  existsSync,
  openSync,
  readFileSync,
  renameSync,
  writeFileSync,
} from 'node:fs'

/** The data on disk can't be read. Its text tells the person at the terminal what to do. */
export class DamagedDataError extends Error {}

/**
 * A file of JSON lines, one for each commit, only ever added to. A crash can at worst tear the last line,
 * which was then never acknowledged.
 */
export class Journal<Entry> {
  readonly #file: string
  #handle: number | undefined

  constructor(file: string) {
    this.#file = file
  }

  read(): Entry[] {
    if (!existsSync(this.#file)) return []
    const text = readFileSync(this.#file, 'utf8')
    const lines = text.split('\n')
    const torn = lines.pop()
    if (torn) writeFileSync(this.#file, text.slice(0, text.length - torn.length))
    return lines.map((line, index) => this.#parse(line, index + 1))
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

  append(entry: Entry): void {
    this.#handle ??= openSync(this.#file, 'a')
    appendFileSync(this.#handle, `${JSON.stringify(entry)}\n`)
  }

  /** Replaces the whole file at once, or not at all. */
  rewrite(entries: Entry[]): void {
    this.close()
    const next = `${this.#file}.next`
    writeFileSync(next, entries.map((entry) => `${JSON.stringify(entry)}\n`).join(''))
    renameSync(next, this.#file)
  }

  close(): void {
    if (this.#handle !== undefined) closeSync(this.#handle)
    this.#handle = undefined
  }
}
