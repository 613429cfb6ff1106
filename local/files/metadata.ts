import type { StoredFile } from './store.ts'

export interface SentMetadata {
  contentType?: string | null
  metadata?: Record<string, string>
}

export const normalizeContentType = ({ contentType }: SentMetadata): string =>
  typeof contentType === 'string' && /^[\x20-\x7e]+$/.test(contentType)
    ? contentType
    : 'application/octet-stream'

/** The result has the format that the client library of Firebase Storage expects. */
export function metadataOf(file: StoredFile, bucket: string, mayRead: boolean): unknown {
  return {
    name: file.path,
    bucket,
    generation: String(file.createdAt.getTime()),
    metageneration: String(file.metadataVersion),
    contentType: file.contentType,
    size: String(file.size),
    // Anybody with this token can download the file.
    downloadTokens: mayRead ? file.downloadToken : undefined,
    metadata: file.customMetadata,
    timeCreated: file.createdAt.toISOString(),
    updated: file.updatedAt.toISOString(),
  }
}
