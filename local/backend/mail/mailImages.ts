import type { Media } from '../../../shared/media/media.ts'
import { bytesNameOf } from '../../files/store.ts'
import { languageOf } from '../../language.ts'
import { downloadPath, originalOf } from '../../media/prepareMedia.ts'
import type { Services } from '../../services.ts'
import type { PreparedFile } from '../../workshop/preparePicture.ts'
import { TaskError } from '../../workshop/taskError.ts'
import { editorOf, idOf, type Operations, refuse } from '../call.ts'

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

/** By the name of the original's bytes. */
const running = new Map<string, Promise<PreparedFile>>()

export const mailImages: Operations = {
  async ensureMailImage(call) {
    const { workspace } = editorOf(call)
    const src = await mailImage(call, workspace, idOf(call, 'mediaId'), () => void editorOf(call))
    return { src }
  },
}

/** The address of the copy that e-mails show. `check` looks once more whether it is still wanted. */
async function mailImage(
  services: Services,
  workspace: string,
  mediaId: string,
  check: () => void,
): Promise<string> {
  const { files, workshop, origin } = services
  const { copyPath, original, texts } = pictureFor(services, workspace, mediaId)
  let copy = files.get(copyPath)
  if (!copy) {
    const key = bytesNameOf(original)
    const source = files.sourceOf(original.path)
    const work = running.get(key) ?? workshop.do(workspace, 'prepareMailPicture', source)
    running.set(key, work)
    const prepared = await work
      .finally(() => running.delete(key))
      .catch((error) => {
        if (error instanceof TaskError) refuse(texts.unreadable)
        throw error
      })
    // The picture may be deleted by now, or whoever asked be no editor any more.
    check()
    pictureFor(services, workspace, mediaId)
    copy = files.get(copyPath) ?? files.write(copyPath, prepared.bytes, prepared.contentType)
  }
  return origin + downloadPath(copy)
}

/**
 * A picture that is wanted in an e-mail. Its copy does not lie in the picture's own folder: e-mails that are out show
 * it for as long as there is the workspace.
 */
function pictureFor({ records, files }: Services, workspace: string, mediaId: string) {
  const texts = REFUSALS[languageOf(records, workspace)]
  const path = `${workspace}/media/${mediaId}`
  const media = records.get<Media>(path)
  if (!media) refuse(texts.missing)
  if (media.kind !== 'image') refuse(texts.video)
  if (media.status === 'failed') refuse(texts.unreadable)
  if (media.status !== 'ready') refuse(texts.uploading)
  const original = originalOf(files, path, media) ?? refuse(texts.unreadable)
  const copyPath = `${workspace}/mailImages/${mediaId}/${bytesNameOf(original)}`
  return { original, texts, copyPath }
}
