import { looksLikeEmail, toText } from '../emailAddress.ts'
import { emailCell } from './cells.ts'

/** The exported functions don't throw, however damaged the file is. */

export const IMPORT_LIMITS = {
  maxBytes: 26_214_400,
  /** Data rows, without the header. */
  maxRows: 50_000,
  maxColumns: 100,
  /** Characters per cell. Longer cells are cut. */
  maxCell: 2000,
} as const

export interface ParsedCsv {
  delimiter: string
  /**
   * The trimmed cells of the first row that is not empty. If one of them is an e-mail address, that row is already a
   * contact: it is then the first of `rows`, and all headers are empty.
   */
  headers: string[]
  /** A row can have more cells than there are headers, or fewer. */
  rows: string[][]
  /** The number that a spreadsheet program shows for each of `rows`. Empty rows of the file count, too. */
  rowNumbers: number[]
  /** Also counts the rows beyond `maxRows`. */
  total: number
  tooMany: boolean
  tooWide: boolean
  /** A quoted cell has no closing quote. */
  unclosed: boolean
}

export interface ParseOptions {
  maxRows?: number
  /**
   * The indexes of the columns whose cells are needed. Cells of other columns come out empty, but all headers are read.
   */
  keep?: ReadonlySet<number> | null
  delimiter?: string | null
}

const [QUOTE, LF, CR] = ['"', '\n', '\r'].map((character) => character.charCodeAt(0)) as [
  number,
  number,
  number,
]

/** Decodes UTF-8, UTF-16 with a byte order mark, and otherwise Windows-1252. */
export function decodeText(bytes: unknown): string {
  const all = bytesOf(bytes)
  const [first, second, third] = all
  if (first === 0xff && second === 0xfe) return decode(all.subarray(2), 'utf-16le')
  if (first === 0xfe && second === 0xff) return decode(all.subarray(2), 'utf-16be')
  const isMarked = first === 0xef && second === 0xbb && third === 0xbf
  try {
    return decode(isMarked ? all.subarray(3) : all, 'utf-8')
  } catch {
    return decodeWindows1252(all)
  }
}

/** Decodes as a stream, because some versions of Node otherwise turn €, – and ’ into control characters. */
function decodeWindows1252(bytes: Uint8Array): string {
  const decoder = new TextDecoder('windows-1252')
  return decoder.decode(bytes, { stream: true }) + decoder.decode()
}

const decode = (bytes: Uint8Array, encoding: string) =>
  new TextDecoder(encoding, { fatal: encoding === 'utf-8', ignoreBOM: true }).decode(bytes)

function bytesOf(bytes: unknown): Uint8Array {
  if (bytes instanceof Uint8Array) return bytes
  return new Uint8Array(bytes instanceof ArrayBuffer || Array.isArray(bytes) ? bytes : [])
}

export function sniffDelimiter(value: unknown): string {
  const counts = { ',': 0, ';': 0, '\t': 0 }
  let isQuoted = false
  for (const character of toText(value).slice(0, 65_536)) {
    if (character === '"') isQuoted = !isQuoted
    else if (isQuoted) continue
    else if (character === '\n' || character === '\r') break
    else if (character === ',' || character === ';' || character === '\t') counts[character]++
  }
  if (counts[';'] > counts[','] && counts[';'] >= counts['\t']) return ';'
  return counts['\t'] > counts[','] && counts['\t'] > counts[';'] ? '\t' : ','
}

export function parseCsv(value: unknown, options: ParseOptions = {}): ParsedCsv {
  const { maxRows = IMPORT_LIMITS.maxRows, keep } = options
  const text = toText(value).replace(/^\uFEFF/, '')
  // Spreadsheets may name the delimiter in a first line such as "sep=;".
  const [separatorLine = '', separator] = /^sep=([^\r\n])\r?\n/i.exec(text) ?? []
  const delimiter = options.delimiter?.[0] ?? separator ?? sniffDelimiter(text)
  const delimiterCode = delimiter.charCodeAt(0)
  const parsed: ParsedCsv = {
    delimiter,
    headers: [],
    rows: [],
    rowNumbers: [],
    total: 0,
    tooMany: false,
    tooWide: false,
    unclosed: false,
  }
  let at = separatorLine.length
  let row: string[] = []
  let isEmpty = true
  let hasHeaders = false
  let rowNumber = 0

  function endRow(): void {
    rowNumber++
    const isFirst = !isEmpty && !hasHeaders
    const isPerson = isFirst && row.some((cell) => looksLikeEmail(emailCell(cell)))
    if (isFirst) {
      parsed.headers = row.map((cell) => (isPerson ? '' : cell.trim()))
      hasHeaders = true
    }
    if (!isEmpty && (!isFirst || isPerson)) {
      parsed.total++
      if (parsed.rows.length < maxRows) {
        parsed.rows.push(row)
        parsed.rowNumbers.push(rowNumber)
      } else parsed.tooMany = true
    }
    row = []
    isEmpty = true
  }

  while (at < text.length) {
    let cell = ''
    if (text.charCodeAt(at) === QUOTE) {
      const quoted = readQuotedCell(text, at + 1)
      parsed.unclosed = quoted.isOpen
      cell = quoted.cell
      at = quoted.end
    }
    const from = at
    let code = text.charCodeAt(at)
    while (at < text.length && code !== delimiterCode && code !== LF && code !== CR) {
      code = text.charCodeAt(++at)
    }
    if (at > from) cell += text.slice(from, Math.min(at, from + IMPORT_LIMITS.maxCell - cell.length))

    if (row.length === IMPORT_LIMITS.maxColumns) parsed.tooWide = true
    else {
      const value = !hasHeaders || !keep || keep.has(row.length) ? cell : ''
      if (value) isEmpty = false
      row.push(value)
    }
    if (code === delimiterCode) {
      at++
      // A delimiter at the very end is followed by one more, empty cell.
      if (at === text.length) {
        if (row.length === IMPORT_LIMITS.maxColumns) parsed.tooWide = true
        else row.push('')
      }
      continue
    }
    endRow()
    at += code === CR && text.charCodeAt(at + 1) === LF ? 2 : 1
  }
  if (row.length > 0) endRow()
  return parsed
}

/** `from` is the position after the opening quote. */
function readQuotedCell(text: string, from: number): { cell: string; end: number; isOpen: boolean } {
  let cell = ''
  let at = from
  for (;;) {
    const quote = text.indexOf('"', at)
    const isDoubled = quote !== -1 && text.charCodeAt(quote + 1) === QUOTE
    const end = quote === -1 ? text.length : quote + (isDoubled ? 1 : 0)
    cell += text.slice(at, Math.min(end, at + IMPORT_LIMITS.maxCell - cell.length))
    if (!isDoubled) return { cell, end: end + (quote === -1 ? 0 : 1), isOpen: quote === -1 }
    at = quote + 2
  }
}
