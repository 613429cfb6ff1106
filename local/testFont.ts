/*
 * Gives tests a real font in two formats: the WOFF file of an installed package, and a TrueType
 * file rebuilt from it by unpacking each table and writing a new directory. Both are made once,
 * when the module loads.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { inflateSync } from 'node:zlib'

/**
 * ES modules have no `require`, and its `resolve` finds the file wherever the package is
 * installed.
 */
const require = createRequire(import.meta.url)

export const WOFF_FONT = readFileSync(
  require.resolve('@fontsource/hanken-grotesk/files/hanken-grotesk-latin-400-normal.woff'),
)

/** Converts `WOFF_FONT` to a TrueType file. `family` replaces its family name. */
export function buildTrueTypeFont(family?: string): Buffer {
  const count = WOFF_FONT.readUInt16BE(12)
  const header = Buffer.alloc(12 + 16 * count)
  WOFF_FONT.copy(header, 0, 4, 8)
  header.writeUInt16BE(count, 4)
  const tables: Buffer[] = []
  let offset = header.length
  for (let index = 0; index < count; index++) {
    const entry = 44 + 20 * index
    const [start, packed, size] = [4, 8, 12].map((at) => WOFF_FONT.readUInt32BE(entry + at)) as [
      number,
      number,
      number,
    ]
    const bytes = WOFF_FONT.subarray(start, start + packed)
    const isRenamed = family && WOFF_FONT.toString('latin1', entry, entry + 4) === 'name'
    // WOFF leaves a table uncompressed when packing would not make it smaller; inflating such a
    // table would throw.
    const content = isRenamed ? nameTable(family) : packed < size ? inflateSync(bytes) : bytes
    // Tables start at multiples of 4 bytes, so 10 bytes take up 12. The directory still records
    // 10.
    const table = Buffer.alloc(Math.ceil(content.length / 4) * 4)
    content.copy(table)
    const at = 12 + 16 * index
    WOFF_FONT.copy(header, at, entry, entry + 4)
    WOFF_FONT.copy(header, at + 4, entry + 16, entry + 20)
    header.writeUInt32BE(offset, at + 8)
    header.writeUInt32BE(content.length, at + 12)
    tables.push(table)
    offset += table.length
  }
  return Buffer.concat([header, ...tables])
}

function nameTable(family: string): Buffer {
  // The name is stored as big-endian UTF-16, which Node cannot write directly.
  const text = Buffer.from(family, 'utf16le').swap16()
  const header = Buffer.alloc(18)
  // The table's fields: format, number of names and offset of the texts. Then, for its only name: platform, encoding,
  // language, kind of name, length and offset.
  for (const [index, value] of [0, 1, 18, 3, 1, 0x409, 1, text.length, 0].entries()) {
    header.writeUInt16BE(value, 2 * index)
  }
  return Buffer.concat([header, text])
}

export const TRUETYPE_FONT = buildTrueTypeFont()
