import type { Media } from '../../../../shared/media/media.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { truncate } from '../../../../shared/truncate.ts'
import type { RecordServices } from '../../../services.ts'
import { isAbout } from './isAbout.ts'

export function listUnusedPictures({ records }: RecordServices, workspace: string, posts: Post[]): Media[] {
  const usedIds = new Set(posts.flatMap(({ mediaIds = [] }) => mediaIds))
  return records
    .newestIn(workspace, 'media')
    .filter(({ id, kind, status }) => kind === 'image' && status === 'ready' && !usedIds.has(id))
    .sort((a, b) => timestampMs(b.createdAt) - timestampMs(a.createdAt))
}

const MAX_LENGTH = 5000

/**
 * Finds a picture whose name, description or tags suit `about`, and removes it from `pictures`. Returns its id in a
 * list, or an empty list.
 */
export function removeMatchingPicture(about: string, pictures: Media[]): string[] {
  const index = pictures.findIndex(({ name, originalName, altText, tags = [] }) =>
    isAbout(about, truncate([name, altText, ...tags, originalName].join(' '), MAX_LENGTH)),
  )
  return index < 0 ? [] : pictures.splice(index, 1).map(({ id }) => id)
}
