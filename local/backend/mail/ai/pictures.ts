import { cutText } from '../../../../shared/cutText.ts'
import type { Media } from '../../../../shared/media/media.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import type { RecordServices } from '../../../services.ts'
import { freshPictures, pickPicture } from '../../manager/week/pickPicture.ts'

/** What can be shown in an e-mail: a video can't. */
export function pictureAt({ records }: RecordServices, workspace: string, id: string): Media | undefined {
  const media = records.readIn(workspace, 'media', id)
  return media && media.kind === 'image' && media.status === 'ready' ? media : undefined
}

export const pictureOf = (services: RecordServices, workspace: string, post: Post): Media | undefined => {
  for (const id of post.mediaIds ?? []) {
    const picture = pictureAt(services, workspace, id)
    if (picture) return picture
  }
  return undefined
}

/** What has gone out, the newest first. */
export const recentPosts = (services: RecordServices, workspace: string): Post[] =>
  services.records
    .newestIn(workspace, 'posts', (_, { status }) =>
      ['published', 'partial'].includes(status?.stringValue ?? ''),
    )
    .sort((a, b) => timestampMs(b.scheduledAt) - timestampMs(a.scheduledAt))

/** The picture of the library whose own words say that it shows this; one that is `shown` already only for want of others. */
export function pictureNamed(
  services: RecordServices,
  workspace: string,
  words: string,
  shown: string[],
): Media | undefined {
  const pictures = freshPictures(services, workspace, [])
  const others = pictures.filter(({ id }) => !shown.includes(id))
  const [id] = [...pickPicture(words, others), ...pickPicture(words, [...pictures])]
  return pictures.find((picture) => picture.id === id)
}

/**
 * The fields of a block that shows it; the open editor asks for its address. `about` says what it shows where nobody has
 * written that.
 */
export const mediaFields = ({ id, width = 0, height = 0, altText = '' }: Media, about = '') => ({
  mediaId: id,
  src: '',
  w: width,
  h: height,
  alt: altText || cutText(about, 100),
})
