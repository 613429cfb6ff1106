import { recordPath } from '../../shared/recordPath.ts'
import { bytesNameOf, type StoredFile } from '../files/store.ts'
import type { Services } from '../services.ts'
import type { PreparedFile } from '../workers/preparePicture.ts'
import { findOriginal } from './prepareMedia.ts'

/**
 * The copy is not in the picture's own folder, since sent e-mails need it even after the picture was deleted from the
 * library.
 */
const smallCopyPathOf = (workspace: string, mediaId: string, original: StoredFile): string =>
  `${workspace}/mailImages/${mediaId}/${bytesNameOf(original)}`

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

/** If the picture is replaced meanwhile, the new one is copied. */
export async function createSmallCopy(services: Services, workspace: string, mediaId: string): Promise<void> {
  const { files, workerPool } = services
  const original = findReadyOriginal(services, workspace, mediaId)
  if (!original || files.get(smallCopyPathOf(workspace, mediaId, original))) return
  const key = bytesNameOf(original)
  const copying =
    runningCopies.get(key) ?? workerPool.run(workspace, 'prepareMailPicture', files.sourceOf(original.path))
  runningCopies.set(key, copying)
  const { bytes, contentType } = await copying.finally(() => runningCopies.delete(key))
  const current = findReadyOriginal(services, workspace, mediaId)
  if (!current) return
  if (bytesNameOf(current) !== key) return createSmallCopy(services, workspace, mediaId)
  const path = smallCopyPathOf(workspace, mediaId, current)
  if (!files.get(path)) files.write(path, bytes, contentType)
}
