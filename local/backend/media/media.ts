import type { Media } from '../../../shared/media/media.ts'
import type { Job } from '../../background.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { StoredFile } from '../../files/store.ts'
import { originalOf, prepareMedia, storageWrite } from '../../media/prepareMedia.ts'
import { changePost, postsIn } from '../../publishing/postRecord.ts'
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
    const mediaId = idOf(call, 'mediaId')
    const path = `${workspace}/media/${mediaId}`
    const stored = call.records.get<Media>(path)
    if (!stored) return
    const isCounted = stored.status === 'ready' || stored.status === 'failed'
    const bytes = isCounted ? (originalOf(call.files, path, stored)?.size ?? 0) : 0
    call.records.commit([
      { path, delete: true },
      storageWrite(call, workspace, -bytes),
      ...detachWrites(call, workspace, mediaId),
    ])
    call.files.removeTree(path)
  },
}

/** Takes a file out of every post that uses it. */
function detachWrites({ records, clock }: Services, workspace: string, mediaId: string): Write[] {
  const without = ({ mediaIds }: { mediaIds?: string[] | null }) =>
    mediaIds?.includes(mediaId) ? { mediaIds: mediaIds.filter((id) => id !== mediaId) } : {}
  return postsIn(records, workspace).flatMap((post) => {
    const targets = Object.entries(post.targets ?? {}).map(([id, target]) => [
      id,
      { ...target, ...without(target) },
    ])
    const write = changePost(`${workspace}/posts/${post.id}`, post, {
      ...without(post),
      targets: Object.fromEntries(targets),
    })
    if (!write.mask?.length) return []
    // The start of a run stands in this field while it goes on.
    const stamp = post.status === 'publishing' ? {} : { updatedAt: new Date(clock.now()) }
    return [write, mergeRecord(write.path, stamp)]
  })
}

const ORIGINAL = /^(workspaces\/[^/]+\/media\/[^/]+)\/original\.[^/]+$/

/** Prepares each upload once all of it has come in. */
export function mediaJob(services: Services): Job {
  const { records } = services
  const mediaPathOf = (file: Partial<StoredFile> | undefined) => ORIGINAL.exec(file?.path ?? '')?.[1]
  return {
    path: /^localFiles\//,
    oneByOne: true,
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
