/*
 * Checks the helpers that read a file's extension, size and JPEG header. The JPEGs are assembled
 * from byte pieces: a start, some segments, and the scan that ends the search for metadata.
 */
import { expect, test } from 'vitest'
import { fileExtension } from './fileExtension.ts'
import { formatBytes } from './formatBytes.ts'
import { jpegHasMetadata } from './jpegHasMetadata.ts'

const START = [0xff, 0xd8]
const SCAN = [0xff, 0xda, 0, 2]
/**
 * The length 4 counts its own two bytes, so just the data bytes 1 and 2 follow.
 */
const segment = (marker: number) => [0xff, marker, 0, 4, 1, 2]

test.each([
  ['only the usual header', [...START, ...segment(0xe0), ...SCAN], false],
  ['fill bytes and a bare marker', [...START, 0xff, 0xff, 0xd0, ...SCAN], false],
  ["the camera's notes", [...START, ...segment(0xe0), ...segment(0xe1), ...SCAN], true],
  ['a caption', [...START, ...segment(0xed), ...SCAN], true],
  ['no end to its header', [...START, ...segment(0xe0)], true],
  ['nothing of a JPEG', [1, 2, 3, 4, 5], true],
])('a file with %s', (_, bytes, expected) => {
  expect(jpegHasMetadata(Uint8Array.from(bytes))).toBe(expected)
})

// 1536 / 1024 is 1.5, which rounds to 2 because KB has no decimals.
test.each([
  [undefined, '0 B'],
  [1536, '2 KB'],
  [5_242_880, '5.0 MB'],
  [1_610_612_736, '1.50 GB'],
])('%s bytes read %s', (bytes, text) => {
  expect(formatBytes(bytes)).toBe(text)
})

test('an extension is what follows the last dot', () => {
  expect(['Brand.OTF', 'clip', 'a.b.', 'a.b.png'].map(fileExtension)).toEqual(['otf', '', '', 'png'])
})
