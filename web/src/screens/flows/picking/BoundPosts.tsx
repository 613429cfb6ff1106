/*
 * Lists the entries of a map of posts, one line per entry. A post whose permalink passes
 * `safeHttpUrl` becomes a link, and the others are shown as plain text.
 */
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import { useT } from '../../../i18n/useT.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { PostLink } from '../PostLink.tsx'

/** Published posts for which the auto-reply was chosen in the composer. */
export function BoundPosts({ posts }: { posts: FlowForm['boundPosts'] }) {
  const { t } = useT()
  const entries = Object.entries(posts)
  return (
    <section>
      <h3 className="bm-label">{t('flows.post.boundList')}</h3>
      {entries.length === 0 && <p className="bm-muted">{t('flows.post.boundNone')}</p>}
      <ul className="bm-post-lines">
        {entries.map(([key, post]) => {
          // Without a usable URL the line falls back to `externalPostId`, then to the map key, so
          // no line is blank.
          const url = safeHttpUrl(post.permalink)
          return <li key={key}>{url ? <PostLink post={post} href={url} /> : post.externalPostId || key}</li>
        })}
      </ul>
    </section>
  )
}
