import { closeSync, openSync, readSync } from 'node:fs'
import type { FileSource } from '../files/bytes.ts'

/** Reads some bytes of a file, fewer at its end. */
type ReadRange = (start: number, length: number) => Buffer

export interface VideoFacts {
  durationSec?: number
  width?: number
  height?: number
}

const HEADER = 16
/** The table of contents of an hour of video is a fraction of this. */
const MAX_CONTENTS = 64 * 1024 * 1024

interface Box {
  type: string
  /** Where its content begins and the box ends, counted from where the search began. */
  start: number
  end: number
}

function boxAt(header: Buffer, offset: number, at = offset): Box | null {
  if (header.length < offset + 8) return null
  const short = header.readUInt32BE(offset)
  const isLong = short === 1 && header.length >= offset + HEADER
  const size = isLong ? Number(header.readBigUInt64BE(offset + 8)) : short
  const headerSize = isLong ? HEADER : 8
  if (size < headerSize) return null
  return { type: header.toString('latin1', offset + 4, offset + 8), start: at + headerSize, end: at + size }
}

function* boxesIn(bytes: Buffer): Iterable<Box & { content: Buffer }> {
  for (let box = boxAt(bytes, 0); box; box = boxAt(bytes, box.end)) {
    yield { ...box, content: bytes.subarray(box.start, box.end) }
  }
}

/** How long an MP4 or MOV video is, and how large its picture. Nothing for files of other kinds. */
export function readVideoFacts(source: FileSource): VideoFacts {
  if (typeof source !== 'string') return findFacts((start, length) => source.subarray(start, start + length))
  const file = openSync(source, 'r')
  try {
    return findFacts((start, length) => {
      const bytes = Buffer.alloc(length)
      return bytes.subarray(0, readSync(file, bytes, 0, length, start))
    })
  } finally {
    closeSync(file)
  }
}

function findFacts(read: ReadRange): VideoFacts {
  for (let at = 0; ; ) {
    const box = boxAt(read(at, HEADER), 0, 0)
    if (!box) return {}
    if (box.type === 'moov') {
      return factsIn(read(at + box.start, Math.min(box.end - box.start, MAX_CONTENTS)))
    }
    at += box.end
  }
}

function factsIn(contents: Buffer): VideoFacts {
  const facts: VideoFacts = {}
  for (const { type, content } of boxesIn(contents)) {
    if (type === 'mvhd') facts.durationSec = durationOf(content)
    if (type !== 'trak') continue
    for (const inner of boxesIn(content)) {
      // The picture's size ends the track's header, in 16.16 fixed point. A track of sound has none.
      const [width, height] = inner.type === 'tkhd' ? sizeAtEnd(inner.content) : [0, 0]
      if (width && height) Object.assign(facts, { width, height })
    }
  }
  return facts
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
