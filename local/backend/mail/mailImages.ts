/*
 * Gives a picture from the media library a small copy that an e-mail can show, and returns the
 * absolute address of that copy. Role and picture are checked both before and after the copying,
 * because it is awaited and the records can change meanwhile. Refusals are in the main language of
 * the workspace, not in that of the caller.
 */
import type { MailOperations } from '../../../shared/mail/operations.ts'
import { mainLanguageOf } from '../../language.ts'
import { downloadPath } from '../../media/prepareMedia.ts'
import { createSmallCopy, findSmallCopy } from '../../media/smallCopy.ts'
import { TaskError } from '../../workers/taskError.ts'
import { type Call, type OperationsOf, refuse, requireEditor } from '../call.ts'

const REFUSALS = {
  en: {
    missing: 'This picture is no longer in the library. Choose another one.',
    video: 'An email cannot show videos. Choose a picture instead.',
    uploading: 'This picture is still being uploaded. Wait until it is in the library, and try again.',
    unreadable: 'This picture cannot be read. Choose another one.',
  },
  sv: {
    missing: 'Bilden finns inte längre i biblioteket. Välj en annan.',
    video: 'Ett mejl kan inte visa videor. Välj en bild i stället.',
    uploading: 'Bilden laddas fortfarande upp. Vänta tills den finns i biblioteket och försök igen.',
    unreadable: 'Bilden går inte att läsa. Välj en annan.',
  },
}

export const mailImages = {
  async ensureMailImage(call) {
    const { workspace } = requireEditor(call)
    const { mediaId } = call.argument
    const texts = REFUSALS[mainLanguageOf(call.records, workspace)]
    requirePicture(call, workspace, mediaId)
    // Only a `TaskError` is put down to the picture. Other errors go on to the caller, so that a
    // fault elsewhere isn't reported as an unreadable picture.
    await createSmallCopy(call, workspace, mediaId).catch((error) => {
      if (error instanceof TaskError) refuse(texts.unreadable)
      throw error
    })
    // Check again: meanwhile the picture may have been deleted, or the caller may have lost the role.
    requireEditor(call)
    requirePicture(call, workspace, mediaId)
    const copy = findSmallCopy(call, workspace, mediaId) ?? refuse(texts.unreadable)
    return { src: call.origin + downloadPath(copy) }
  },
} satisfies Partial<OperationsOf<MailOperations>>

/**
 * The order decides which reason people see: a video is refused as a video whatever its status,
 * and `failed` comes before the last test, which takes every status other than `ready` for an
 * upload under way.
 */
function requirePicture({ records }: Call, workspace: string, mediaId: string): void {
  const texts = REFUSALS[mainLanguageOf(records, workspace)]
  const media = records.readIn(workspace, 'media', mediaId)
  if (!media) refuse(texts.missing)
  if (media.kind !== 'image') refuse(texts.video)
  if (media.status === 'failed') refuse(texts.unreadable)
  if (media.status !== 'ready') refuse(texts.uploading)
}
