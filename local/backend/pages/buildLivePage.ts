/*
 * Turns a page's record into the version that visitors see: the content is normalized, and the
 * image copies, logo, forms and latest posts that it needs are looked up at that moment. The
 * result is returned, not stored here. Later changes to the draft or the brand therefore show only
 * when the page is built again. Posts are the exception, since the nightly check calls
 * `findLatestPosts` on its own to renew them.
 */
import { areLinksTagged } from '../../../shared/apps/linkTags.ts'
import { pageSalesKey } from '../../../shared/apps/salesStat.ts'
import { normalizeBrand } from '../../../shared/brand/brand.ts'
import { normalizePage, pageMediaIds } from '../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import type { PageForm } from '../../../shared/pages/render/renderOptions.ts'
import { MAX_POSTS_SEARCHED, selectLatestPosts } from '../../../shared/pages/selectLatestPosts.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { brandPath } from '../../brandRecord.ts'
import type { Records } from '../../documents/records.ts'
import type { Fields } from '../../documents/values.ts'
import { downloadPath } from '../../media/prepareMedia.ts'
import { findSmallCopy } from '../../media/smallCopy.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { getDeploymentUrls } from './getDeploymentUrls.ts'
import type { LivePage } from './livePage.ts'

/**
 * A missing record, another kind of media and an image that isn't ready all give undefined, so
 * callers treat them alike.
 */
const findReadyImage = (records: Records, workspace: string, id: string) => {
  const media = records.readIn(workspace, 'media', id)
  return media && media.kind === 'image' && media.status === 'ready' ? media : undefined
}

/**
 * Looks only at the media records. Whether an image also has its small copy is a separate
 * question, which `hasSmallCopy` answers from the built page.
 */
export const listAvailableImages = (
  { records }: Services,
  workspace: string,
  { content }: LivePage,
): string[] => pageMediaIds(content).filter((id) => findReadyImage(records, workspace, id))

/** Visitors get an image's small copy, not the original. `media` has only the images with such a copy. */
export const hasSmallCopy = ({ media }: LivePage, id: string): boolean => Object.hasOwn(media, id)

export function buildLivePage(services: Services, workspace: string, page: PageRecord): LivePage {
  const { records, clock } = services
  const content = normalizePage(page.content)
  // An image without a small copy gives an empty array and so gets no entry, which `hasSmallCopy`
  // relies on. The size falls back to 0 by 0 where there is no ready image or its record has no
  // size.
  const media = pageMediaIds(content).flatMap((id) => {
    const copy = findSmallCopy(services, workspace, id)
    const { width: w = 0, height: h = 0 } = findReadyImage(records, workspace, id) ?? {}
    return copy ? [[id, { url: downloadPath(copy), w, h }] as const] : []
  })
  // `lookedAt` starts at the time of building, so the first nightly check is due in the night
  // after it.
  return {
    kind: page.kind,
    slug: page.slug,
    name: page.name,
    brandName: records.readOrEmpty('workspaces', workspace).name ?? '',
    content,
    media: Object.fromEntries(media),
    logo: findLogo(records, workspace),
    forms: loadForms(records, workspace, content),
    posts: findLatestPosts(services, workspace, content),
    track: {
      utm: areLinksTagged(records.get(recordPath(workspace, 'integrations', 'links'))),
      ref: pageSalesKey(page.id),
    },
    lookedAt: new Date(clock.now()),
  }
}

/**
 * Gives null when the brand has no logo, when the logo's image isn't ready, and when that image
 * has no thumbnail.
 */
function findLogo(records: Records, workspace: string): LivePage['logo'] {
  const kit = records.field(brandPath(workspace), 'kit')
  const mediaId = normalizeBrand({ kit }).kit?.logoMediaId
  const url = mediaId && findReadyImage(records, workspace, mediaId)?.urls?.thumb
  return url ? { mediaId, url } : null
}

function loadForms(
  records: Records,
  workspace: string,
  { blocks }: LivePage['content'],
): Record<string, PageForm> {
  // Without e-mail in the workspace, a form block finds no form here, even if its form still
  // exists.
  if (!getWorkspaceFlags(records, workspace).hasEmail) return {}
  // A form block with no form chosen yields an empty array, which `flatMap` drops.
  const ids = blocks.flatMap((block) => (block.type === 'form' && block.formId) || [])
  return Object.fromEntries(
    ids.flatMap((id) => {
      const form = records.readIn(workspace, 'mailForms', id)
      if (!form) return []
      // Just these fields go into the live page. The rest of the form's record stays out of it.
      const { code, askName, enabled, emailLabel, nameLabel, button } = form
      return [[id, { code, askName, enabled, emailLabel, nameLabel, button }]]
    }),
  )
}

const MAX_POSTS = 9

/** A workspace may have thousands of published posts. Only this many are read, those that were created last. */
const MAX_POSTS_READ = 10 * MAX_POSTS_SEARCHED

export function findLatestPosts(
  services: Services,
  workspace: string,
  { blocks }: LivePage['content'],
): LivePage['posts'] {
  // Saves reading the posts for a page that doesn't show them.
  if (!blocks.some(({ type }) => type === 'posts')) return []
  const { records } = services
  const isPublished = (_: string, { status }: Fields) => status?.stringValue === 'published'
  // The records come by time of creation, but visitors should see the latest scheduled first. The
  // sort must come before the cut, or a post created early and scheduled late could be lost.
  const published = records
    .newestIn(workspace, 'posts', isPublished, MAX_POSTS_READ)
    .sort((a, b) => timestampMs(b.scheduledAt) - timestampMs(a.scheduledAt))
    .slice(0, MAX_POSTS_SEARCHED)
  const mediaById = (id: string) => findReadyImage(records, workspace, id)
  return selectLatestPosts(published, mediaById, getDeploymentUrls(services)).slice(0, MAX_POSTS)
}
