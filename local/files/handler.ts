import { createReadStream } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Caller } from '../caller.ts'
import type { DocumentStore } from '../documents/store.ts'
import { type Handler, readBody, readJson, sendJson } from '../http.ts'
import { StatusError } from '../status.ts'
import { parseMultipart } from './multipart.ts'
import { mayUseFile } from './rules.ts'
import type { FileStore, StoredFile, Upload } from './store.ts'

interface FileServices {
  files: FileStore
  documents: DocumentStore
  callerOf: (authorization: string | undefined) => Caller | undefined
}

export const FILES_PATH = /^\/v0\/b\/([^/]+)\/o(?:\/(.+))?$/

/** The file storage as its official client library speaks to it. */
export function filesHandler({ files, documents, callerOf }: FileServices): Handler {
  return async (request, response, url) => {
    const [, bucket = '', name = ''] = FILES_PATH.exec(url.pathname) ?? []
    const path = decodeURIComponent(name) || (url.searchParams.get('name') ?? '')
    const file = files.get(path)

    const allow = (intent: 'read' | 'write', target = path) => {
      const caller = callerOf(request.headers.authorization)
      if (!mayUseFile(intent, caller, target, documents)) {
        throw new StatusError('PERMISSION_DENIED', 'Permission denied.')
      }
    }
    const existing = (): StoredFile => {
      if (file) return file
      throw new StatusError('NOT_FOUND', 'Not Found.')
    }

    if (request.method === 'POST') {
      await upload()
    } else if (request.method === 'DELETE') {
      allow('write')
      files.remove(existing().path)
      response.writeHead(204).end()
    } else if (request.method !== 'GET') {
      throw new StatusError('UNIMPLEMENTED', `The local storage has no ${request.method}.`)
    } else if (url.searchParams.get('alt') === 'media') {
      if (!file || url.searchParams.get('token') !== file.downloadToken) allow('read')
      sendFile(request, response, existing(), files.locate(path))
    } else {
      allow('read')
      sendJson(response, metadataOf(existing(), bucket))
    }

    async function upload(): Promise<void> {
      const uploadId = url.searchParams.get('upload_id')
      if (uploadId) {
        const known = files.uploadOf(uploadId)
        if (!known) throw new StatusError('NOT_FOUND', 'This upload is not known any more.')
        allow('write', known.path)
        await continueUpload(known)
        return
      }
      allow('write')
      if (request.headers['x-goog-upload-protocol'] === 'multipart') {
        const { metadata, content } = parseMultipart(
          request.headers['content-type'] ?? '',
          await readBody(request),
        )
        const whole = files.begin(path, contentTypeOf(metadata), metadata.metadata)
        files.append(whole, content)
        sendJson(response, metadataOf(files.finish(whole), bucket))
        return
      }
      const metadata = (await readJson(request)) as FileMetadata
      const { id } = files.begin(path, contentTypeOf(metadata), metadata.metadata)
      response.setHeader('X-Goog-Upload-Status', 'active')
      response.setHeader('X-Goog-Upload-URL', `${url.origin}/v0/b/${bucket}/o?upload_id=${id}`)
      response.end()
    }

    async function continueUpload(known: Upload): Promise<void> {
      const commands = String(request.headers['x-goog-upload-command']).split(', ')
      if (commands.includes('upload')) {
        const offset = Number(request.headers['x-goog-upload-offset'])
        if (offset !== files.received(known)) {
          throw new StatusError('FAILED_PRECONDITION', 'The upload goes on at another place.')
        }
        files.append(known, await readBody(request))
      }
      response.setHeader('X-Goog-Upload-Size-Received', String(files.received(known)))
      const isLast = commands.includes('finalize')
      response.setHeader('X-Goog-Upload-Status', isLast ? 'final' : 'active')
      if (isLast) sendJson(response, metadataOf(files.finish(known), bucket))
      else response.end()
    }
  }
}

interface FileMetadata {
  contentType?: string
  metadata?: Record<string, string>
}

const contentTypeOf = ({ contentType }: FileMetadata) => contentType || 'application/octet-stream'

function metadataOf(file: StoredFile, bucket: string): unknown {
  const { path, contentType, size, downloadToken, customMetadata, createdAt, updatedAt } = file
  return {
    name: path,
    bucket,
    generation: String(updatedAt.getTime()),
    metageneration: '1',
    contentType,
    size: String(size),
    downloadTokens: downloadToken,
    metadata: customMetadata,
    timeCreated: createdAt.toISOString(),
    updated: updatedAt.toISOString(),
  }
}

/** Videos are played from here, so a part of the file can be asked for. */
function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: StoredFile,
  location: string,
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
  if (file.size === 0) response.end()
  else createReadStream(location, { start, end }).pipe(response)
}
