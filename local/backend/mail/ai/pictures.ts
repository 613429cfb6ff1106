import type { Media } from '../../../../shared/media/media.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import type { RecordServices } from '../../../services.ts'

/** Undefined also for videos and unfinished uploads, which an e-mail can't show. */
export function findPicture({ records }: RecordServices, workspace: string, id: string): Media | undefined {
  const media = records.readIn(workspace, 'media', id)
  return media && media.kind === 'image' && media.status === 'ready' ? media : undefined
}

export const findPostPicture = (
  services: RecordServices,
  workspace: string,
  post: Post,
): Media | undefined => {
  for (const id of post.mediaIds ?? []) {
    const picture = findPicture(services, workspace, id)
    if (picture) return picture
  }
  return undefined
}

/** Includes posts that were published on only some of their channels. The newest come first. */
export const listRecentPosts = (services: RecordServices, workspace: string): Post[] =>
  services.records
    .newestIn(workspace, 'posts', (_, { status }) =>
      ['published', 'partial'].includes(status?.stringValue ?? ''),
    )
    .sort((a, b) => timestampMs(b.scheduledAt) - timestampMs(a.scheduledAt))

/** `src` is empty until the editor requests the picture's URL. */
export const toImageFields = ({ id, width = 0, height = 0, altText = '' }: Media, defaultAlt = '') => ({
  mediaId: id,
  src: '',
  w: width,
  h: height,
  alt: altText || truncateAtWord(defaultAlt, 100),
})
