import { recordPath } from '../../shared/recordPath.ts'
import type { StoredFile } from '../files/store.ts'
import type { Services } from '../services.ts'
import type { PreparedFile } from '../workers/preparePicture.ts'
import { findOriginal } from './prepareMedia.ts'

/**
 * The smaller version of a picture for e-mails and published pages. It is stored outside the picture's own folder,
 * because sent e-mails still need it after the picture was deleted from the library.
 */
const smallCopyPathOf = (workspace: string, mediaId: string, original: StoredFile): string =>
  `${workspace}/mailImages/${mediaId}/${original.bytesName}`

function findReadyOriginal(
  { records, files }: Services,
  workspace: string,
  mediaId: string,
): StoredFile | undefined {
  const path = recordPath(workspace, 'media', mediaId)
  const media = records.read('media', path)
  return media?.kind === 'image' && media.status === 'ready' ? findOriginal(files, path, media) : undefined
}

export function findSmallCopy(
  services: Services,
  workspace: string,
  mediaId: string,
): StoredFile | undefined {
  const original = findReadyOriginal(services, workspace, mediaId)
  return original && services.files.get(smallCopyPathOf(workspace, mediaId, original))
}

const runningCopies = new Map<string, Promise<PreparedFile>>()

/** If the picture is replaced while this runs, the new picture is copied. */
export async function createSmallCopy(services: Services, workspace: string, mediaId: string): Promise<void> {
  const { files, taskWorker } = services
  const original = findReadyOriginal(services, workspace, mediaId)
  if (!original || files.get(smallCopyPathOf(workspace, mediaId, original))) return
  const key = original.bytesName
  const copying =
    runningCopies.get(key) ?? taskWorker.run('prepareMailPicture', files.sourceOf(original.path))
  runningCopies.set(key, copying)
  const { bytes, contentType } = await copying.finally(() => runningCopies.delete(key))
  const current = findReadyOriginal(services, workspace, mediaId)
  if (!current) return
  if (current.bytesName !== key) return createSmallCopy(services, workspace, mediaId)
  const path = smallCopyPathOf(workspace, mediaId, current)
  if (!files.get(path)) files.write(path, bytes, contentType)
}
