import type { Media } from '../../../shared/media/media.ts'
import type { Job } from '../../background.ts'
import type { StoredFile } from '../../files/store.ts'
import { originalOf, prepareMedia, storageWrite } from '../../media/prepareMedia.ts'
import type { Services } from '../../services.ts'
import { anyMemberOf, editorOf, idOf, type Operations } from '../call.ts'

export const media: Operations = {
  async ensureMediaUrls(call) {
    const { workspace } = anyMemberOf(call)
    const all = `${workspace}/media`
    const incomplete = call.records
      .list<Media>(all)
      .filter((one) => one.kind === 'image' && one.status === 'ready' && !(one.urls && one.alphaChecked))
    for (const { id } of incomplete) await prepareMedia(call, `${all}/${id}`)
  },

  deleteMedia(call) {
    const { workspace } = editorOf(call)
    const path = `${workspace}/media/${idOf(call, 'mediaId')}`
    const stored = call.records.get<Media>(path)
    if (!stored) return
    const isCounted = stored.status === 'ready' || stored.status === 'failed'
    const bytes = isCounted ? (originalOf(call.files, path, stored)?.size ?? 0) : 0
    // Posts go on naming it, so that they can say what they lack.
    call.files.removeTree(path, { path, delete: true }, storageWrite(call, workspace, -bytes))
  },
}

const ORIGINAL = /^(workspaces\/[^/]+\/media\/[^/]+)\/original\.[^/]+$/

/** Prepares each upload once all of it has come in. */
export function mediaJob(services: Services): Job {
  const { records } = services
  const mediaPathOf = (file: Partial<StoredFile> | undefined) => ORIGINAL.exec(file?.path ?? '')?.[1]
  return {
    path: /^localFiles\//,
    dueAt(file) {
      const mediaPath = mediaPathOf(file)
      return mediaPath && records.get<Media>(mediaPath)?.status === 'uploading' ? 0 : undefined
    },
    async run(file) {
      const mediaPath = mediaPathOf(records.get(file))
      if (mediaPath) await prepareMedia(services, mediaPath)
    },
  }
}
