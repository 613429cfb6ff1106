/*
 * Chooses an encoding from a request's headers, encodes a body with it, and answers with the
 * result or with a bare 304. Encoding and sending are separate steps joined by `EncodedFile`, so
 * one encoded body can serve many responses.
 */
import { createHash } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'

const FAST_BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }

/** The first encoding that the browser accepts is used. */
const ENCODERS = {
  br: (bytes: Buffer) => promisify(brotliCompress)(bytes, FAST_BROTLI),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
  identity: async (bytes: Buffer) => bytes,
}

export type Encoding = keyof typeof ENCODERS

export interface EncodedFile {
  bytes: Buffer
  etag: string
  encoding: Encoding
}

export async function encodeContent(plain: Buffer, encoding: Encoding): Promise<EncodedFile> {
  const bytes = await ENCODERS[encoding](plain)
  // The hash covers the encoded bytes, so the Brotli and gzip forms of one file have different
  // ETags.
  return { bytes, etag: `"${createHash('sha256').update(bytes).digest('base64url')}"`, encoding }
}

export function encodingFor({ headers }: IncomingMessage): Encoding {
  // Apart from zero, quality values don't count: "gzip, br;q=0.5" gives `br`, since the order of
  // `ENCODERS` decides, while "br;q=0, gzip" gives `gzip`.
  const accepted = String(headers['accept-encoding'] ?? '')
    .toLowerCase()
    .split(',')
    .map((entry) => entry.split(';').map((part) => part.trim()))
    .filter(([, quality = '']) => !/^q=0(\.0*)?$/.test(quality))
    .map(([name]) => name)
  return (Object.keys(ENCODERS) as Encoding[]).find((name) => accepted.includes(name)) ?? 'identity'
}

export function sendContent(
  { headers }: IncomingMessage,
  response: ServerResponse,
  { bytes, etag, encoding }: EncodedFile,
  type: string,
): void {
  response.setHeader('ETag', etag)
  // The header may list several tags or put "W/" before one, so the tag is searched for within it.
  if (headers['if-none-match']?.includes(etag)) {
    response.writeHead(304).end()
    return
  }
  if (encoding !== 'identity') response.setHeader('Content-Encoding', encoding)
  response.writeHead(200, { 'Content-Type': type, 'Content-Length': bytes.length })
  response.end(bytes)
}
