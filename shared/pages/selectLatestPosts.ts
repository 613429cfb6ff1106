/*
 * Picks the posts that a page can show, with a thumbnail, a caption and a link to the published
 * post. Each post gives at most one result, taken from its first target that is published and has
 * an acceptable link. The order of the posts is kept.
 */
import type { Media } from '../media/media.ts'
import type { Post } from '../posts/post.ts'
import { targetMediaIds, targetText } from '../posts/targets.ts'
import { truncate } from '../truncate.ts'
import { type DeploymentUrls, isDeploymentUrl } from './deploymentUrls.ts'
import type { PagePost } from './render/renderOptions.ts'

export const MAX_POSTS_SEARCHED = 40

const MAX_CAPTION_LENGTH = 200

/** The URLs may be relative: use `toAbsoluteUrl`. */
export type LatestPost = PagePost & { mediaId: string }

export const selectLatestPosts = (
  posts: readonly Post[],
  mediaById: (id: string) => Media | undefined,
  urls: DeploymentUrls,
): LatestPost[] =>
  posts.flatMap((post) => {
    for (const target of Object.values(post.targets ?? {})) {
      const href = target.permalink ?? ''
      // The absolute form is only for the check; the result keeps the link as it was stored.
      if (target.status !== 'published' || !isSecure(toAbsoluteUrl(href, urls), urls)) continue
      const [mediaId = ''] = targetMediaIds(post, target)
      const image = mediaById(mediaId)?.urls?.thumb
      // A missing thumbnail drops the post without trying its other targets, whereas an unsuitable
      // link above moves on to the next.
      if (!image) return []
      return [{ mediaId, image, caption: truncate(targetText(post, target), MAX_CAPTION_LENGTH), href }]
    }
    return []
  })

/**
 * Accepts the deployment's own URLs even without HTTPS, which a local origin may lack.
 */
const isSecure = (url: string, urls: DeploymentUrls): boolean =>
  url.startsWith('https://') || isDeploymentUrl(url, urls)

export const toAbsoluteUrl = (url: string, { origin }: DeploymentUrls): string =>
  url.startsWith('/') ? origin + url : url
