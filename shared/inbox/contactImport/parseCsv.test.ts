/*
 * Runs `decodeText`, `sniffDelimiter` and `parseCsv` on small literal inputs, first each step
 * alone and then the whole parse. Most cases are tables whose last column is the expected result.
 * The later tests build long inputs from `IMPORT_LIMITS` or pass a small `maxRows`, so that each
 * limit is met exactly and then exceeded by one.
 */
import { expect, test } from 'vitest'
import { decodeText, IMPORT_LIMITS, type ParseOptions, parseCsv, sniffDelimiter } from './parseCsv.ts'

// A lone 0xe9 is no valid UTF-8, so decoding falls back to Windows-1252. The fallback reads all
// bytes again, which is why a byte order mark before it shows up as "ï»¿".
test.each([
  ['UTF-16 of a spreadsheet', [0xff, 0xfe, 0xe5, 0, 0x3b, 0], 'å;'],
  ['UTF-16, the high byte first', [0xfe, 0xff, 0, 0xe5, 0, 0x3b], 'å;'],
  ['UTF-8 with a byte order mark', [0xef, 0xbb, 0xbf, 0xc3, 0xa5], 'å'],
  ['UTF-8', [0xc3, 0xa5], 'å'],
  ['Windows-1252', [0x52, 0x65, 0x6e, 0xe9], 'René'],
  [
    'quotation marks, dashes and Ž in Windows-1252',
    [0x4f, 0x92, 0x20, 0x96, 0x20, 0x80, 0x8e, 0xe9],
    'O’ – €Žé',
  ],
  ['Windows-1252 after a UTF-8 byte order mark', [0xef, 0xbb, 0xbf, 0xe9], 'ï»¿é'],
  ['nothing', undefined, ''],
])('the text of a file: %s', (_, bytes, text) => {
  expect(decodeText(bytes)).toBe(text)
  // The same bytes as an `ArrayBuffer`, while the line above passes a plain array. `undefined`
  // stays `undefined`.
  expect(decodeText(bytes && new Uint8Array(bytes).buffer)).toBe(text)
})

// Ties matter here: a comma wins over both others, and a semicolon wins over a tab. Delimiters
// within quotes or after the first line break don't count.
test.each([
  ['Email;Name,Age', ','],
  ['a;b;c,d', ';'],
  ['a\tb,c', ','],
  ['a;b\tc', ';'],
  ['a\tb\tc;d', '\t'],
  ['Email', ','],
  ['"a,b,c\n,";d', ';'],
  ['a\r;;;', ','],
])('the delimiter of %j is %j', (text, delimiter) => {
  expect(sniffDelimiter(text)).toBe(delimiter)
})

test('looks for the delimiter only in the first 65,536 characters', () => {
  expect(sniffDelimiter(`${'a'.repeat(65_535)};`)).toBe(';')
  expect(sniffDelimiter(`${'a'.repeat(65_536)};`)).toBe(',')
})

/**
 * Keeps the first row of a case from being read as headers. It holds no delimiter, so the comma is
 * the fallback.
 */
const HEADER_ROW = 'h\n'

test.each<[string, string[][]]>([
  [`${HEADER_ROW}a,b,`, [['a', 'b', '']]],
  [`${HEADER_ROW}a,,b`, [['a', '', 'b']]],
  [`${HEADER_ROW}a,\nb`, [['a', ''], ['b']]],
  [`${HEADER_ROW}a\r\nb\rc\n\n,,,\r\n d `, [['a'], ['b'], ['c'], [' d ']]],
  [`${HEADER_ROW}"a,b","say ""hi""","1\r\n2"`, [['a,b', 'say "hi"', '1\r\n2']]],
  [`${HEADER_ROW}"ab"cd,5" x,"""",""\n`, [['abcd', '5" x', '"', '']]],
  [`${HEADER_ROW}"ab"c"d,e"`, [['abc"d', 'e"']]],
  [`\uFEFF\n,,\n${HEADER_ROW}a`, [['a']]],
])('the rows of %j', (text, rows) => {
  expect(parseCsv(text)).toMatchObject({
    delimiter: ',',
    headers: ['h'],
    rows,
    total: rows.length,
    tooMany: false,
    tooWide: false,
    unclosed: false,
  })
})

// A given delimiter beats the "sep=" line, which is skipped all the same, and an empty one counts
// as none. In the last case column 1 is not kept, so the row ",3" comes out empty and is dropped.
test.each<[string, ParseOptions, string, string[], string[][]]>([
  ['sep=;\r\nA ; "b"\n1, ;2', {}, ';', ['A', '"b"'], [['1, ', '2']]],
  ['\uFEFFSEP=|\na|b\n1|2', {}, '|', ['a', 'b'], [['1', '2']]],
  ['sep=;\na,b\n1,2', { delimiter: ',' }, ',', ['a', 'b'], [['1', '2']]],
  ['a;b\n1;2', { delimiter: '' }, ';', ['a', 'b'], [['1', '2']]],
  [
    'Ida,Ida <ida@a.se>\nBo,b@a.se',
    {},
    ',',
    ['', ''],
    [
      ['Ida', 'Ida <ida@a.se>'],
      ['Bo', 'b@a.se'],
    ],
  ],
  ['a,b\n1,2\n,3', { keep: new Set([0]) }, ',', ['a', 'b'], [['1', '']]],
])('%j with %o', (text, options, delimiter, headers, rows) => {
  expect(parseCsv(text, options)).toMatchObject({ delimiter, headers, rows, total: rows.length })
})

test('a value that is no text has no rows', () => {
  for (const value of [undefined, null, '', {}, Object.create(null)]) {
    expect(parseCsv(value)).toMatchObject({ rows: [], total: 0 })
  }
})

test('a cell that is too long is cut, and the next one is complete', () => {
  const long = 'a'.repeat(IMPORT_LIMITS.maxCell)
  // Each doubled quote yields one character, so the cell is full just before its closing quote and
  // the "b" after it is left out.
  const quoted = `"${'""'.repeat(IMPORT_LIMITS.maxCell)}"b`
  const { rows } = parseCsv(`${HEADER_ROW}${long}b,"${long}b",${quoted},c`)
  expect(rows).toEqual([[long, long, '"'.repeat(IMPORT_LIMITS.maxCell), 'c']])
})

test('a row keeps its first 100 cells', () => {
  const wide = (cells: number) => Array.from({ length: cells }, (_, n) => n).join()
  expect(parseCsv(`${HEADER_ROW}${wide(100)}`)).toMatchObject({ tooWide: false, total: 1 })
  // The empty 101st cell is noticed in two places: after a delimiter that ends the text, and in
  // the main loop if a line break follows.
  for (const end of ['', '\n']) {
    const parsed = parseCsv(`${HEADER_ROW}${wide(100)},${end}`)
    expect(parsed.tooWide).toBe(true)
    expect(parsed.rows[0]?.length).toBe(100)
  }
})

test('rows beyond the limit are only counted', () => {
  expect(parseCsv(`${HEADER_ROW}1\n2`, { maxRows: 2 })).toMatchObject({ tooMany: false, total: 2 })
  // The blank line is not counted, so the total is 3, not 4.
  expect(parseCsv(`${HEADER_ROW}1\n2\n\n3`, { maxRows: 2 })).toMatchObject({
    tooMany: true,
    total: 3,
    rows: [['1'], ['2']],
  })
})
