/*
 * Turns requests of the storage protocol into calls to the file store, choosing by method and
 * query. Permission depends on the path, the intent and `caller`, which the helpers inside the
 * handler share. A large upload takes several requests: the first registers it and answers with an
 * address, and later ones append parts there until one finalizes it. Those later requests take
 * their path and caller from the pending upload instead of the URL and the sign-in.
 */
import type { Caller } from '../caller.ts'
import type { DocumentStore } from '../documents/store.ts'
import { type Handler, readBody, readJson, sendJson } from '../http.ts'
import { StatusError } from '../status.ts'
import { sendFile } from './download.ts'
import { toFilesOrigin } from './filesOrigin.ts'
import { metadataOf, normalizeContentType, type SentMetadata } from './metadata.ts'
import { parseMultipart } from './multipart.ts'
import { mayUseFile } from './rules.ts'
import type { FileStore, StoredFile, Upload } from './store.ts'

/** The client library uploads a large file in parts of up to this size. */
const MAX_PART_BYTES = 16 * 1024 * 1024

/** For files that are uploaded in a single request, such as fonts of up to 5 MB. */
const MAX_SINGLE_REQUEST_BYTES = 6 * 1024 * 1024

interface FileServices {
  files: FileStore
  documents: DocumentStore
  callerOf: (authorization: string | undefined) => Caller | undefined
}

/**
 * The second group is still encoded: `/v0/b/b1/o/a%2Fb` gives `b1` and `a%2Fb`, while `/v0/b/b1/o`
 * leaves it undefined.
 */
export const FILES_PATH = /^\/v0\/b\/([^/]+)\/o(?:\/(.+))?$/

/** Serves the file storage, with the protocol of the client library of Firebase Storage. */
export function filesHandler({ files, documents, callerOf }: FileServices): Handler {
  return async (request, response, url) => {
    const [, bucket = '', name = ''] = FILES_PATH.exec(url.pathname) ?? []
    const path = decodeURIComponent(name) || (url.searchParams.get('name') ?? '')

    // The sign-in is checked before the body is read, since it may expire while the body arrives.
    let caller = callerOf(request.headers.authorization)

    // Reads `caller` at the time of the call, so the checks that follow its replacement in
    // `upload` use the new one.
    const isAllowed = (intent: 'read' | 'write', target: string) =>
      mayUseFile(intent, caller, target, documents)
    const requirePermission = (intent: 'read' | 'write', target = path) => {
      if (!isAllowed(intent, target)) throw new StatusError('PERMISSION_DENIED', 'Permission denied.')
    }
    /** Checks the permission again after reading, since the file's record may have changed meanwhile. */
    const readPermittedBody = async (maxBytes: number, target = path): Promise<Buffer> => {
      requirePermission('write', target)
      const body = await readBody(request, maxBytes)
      requirePermission('write', target)
      return body
    }
    // The download token is included only for callers who may read the file. An import's CSV can
    // be written but matches no read pattern, so its metadata comes without one.
    const sendMetadata = (file: StoredFile) =>
      sendJson(response, metadataOf(file, bucket, isAllowed('read', file.path)))
    const requireFile = (): StoredFile => {
      const file = files.get(path)
      if (file) return file
      throw new StatusError('NOT_FOUND', 'Not Found.')
    }

    if (request.method === 'POST') {
      await upload()
    } else if (request.method === 'PATCH') {
      requirePermission('write')
      const newMetadata = (await readJson(request)) as SentMetadata
      // Undefined keeps the stored type, whereas null is normalized to `application/octet-stream`.
      const contentType =
        newMetadata.contentType === undefined ? undefined : normalizeContentType(newMetadata)
      sendMetadata(files.updateMetadata(requireFile(), { contentType, customMetadata: newMetadata.metadata }))
    } else if (request.method === 'DELETE') {
      requirePermission('write')
      files.remove(requireFile().path)
      response.writeHead(204).end()
    } else if (request.method !== 'GET') {
      throw new StatusError('UNIMPLEMENTED', `The local storage has no ${request.method}.`)
    } else if (!path) {
      const folder = url.searchParams.get('prefix') ?? ''
      // The patterns match whole file paths, so a made-up name completes the folder:
      // `workspaces/w1/media/m1/` passes the pattern as `workspaces/w1/media/m1/any file`. An
      // empty prefix matches no pattern and is refused.
      requirePermission('read', `${folder}any file`)
      sendJson(response, { items: files.list(folder).map((one) => ({ name: one, bucket })) })
    } else if (url.searchParams.get('alt') === 'media') {
      const token = url.searchParams.get('token')
      // With the token of the file's download URL, no permission is needed.
      if (!token || token !== files.get(path)?.downloadToken) requirePermission('read')
      // The file is required only after the permission check, so callers without permission get
      // the same answer whether or not it exists.
      sendFile(request, response, files, requireFile())
    } else {
      requirePermission('read')
      sendMetadata(requireFile())
    }

    async function upload(): Promise<void> {
      const uploadId = url.searchParams.get('upload_id')
      if (uploadId) {
        // This lookup first drops uploads that were started more than a day ago, even if parts
        // still arrive.
        const pendingUpload = files.findUpload(uploadId)
        if (!pendingUpload) throw new StatusError('NOT_FOUND', 'This upload is not known any more.')
        // Only the uploader knows this URL, so the upload may continue after their sign-in has expired.
        caller = pendingUpload.caller
        await continueUpload(pendingUpload)
        return
      }
      if (request.headers['x-goog-upload-protocol'] === 'multipart') {
        const body = await readPermittedBody(MAX_SINGLE_REQUEST_BYTES)
        const { metadata, content } = parseMultipart(request.headers['content-type'] ?? '', body)
        sendMetadata(files.write(path, content, normalizeContentType(metadata), metadata.metadata))
        return
      }
      requirePermission('write')
      const metadata = (await readJson(request)) as SentMetadata
      // The caller is kept with the upload for the checks of its later parts.
      const { id } = files.startUpload(path, normalizeContentType(metadata), metadata.metadata, caller)
      const address = `${toFilesOrigin(url.origin)}/v0/b/${bucket}/o?upload_id=${id}`
      response.writeHead(200, { 'X-Goog-Upload-Status': 'active', 'X-Goog-Upload-URL': address }).end()
    }

    async function continueUpload(pendingUpload: Upload): Promise<void> {
      // `upload, finalize` does both steps in one request. Without either command, the answer just
      // reports how much has arrived.
      const commands = String(request.headers['x-goog-upload-command']).split(', ')
      const body = await readPermittedBody(MAX_PART_BYTES, pendingUpload.path)
      const offset = Number(request.headers['x-goog-upload-offset'])
      // With 100 bytes stored, a part of 50 bytes at offset 80 adds its last 30, but one at offset
      // 120 is refused because of the gap.
      if (commands.includes('upload') && !files.append(pendingUpload, offset, body)) {
        throw new StatusError('FAILED_PRECONDITION', 'The upload goes on at an earlier place.')
      }
      // Finishing again returns the same file, so a client that missed the answer can repeat the
      // request.
      const storedFile = commands.includes('finalize') ? files.finish(pendingUpload) : pendingUpload.file
      // These headers must be set before `sendMetadata` or `end` sends the response.
      response.setHeader('X-Goog-Upload-Size-Received', String(files.receivedBytes(pendingUpload)))
      response.setHeader('X-Goog-Upload-Status', storedFile ? 'final' : 'active')
      if (storedFile) sendMetadata(storedFile)
      else response.end()
    }
  }
}
