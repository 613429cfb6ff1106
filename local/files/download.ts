import type { IncomingMessage, ServerResponse } from 'node:http'
import { pipeline } from 'node:stream'
import type { FileStore, StoredFile } from './store.ts'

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
    'Content-Type': file.contentType,
    'Content-Length': end - start + 1,
    'Accept-Ranges': 'bytes',
    // Uploaded pages must never run as the product's own.
    'Content-Security-Policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox",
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
