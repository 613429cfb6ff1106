/*
 * Shows one page of a list: a picture, the name with its status and, if the workspace has a
 * handle, the public address. Picture and name lead to the same editor route. The address is a
 * link only while the page is published.
 */
import { ExternalLink } from 'lucide-react'
import { useRef } from 'react'
import { Link } from 'react-router'
import { pageUrl } from '../../../../shared/pages/address/pageAddress.ts'
import type { PageKind } from '../../../../shared/pages/document/pageDocument.ts'
import { normalizePageName, type PageRecord } from '../../../../shared/pages/document/pageRecord.ts'
import { useIsNear } from '../../components/hooks/useIsNear.ts'
import { PageStatusBadge } from '../../components/pages/PageStatusBadge.tsx'
import { OutboundLink } from '../../components/ui/OutboundLink.tsx'
import { config } from '../../config.ts'
import { useT } from '../../i18n/useT.ts'
import { PageThumbnail } from './PageThumbnail.tsx'
import './PageCard.css'

/**
 * The layout size in pixels gives both the shape of the picture link and the size of the
 * thumbnail, so the two must stay together. For a landing page in a box 320 wide, the ratio gives
 * a height of 320 × 820 / 1280 = 205.
 */
const SIZES: Record<PageKind, { width: number; height: number }> = {
  bio: { width: 390, height: 700 },
  landing: { width: 1280, height: 820 },
}

interface PageCardProps {
  wsId: string
  page: PageRecord
  /**
   * The workspace's part of its public URLs, such as "salong" in `/salong/prices`. Empty until a member has chosen it.
   */
  handle: string
}

export function PageCard({ wsId, page, handle }: PageCardProps) {
  const { t } = useT()
  const picture = useRef<HTMLAnchorElement>(null)
  // The thumbnail is mounted only while this is true. The link keeps its aspect ratio without it,
  // so the cards don't jump.
  const isNear = useIsNear(picture, { resets: true })
  const { id, kind, slug, status } = page
  const name = normalizePageName(page.name)
  const path = `/w/${wsId}/pages/${id}`
  const size = SIZES[kind]
  // A link in bio page is addressed by the handle alone, so its slug is left out.
  const url = pageUrl(config.pagesDomain, handle, kind === 'bio' ? '' : slug)
  const shortUrl = url.replace(/^https?:\/\//, '')
  return (
    <article className={`bm-page-card bm-page-card-${kind}`}>
      <Link
        ref={picture}
        className="bm-page-card-picture"
        to={path}
        aria-label={t('pages.list.edit', { name })}
        style={{ aspectRatio: `${size.width} / ${size.height}` }}
      >
        {isNear && <PageThumbnail wsId={wsId} page={page} title={name} {...size} />}
      </Link>
      <div className="bm-page-card-name">
        <Link to={path}>{name}</Link>
        <PageStatusBadge page={page} />
      </div>
      {handle && (
        <p className="bm-page-card-address">
          {status === 'published' ? (
            <OutboundLink href={url}>
              <span>{shortUrl}</span>
              <ExternalLink size={14} aria-hidden />
            </OutboundLink>
          ) : (
            shortUrl
          )}
        </p>
      )}
    </article>
  )
}
