import { isRecord, recordOf, textOf } from '../../../../../shared/stored.ts'
import { AddressLink } from '../../../components/ui/AddressLink.tsx'
import { useT } from '../../../i18n/useT.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'

/** The posts that were linked to the automation where they were written. */
export function BoundPosts({ posts }: { posts: unknown }) {
  const { t } = useT()
  const entries = Object.entries(recordOf(posts)).flatMap(([key, post]) =>
    isRecord(post) ? [{ key, url: safeHttpUrl(post.permalink), id: textOf(post.externalPostId) || key }] : [],
  )
  return (
    <section>
      <h3 className="bm-label">{t('flows.post.boundList')}</h3>
      {entries.length === 0 && <p className="bm-muted">{t('flows.post.boundNone')}</p>}
      <ul className="bm-post-lines">
        {entries.map(({ key, url, id }) => (
          <li key={key}>{url ? <AddressLink href={url} /> : id}</li>
        ))}
      </ul>
    </section>
  )
}
