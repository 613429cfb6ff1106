import type { StoredFile } from './store.ts'

/** What a client says of a file. */
export interface SentMetadata {
  contentType?: string | null
  metadata?: Record<string, string>
}

/** A type that no header can carry would make the file impossible to download. */
export const contentTypeOf = ({ contentType }: SentMetadata): string =>
  typeof contentType === 'string' && /^[\x20-\x7e]+$/.test(contentType)
    ? contentType
    : 'application/octet-stream'

/** A file as the client library reads it. */
export function metadataOf(file: StoredFile, bucket: string, mayRead: boolean): unknown {
  return {
    name: file.path,
    bucket,
    generation: String(file.createdAt.getTime()),
    metageneration: String(file.metadataVersion),
    contentType: file.contentType,
    size: String(file.size),
    // It opens the file for everybody who has it.
    downloadTokens: mayRead ? file.downloadToken : undefined,
    metadata: file.customMetadata,
    timeCreated: file.createdAt.toISOString(),
    updated: file.updatedAt.toISOString(),
  }
}
