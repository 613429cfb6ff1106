import type { Media, MediaVariant } from '../../shared/media/media.ts'
import { mergeRecord, workspaceOf } from '../documents/records.ts'
import type { FileStore, StoredFile } from '../files/store.ts'
import type { Services } from '../services.ts'
import { preparePicture } from './preparePicture.ts'
import { readVideoFacts } from './videoFacts.ts'

/** Where whoever has the address may download the file. It works at any port that the services run on. */
export const downloadPath = ({ path, downloadToken }: StoredFile): string =>
  `/v0/b/brindlemark-local/o/${encodeURIComponent(path)}?alt=media&token=${downloadToken}`

/** What was uploaded for a record. A client wrote its path there, so it counts only in the record's own folder. */
export function originalOf(
  files: FileStore,
  recordPath: string,
  { storagePath }: Pick<Media, 'storagePath'>,
): StoredFile | undefined {
  const path = String(storagePath)
  return path.startsWith(`${recordPath}/`) ? files.get(path) : undefined
}

/** Makes an uploaded file ready for use, and counts its size for the workspace the first time. */
export async function prepareMedia(services: Services, mediaPath: string): Promise<void> {
  const { records, files, clock } = services
  const media = records.get<Media>(mediaPath)
  const original = media && originalOf(files, mediaPath, media)
  if (!original) return
  const facts = await factsOf(services, media, mediaPath, original)
  // Deleted while it was being prepared.
  const current = records.get<Media>(mediaPath)
  if (!current) {
    files.removeTree(mediaPath)
    return
  }
  const workspacePath = workspaceOf(mediaPath)
  const isNew = current.status !== 'ready' && current.status !== 'failed'
  records.commit([
    mergeRecord(mediaPath, { ...facts, updatedAt: new Date(clock.now()) }),
    ...(isNew ? [storageWrite(services, workspacePath, original.size)] : []),
  ])
}

/** The workspace's total, with so many bytes more or less. */
export function storageWrite({ records }: Services, workspacePath: string, change: number) {
  const { storageBytes = 0 } = records.get<{ storageBytes?: number }>(workspacePath) ?? {}
  return mergeRecord(workspacePath, { storageBytes: Math.max(0, storageBytes + change) })
}

async function factsOf({ files }: Services, media: Media, mediaPath: string, original: StoredFile) {
  if (media.kind === 'video') {
    const read = (start: number, length: number) => readRange(files, original, start, length)
    const urls = { full: downloadPath(original) }
    return { ...(await readVideoFacts(read)), urls, status: 'ready', error: null }
  }
  try {
    const { variants, ...size } = await preparePicture(files.read(original.path))
    const stored = Object.entries(variants).map(([name, { bytes, contentType }]) => {
      const extension = contentType === 'image/png' ? 'png' : 'jpg'
      return [
        name as MediaVariant,
        files.write(`${mediaPath}/${name}.${extension}`, bytes, contentType),
      ] as const
    })
    return {
      ...size,
      variants: Object.fromEntries(stored.map(([name, { path }]) => [name, path])),
      urls: Object.fromEntries(stored.map(([name, file]) => [name, downloadPath(file)])),
      alphaChecked: true,
      status: 'ready',
      error: null,
    }
  } catch {
    const error = 'This picture cannot be read. Save it as JPEG or PNG, and upload it again.'
    return { status: 'failed', error }
  }
}

async function readRange(files: FileStore, { path, size }: StoredFile, start: number, length: number) {
  if (start >= size) return Buffer.alloc(0)
  const chunks = await files.stream(path, start, Math.min(size, start + length) - 1).toArray()
  return Buffer.concat(chunks)
}
