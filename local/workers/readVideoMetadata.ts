import { closeSync, fstatSync, openSync, readSync } from 'node:fs'
import type { FileSource } from '../files/contentStore.ts'
import { TaskError, withFileErrors } from './taskError.ts'

interface OpenFile {
  size: number
  /** Returns fewer bytes at the end of the file. */
  read: (start: number, length: number) => Buffer
}

interface VideoSource {
  source: FileSource
  contentType: string
}

interface VideoMetadata {
  durationSec?: number
  width?: number
  height?: number
}

const MAX_HEADER_SIZE = 16
/** WebM and Matroska files begin with these bytes. */
const EBML = Buffer.of(0x1a, 0x45, 0xdf, 0xa3)
/** Files of other types are not checked for damage. */
const KNOWN_TYPE = /^video\/(?:mp4|quicktime|x-m4v|3gpp2?|webm|x-matroska)\b/
/** A video is damaged if one of these MP4 boxes is cut off. */
const REQUIRED_BOXES = ['moov', 'moof', 'mdat']
const MAX_MOOV_SIZE = 64 * 1024 * 1024

/** MP4 and MOV files consist of nested boxes. */
interface Box {
  type: string
  /** Where the content begins, after the box's header. Like `end`, an offset in the file or buffer. */
  start: number
  end: number
}

/** If `header` is only a part of the file, `fileOffset` is the box's position in the whole file. */
function parseBoxHeader(header: Buffer, offset: number, fileOffset = offset): Box | null {
  if (header.length < offset + 8) return null
  const short = header.readUInt32BE(offset)
  const isLong = short === 1 && header.length >= offset + MAX_HEADER_SIZE
  // A box without a size reaches to the end of the file.
  const size = isLong ? Number(header.readBigUInt64BE(offset + 8)) : short || Number.POSITIVE_INFINITY
  const headerSize = isLong ? MAX_HEADER_SIZE : 8
  if (size < headerSize) return null
  return {
    type: header.toString('latin1', offset + 4, offset + 8),
    start: fileOffset + headerSize,
    end: fileOffset + size,
  }
}

function* boxesIn(bytes: Buffer): Iterable<Box & { content: Buffer }> {
  for (let box = parseBoxHeader(bytes, 0); box; box = parseBoxHeader(bytes, box.end)) {
    yield { ...box, content: bytes.subarray(box.start, box.end) }
  }
}

export const readVideoMetadata = ({ source, contentType }: VideoSource): VideoMetadata =>
  withFileErrors(() => withFile(source, (file) => findMetadata(file, KNOWN_TYPE.test(contentType))))

function withFile<Result>(source: FileSource, use: (file: OpenFile) => Result): Result {
  if (typeof source !== 'string') {
    return use({ size: source.length, read: (start, length) => source.subarray(start, start + length) })
  }
  const file = openSync(source, 'r')
  try {
    return use({
      size: fstatSync(file).size,
      read(start, length) {
        const bytes = Buffer.alloc(length)
        return bytes.subarray(0, readSync(file, bytes, 0, length, start))
      },
    })
  } finally {
    closeSync(file)
  }
}

function findMetadata({ size, read }: OpenFile, isKnownType: boolean): VideoMetadata {
  if (read(0, EBML.length).equals(EBML)) return {}
  let metadata: VideoMetadata | undefined
  let isCutOff = false
  for (let at = 0; at < size && !isCutOff; ) {
    const box = parseBoxHeader(read(at, MAX_HEADER_SIZE), 0, at)
    if (!box) break
    const end = box.end === Number.POSITIVE_INFINITY ? size : box.end
    isCutOff = REQUIRED_BOXES.includes(box.type) && end > size
    if (box.type === 'moov')
      metadata ??= parseMovieBox(read(box.start, Math.min(end - box.start, MAX_MOOV_SIZE)))
    at = end
  }
  if (isKnownType && (!metadata || isCutOff)) throw new TaskError('unreadable', 'This video is damaged.')
  return metadata ?? {}
}

function parseMovieBox(contents: Buffer): VideoMetadata {
  const metadata: VideoMetadata = {}
  for (const { type, content } of boxesIn(contents)) {
    if (type === 'mvhd') metadata.durationSec = durationOf(content)
    if (type !== 'trak') continue
    for (const inner of boxesIn(content)) {
      // A track's header ends with the picture's size, in 16.16 fixed point. An audio track has 0.
      const [width, height] = inner.type === 'tkhd' ? sizeAtEnd(inner.content) : [0, 0]
      if (width && height) Object.assign(metadata, { width, height })
    }
  }
  return metadata
}

function durationOf(header: Buffer): number | undefined {
  const isLong = header[0] === 1
  if (header.length < (isLong ? 32 : 20)) return undefined
  const scale = header.readUInt32BE(isLong ? 20 : 12)
  const duration = isLong ? Number(header.readBigUInt64BE(24)) : header.readUInt32BE(16)
  return scale > 0 ? Math.round((duration / scale) * 100) / 100 : undefined
}

const sizeAtEnd = (header: Buffer): [number, number] =>
  header.length < 8
    ? [0, 0]
    : [header.readUInt16BE(header.length - 8), header.readUInt16BE(header.length - 4)]
