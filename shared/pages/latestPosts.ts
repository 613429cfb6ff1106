import { startOf } from '../cutText.ts'
import type { Media } from '../media/media.ts'
import type { Post } from '../posts/post.ts'
import { targetMediaIds, targetText } from '../posts/targets.ts'
import { isOwnAddress, type PageService } from './pageService.ts'
import type { PagePost } from './render/renderOptions.ts'

/** So many of the newest posts are looked through for some with a photo. */
export const POSTS_LOOKED_THROUGH = 40

const LONGEST_CAPTION = 200

/** A post with the picture that it is shown by. Addresses are as they are stored: `wholeOf` completes them. */
export type LatestPost = PagePost & { mediaId: string }

/** What a page can show of published posts, in their order: those with a photo that can be looked at where they went. */
export const latestPosts = (
  posts: readonly Post[],
  mediaById: (id: string) => Media | undefined,
  service: PageService,
): LatestPost[] =>
  posts.flatMap((post) => {
    for (const target of Object.values(post.targets ?? {})) {
      const href = target.permalink ?? ''
      if (target.status !== 'published' || !isSecure(wholeOf(href, service), service)) continue
      const [mediaId = ''] = targetMediaIds(post, target)
      const image = mediaById(mediaId)?.urls?.thumb
      if (!image) return []
      return [{ mediaId, image, caption: startOf(targetText(post, target), LONGEST_CAPTION), href }]
    }
    return []
  })

const isSecure = (address: string, service: PageService): boolean =>
  address.startsWith('https://') || isOwnAddress(address, service)

/** What lies with the client is stored as a path. */
export const wholeOf = (address: string, { origin }: PageService): string =>
  address.startsWith('/') ? origin + address : address
