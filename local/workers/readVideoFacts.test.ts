/*
 * Checks `readVideoFacts` with small videos that are put together in memory from MP4 boxes, in
 * several orders and with several kinds of sizes. A real clip serves for the case of media data
 * that is cut off.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { readVideoFacts } from './readVideoFacts.ts'
import { TaskError } from './taskError.ts'

const CLIP = readFileSync(join(import.meta.dirname, '../../tests/files/clip.mp4'))

/**
 * A box begins with its size, which includes the 8 bytes of this header, and its type. Pass `size`
 * to declare something other than the real length.
 */
function box(type: string, content: Buffer, size = content.length + 8): Buffer {
  const header = Buffer.alloc(8)
  header.writeUInt32BE(size)
  header.write(type, 4, 'latin1')
  return Buffer.concat([header, content])
}

function longBox(type: string, content: Buffer): Buffer {
  // A size of 1 in the short field says that the real one follows in 64 bits. The header then has
  // 16 bytes, so 5000 bytes of content give 5016.
  const size = Buffer.alloc(8)
  size.writeBigUInt64BE(BigInt(content.length + 16))
  return box(type, Buffer.concat([size, content]), 1)
}

/**
 * The first byte stays 0, which means 32-bit fields: the time scale is at 12 and the duration at
 * 16. 15,000 / 1000 gives the 15 seconds expected below.
 */
const times = Buffer.alloc(100)
times.writeUInt32BE(1000, 12)
times.writeUInt32BE(15_000, 16)
const type = box('ftyp', Buffer.from('isom0000'))
const contents = box('moov', box('mvhd', times))
const film = Buffer.alloc(5000, 7)
const webm = Buffer.from('1a45dfa39f4286', 'hex')

const facts = (contentType: string, ...parts: Buffer[]) =>
  readVideoFacts({ source: Buffer.concat(parts), contentType })

test.each([
  ['the index first', [type, contents, box('mdat', film)]],
  ['the index last', [type, box('wide', Buffer.of()), box('mdat', film), contents]],
  ['a 64-bit size', [type, longBox('mdat', film), contents]],
  ['media data up to the end of the file', [type, contents, box('mdat', film, 0)]],
  ['fragments', [type, contents, box('moof', film), box('mdat', film), box('moof', film), box('mdat', film)]],
  ['other data at the end', [type, box('mdat', film), contents, film]],
  ['no file type', [box('mdat', film), contents]],
])('a video with %s can be read', (_, parts) => {
  expect(facts('video/quicktime', ...parts)).toEqual({ durationSec: 15 })
})

// `type` has 16 bytes and `contents` 116, so a cut at 60 falls inside the `moov` box.
test.each([
  ['rubbish', 'video/mp4', film],
  ['nothing at all', 'video/mp4', Buffer.of()],
  ['media data without an index', 'video/quicktime', Buffer.concat([type, box('mdat', film)])],
  ['an index that is cut off', 'video/mp4', Buffer.concat([type, contents]).subarray(0, 60)],
  ['media data that is cut off', 'video/mp4', CLIP.subarray(0, CLIP.length - 100)],
  ['rubbish named .webm', 'video/webm', film],
])('%s is damaged', (_, contentType, source) => {
  expect(() => readVideoFacts({ source, contentType })).toThrow(TaskError)
})

test('videos of other formats are accepted without details', () => {
  expect(facts('video/webm', webm)).toEqual({})
  // What the file begins with counts more than the content type that was declared for it.
  expect(facts('video/mp4', webm)).toEqual({})
  expect(facts('video/x-msvideo', Buffer.from('RIFF'), film)).toEqual({})
})
