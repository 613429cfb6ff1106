/*
 * Checks which videos `readVideoMetadata` accepts and what it reads from them. `box` and `longBox`
 * build the parts, and `readMetadata` joins them into one file in the given order. The same parts
 * serve for good and for damaged files, so the cases differ only in order, sizes and cuts.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { readVideoMetadata } from './readVideoMetadata.ts'
import { TaskError } from './taskError.ts'

const CLIP = readFileSync(join(import.meta.dirname, '../../tests/files/clip.mp4'))

/**
 * By default the size is right: 100 bytes of content give 108. A size of 0 lets the box reach to
 * the end of the file, and 1 announces a 64-bit size.
 */
function box(type: string, content: Buffer, size = content.length + 8): Buffer {
  const header = Buffer.alloc(8)
  header.writeUInt32BE(size)
  header.write(type, 4, 'latin1')
  return Buffer.concat([header, content])
}

function longBox(type: string, content: Buffer): Buffer {
  const size = Buffer.alloc(8)
  // Counts the short header, this field and the content, so that the next box is looked for at the
  // right place.
  size.writeBigUInt64BE(BigInt(content.length + 16))
  return box(type, Buffer.concat([size, content]), 1)
}

/**
 * `durationOf` takes the 32-bit layout because the first byte is 0. It divides the 15,000 at
 * offset 16 by the 1000 at offset 12.
 */
const times = Buffer.alloc(100)
times.writeUInt32BE(1000, 12)
times.writeUInt32BE(15_000, 16)
const type = box('ftyp', Buffer.from('isom0000'))
const index = box('moov', box('mvhd', times))
/**
 * Read as a box header, these bytes claim a size of 117,901,063 and a type that isn't in
 * `REQUIRED_BOXES`. So they may run past the end of the file without counting as damage.
 */
const mediaData = Buffer.alloc(5000, 7)
const webm = Buffer.from('1a45dfa39f4286', 'hex')

const readMetadata = (contentType: string, ...parts: Buffer[]) =>
  readVideoMetadata({ source: Buffer.concat(parts), contentType })

test.each([
  ['the index first', [type, index, box('mdat', mediaData)]],
  ['the index last', [type, box('wide', Buffer.of()), box('mdat', mediaData), index]],
  ['a 64-bit size', [type, longBox('mdat', mediaData), index]],
  ['media data up to the end of the file', [type, index, box('mdat', mediaData, 0)]],
  [
    'fragments',
    [
      type,
      index,
      box('moof', mediaData),
      box('mdat', mediaData),
      box('moof', mediaData),
      box('mdat', mediaData),
    ],
  ],
  ['other data at the end', [type, box('mdat', mediaData), index, mediaData]],
  ['no file type', [box('mdat', mediaData), index]],
])('a video with %s can be read', (_, parts) => {
  // No part has a `trak` box, so there is no width or height.
  expect(readMetadata('video/quicktime', ...parts)).toEqual({ durationSec: 15 })
})

// The index spans the bytes 16 to 132, so its end lies beyond a file of 60 bytes. The rubbish has
// no index at all, which a file of a known type must have.
test.each([
  ['rubbish', 'video/mp4', mediaData],
  ['nothing at all', 'video/mp4', Buffer.of()],
  ['media data without an index', 'video/quicktime', Buffer.concat([type, box('mdat', mediaData)])],
  ['an index that is cut off', 'video/mp4', Buffer.concat([type, index]).subarray(0, 60)],
  ['media data that is cut off', 'video/mp4', CLIP.subarray(0, CLIP.length - 100)],
  ['rubbish named .webm', 'video/webm', mediaData],
])('%s is damaged', (_, contentType, source) => {
  expect(() => readVideoMetadata({ source, contentType })).toThrow(TaskError)
})

// The first bytes of `webm` end the search before the content type matters. The last file has no
// index either, but its type isn't in `KNOWN_TYPE`.
test('videos of other formats are accepted without details', () => {
  expect(readMetadata('video/webm', webm)).toEqual({})
  expect(readMetadata('video/mp4', webm)).toEqual({})
  expect(readMetadata('video/x-msvideo', Buffer.from('RIFF'), mediaData)).toEqual({})
})
