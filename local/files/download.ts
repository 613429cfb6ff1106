import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http'
import { pipeline } from 'node:stream'
import type { FileStore, StoredFile } from './store.ts'

/** What a browser shows without running anything. XML, such as a drawing, can hold scripts, and is none of it. */
const SHOWN = /^(?:(?:image|audio|video|font)\/[\w.-]+|application\/pdf)$/i

/**
 * Whoever uploads a file says what it is. Nothing of it may run, or be read as a page, at the product's own address:
 * all that is not plainly shown is downloaded. Pages can still show a drawing as a picture.
 */
function headersFor(contentType: string): OutgoingHttpHeaders {
  const [type = ''] = contentType.split(';')
  if (SHOWN.test(type.trim())) return { 'Content-Type': type.trim() }
  return {
    'Content-Type': type === 'image/svg+xml' ? type : 'application/octet-stream',
    'Content-Disposition': 'attachment',
    'Content-Security-Policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox",
  }
}

/** Videos are played from here, so a part of the file can be asked for. */
export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  files: FileStore,
  file: StoredFile,
): void {
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? []
  const start = from ? Number(from) : to ? Math.max(0, file.size - Number(to)) : 0
  const end = from && to ? Math.min(Number(to), file.size - 1) : file.size - 1
  const isPart = Boolean(from || to)
  if (isPart && start > end) {
    response.writeHead(416, { 'Content-Range': `bytes */${file.size}` }).end()
    return
  }
  response.writeHead(isPart ? 206 : 200, {
    ...headersFor(file.contentType),
    'Content-Length': end - start + 1,
    'Accept-Ranges': 'bytes',
    'X-Content-Type-Options': 'nosniff',
    'Cache-Control': 'private, max-age=3600',
    ...(isPart && { 'Content-Range': `bytes ${start}-${end}/${file.size}` }),
  })
  if (file.size === 0) {
    response.end()
    return
  }
  // A player that jumps ahead hangs up: the pipeline then closes the file, and there is nobody left to tell.
  pipeline(files.stream(file.path, start, end), response, () => {})
}
