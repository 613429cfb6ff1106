/*
 * Shows which posts a flow is tied to: small pictures for posts chosen by id, and links for a
 * resolved next post and for bound posts. Both kinds of links go through indexPostsByUrl, which
 * leaves out posts without a usable address, and then through PostLinks, which picks an inline or
 * a collapsed layout.
 */
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { PostSummary } from '../../../../../shared/flows/flow.ts'
import { currentResolvedPost, normalizePostSummary } from '../../../../../shared/flows/normalizeFlow.ts'
import type { RecentPost } from '../../../../../shared/flows/recentPost.ts'
import { toRecord } from '../../../../../shared/stored.ts'
import { useImageFallback } from '../../../components/channels/useImageFallback.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { useT } from '../../../i18n/useT.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { PostLink } from '../PostLink.tsx'
import { FlowDetails } from './FlowDetails.tsx'

const MAX_PICTURES = 3

interface FlowPostsProps {
  flow: StoredFlow
  posts: RecentPost[]
}

export function FlowPosts({ flow, posts }: FlowPostsProps) {
  const { t } = useT()
  const { postIds } = flow.trigger
  // Posts without a thumbnail are dropped, and so are chosen ids missing from the recent posts.
  // The number after the pictures counts only what is left: 9 chosen ids with 7 known pictures
  // show 3 and +4. When postIds is a word such as 'next', there are no pictures.
  const chosen = Array.isArray(postIds)
    ? posts.filter(({ id, thumbnailUrl }) => thumbnailUrl && postIds.includes(id))
    : []
  // Each key is resolved through currentResolvedPost, so a post found for an earlier arming of the
  // trigger isn't shown.
  const foundNextPosts = indexPostsByUrl(
    Object.keys(toRecord(flow.resolvedPosts)).map((key) => currentResolvedPost(flow, key)),
  )
  const boundPosts = Object.values(toRecord(flow.boundPosts))
  return (
    <>
      {chosen.length > 0 && (
        <div className="bm-flow-pictures">
          {chosen.slice(0, MAX_PICTURES).map((post) => (
            <PostPicture key={post.id} post={post} />
          ))}
          {chosen.length > MAX_PICTURES && <span>+{chosen.length - MAX_PICTURES}</span>}
        </div>
      )}
      {foundNextPosts.size > 0 && <PostLinks label={t('flows.list.pinned')} links={foundNextPosts} />}
      {boundPosts.length > 0 && (
        <PostLinks
          label={t('flows.list.bound', { n: boundPosts.length })}
          links={indexPostsByUrl(boundPosts)}
        />
      )}
    </>
  )
}

function PostPicture({ post: { text, thumbnailUrl } }: { post: RecentPost }) {
  const picture = useImageFallback(thumbnailUrl)
  const title = shortText(text, 120)
  // Without a source no image is rendered, so no broken picture takes up space.
  return picture.src && <img {...picture} alt={title} title={title} width={40} height={40} loading="lazy" />
}

interface PostLinksProps {
  label: string
  links: Map<string, PostSummary>
}

/** Longer lists of links are collapsed. */
const MAX_LINKS = 3

function PostLinks({ label, links }: PostLinksProps) {
  const list = Array.from(links, ([href, post]) => <PostLink key={href} post={post} href={href} />)
  // Three links stay inline, while a fourth moves all of them into a section that renders them
  // only when opened.
  if (links.size > MAX_LINKS) return <FlowDetails label={label}>{list}</FlowDetails>
  return (
    <p className="bm-flow-links bm-hint">
      <span>{label}</span>
      {list}
    </p>
  )
}

/**
 * The address is the map key, so posts with the same address become one link, with the details of
 * the last one. This also makes the addresses unique as React keys.
 */
const indexPostsByUrl = (posts: unknown[]): Map<string, PostSummary> =>
  new Map(
    posts.map(normalizePostSummary).flatMap((post): [string, PostSummary][] => {
      const href = safeHttpUrl(post.permalink)
      return href ? [[href, post]] : []
    }),
  )
