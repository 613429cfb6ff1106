import type { Media } from '../../../../shared/media/media.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import type { RecordServices } from '../../../services.ts'
import { listUnusedPictures, takePicture } from '../../manager/week/takePicture.ts'

/** A picture of the media library. Undefined for videos and unfinished uploads, which an e-mail cannot show. */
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

/** Posts that are published on at least one channel, newest first. */
export const listRecentPosts = (services: RecordServices, workspace: string): Post[] =>
  services.records
    .newestIn(workspace, 'posts', (_, { status }) =>
      ['published', 'partial'].includes(status?.stringValue ?? ''),
    )
    .sort((a, b) => timestampMs(b.scheduledAt) - timestampMs(a.scheduledAt))

/** Finds a picture of the library by words such as "latte". Prefers those that the e-mail does not show yet. */
export function findPictureByName(
  services: RecordServices,
  workspace: string,
  name: string,
  shownIds: string[],
): Media | undefined {
  const pictures = listUnusedPictures(services, workspace, [])
  const unusedPictures = pictures.filter(({ id }) => !shownIds.includes(id))
  const [id] = [...takePicture(name, unusedPictures), ...takePicture(name, [...pictures])]
  return pictures.find((picture) => picture.id === id)
}

/** The fields of a block that shows a picture. `src` is empty until the open editor requests the URL. */
export const toImageFields = ({ id, width = 0, height = 0, altText = '' }: Media, defaultAlt = '') => ({
  mediaId: id,
  src: '',
  w: width,
  h: height,
  alt: altText || truncateAtWord(defaultAlt, 100),
})
