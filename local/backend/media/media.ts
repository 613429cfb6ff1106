/*
 * Keeps the media library in step with its files. The operations complete pictures that lack URLs
 * and delete media along with their file, storage and use as logo. Two jobs cover uploads:
 * mediaJob processes a file once it is complete, and lostUploadJob marks an upload as failed when
 * no data has come for a while. They meet in `hasNoFile`, which lostUploadJob sets and which lets
 * mediaJob still process a file that arrives late.
 */
import type { MediaOperations } from '../../../shared/media/operations.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { brandPath } from '../../brandRecord.ts'
import { patchRecord, pathPatternOf, type Records, workspaceOf } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { StoredFile } from '../../files/store.ts'
import { mainLanguageOf } from '../../language.ts'
import { buildStorageWrite, findOriginal, prepareMedia } from '../../media/prepareMedia.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { type OperationsOf, requireEditor, requireMember } from '../call.ts'

export const media = {
  async ensureMediaUrls(call) {
    const { workspace } = requireMember(call)
    const libraryPath = collectionPath(workspace, 'media')
    // The filter sees the fields in their encoded form, hence `stringValue` and `mapValue`. A
    // ready image is incomplete if it lacks either its URLs or the check for alpha.
    const incomplete = call.records.ids(
      libraryPath,
      (_, { kind, status, urls, alphaChecked }) =>
        kind?.stringValue === 'image' &&
        status?.stringValue === 'ready' &&
        !(urls?.mapValue && alphaChecked?.booleanValue),
    )
    for (const id of incomplete) await prepareMedia(call, `${libraryPath}/${id}`)
  },

  deleteMedia(call) {
    const { workspace } = requireEditor(call)
    const { mediaId } = call.argument
    const path = recordPath(workspace, 'media', mediaId)
    const stored = call.records.read('media', path)
    // Deleting something twice is no error, and the second call doesn't reduce the storage again.
    if (!stored) return
    // A file counts towards the workspace's storage once it has been processed, even if that failed.
    const isInStorageUsed = stored.status === 'ready' || stored.status === 'failed'
    // A ready file of 2,000,000 bytes lowers the storage by that much. One that is still uploading
    // was never added, so it lowers it by 0.
    const bytes = isInStorageUsed ? (findOriginal(call.files, path, stored)?.size ?? 0) : 0
    // Posts keep the id of the deleted file, so that they can show that a picture is missing.
    call.files.removeTree(
      path,
      { path, delete: true },
      buildStorageWrite(call, workspace, -bytes),
      ...buildLogoRemoval(call.records, workspace, mediaId),
    )
  },
} satisfies Partial<OperationsOf<MediaOperations>>

/**
 * Clears the logo together with its background, but only if the brand uses this very picture.
 * Otherwise there is nothing to write.
 */
function buildLogoRemoval(records: Records, workspace: string, mediaId: string): Write[] {
  const path = brandPath(workspace)
  if (records.readOrEmpty('brand', path).kit?.logoMediaId !== mediaId) return []
  return [
    patchRecord(
      path,
      ['logoMediaId', 'logoBg'].map((name) => ({ path: ['kit', name], value: null })),
    ),
  ]
}

const LOST_UPLOAD_TEXTS = {
  en: 'This upload did not get through. Delete it, and upload the file again.',
  sv: 'Uppladdningen kom aldrig fram. Ta bort den och ladda upp filen igen.',
}

/** An upload is lost if no data arrives for this long. */
const UPLOAD_TIMEOUT_MS = 900_000

export function lostUploadJob({ records, files, clock }: Services): Job {
  return {
    path: pathPatternOf('media'),
    dueAt({ status, createdAt, updatedAt }) {
      // Data that arrived at 12:00 makes the check due at 12:15. A record without either time is
      // never due.
      const lastDataAt = timestampMs(updatedAt) || timestampMs(createdAt)
      return status === 'uploading' && lastDataAt ? lastDataAt + UPLOAD_TIMEOUT_MS : undefined
    },
    async run(path) {
      const media = records.read('media', path)
      // The record may have changed since the job was planned. If the file is there, the upload
      // has arrived and is left to mediaJob.
      if (media?.status !== 'uploading' || findOriginal(files, path, media)) return
      const lastDataAt = files.lastReceivedAt(media.storagePath ?? '')
      // Say the upload began at 12:00 and the latest data came at 12:10. The check at 12:15 finds
      // 5 minutes of silence, stores 12:10, and so becomes due again at 12:25.
      if (clock.now() - lastDataAt < UPLOAD_TIMEOUT_MS) {
        // Postpones the next check.
        records.merge(path, { updatedAt: new Date(lastDataAt) })
        return
      }
      const error = LOST_UPLOAD_TEXTS[mainLanguageOf(records, workspaceOf(path))]
      records.merge(path, { status: 'failed', error, hasNoFile: true, updatedAt: new Date(clock.now()) })
    },
  }
}

/**
 * The first group is the path of the media record: "workspaces/w1/media/photo/original.png" gives
 * "workspaces/w1/media/photo". Fonts and other files don't match.
 */
const ORIGINAL_PATH = /^(workspaces\/[^/]+\/media\/[^/]+)\/original\.[^/]+$/

/** Processes uploaded media as soon as the file is complete, even if `lostUploadJob` has already given it up. */
export function mediaJob(services: Services): Job {
  const { records } = services
  const mediaPathOf = (file: Partial<StoredFile> | undefined) => ORIGINAL_PATH.exec(file?.path ?? '')?.[1]
  return {
    path: /^localFiles\//,
    dueAt(file) {
      const mediaPath = mediaPathOf(file)
      const media = mediaPath && records.read('media', mediaPath)
      // 0 is a time long past, so the job is due at once. Media in other states are left alone,
      // which keeps finished files from being processed again.
      return media && (media.status === 'uploading' || media.hasNoFile) ? 0 : undefined
    },
    async run(file) {
      // Reads the file's record anew. If it has been removed meanwhile, no path matches and
      // nothing happens.
      const mediaPath = mediaPathOf(records.get(file))
      if (mediaPath) await prepareMedia(services, mediaPath)
    },
  }
}
