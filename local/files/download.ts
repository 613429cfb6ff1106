import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http'
import { pipeline } from 'node:stream'
import type { FileStore, StoredFile } from './store.ts'

/** `image/svg+xml` doesn't match, since an SVG can contain scripts. */
const SAFE_TYPES = /^(?:(?:image|audio|video|font)\/[\w.-]+|application\/pdf)$/i

/**
 * Clients choose the content type of what they upload, so a file could be a web page with a harmful script. Only
 * `SAFE_TYPES` open in the browser. All others are downloaded, but an `<img>` can still show an SVG.
 */
function headersFor(contentType: string): OutgoingHttpHeaders {
  const [type = ''] = contentType.split(';')
  if (SAFE_TYPES.test(type.trim())) return { 'Content-Type': type.trim() }
  return {
    'Content-Type': type === 'image/svg+xml' ? type : 'application/octet-stream',
    'Content-Disposition': 'attachment',
    'Content-Security-Policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox",
  }
}

export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  files: FileStore,
  file: StoredFile,
): void {
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? []
  // `bytes=-3` asks for the last three bytes.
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
  // A video player that seeks closes the connection, so an error here is ignored.
  pipeline(files.stream(file.path, start, end), response, () => {})
}
