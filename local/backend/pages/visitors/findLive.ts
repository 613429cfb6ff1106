import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { Records } from '../../../documents/records.ts'
import { standingOf } from '../../../standing.ts'
import { type LivePage, livePath } from '../livePage.ts'

/** A published page, whether or not visitors may see it now. */
export interface PublishedPage {
  workspace: string
  pageId: string
  live: LivePage
  /** Not while it is taken down, or its workspace has no pages. */
  isOpen: boolean
}

/** Undefined for a page that isn't published. */
export function publishedPage(
  records: Records,
  workspace: string,
  pageId: string,
): PublishedPage | undefined {
  const live = records.get<LivePage>(livePath(workspace, pageId))
  if (!live) return undefined
  const { isSuspended, hasPages } = standingOf(records, workspace)
  return { workspace, pageId, live, isOpen: hasPages && !isSuspended && !live.isTakenDown }
}

const bySlug: KeyOf = ({ slug }) => slug?.stringValue

/** The page at a workspace's address; without a slug, its link in bio. */
export const publishedAt = (records: Records, workspace: string, slug: string): PublishedPage | undefined =>
  records
    .find(`${workspace}/livePages`, bySlug, slug)
    .flatMap(({ id }) => publishedPage(records, workspace, id) ?? [])[0]

/** As `pageKeyOf` writes it. */
const KEY = /^([\w-]+)\.([\w-]+)$/

/** What a page's numbers and reports are sent for. Anybody may have written the key. */
export function publishedWithKey(records: Records, key: string): PublishedPage | undefined {
  const [, wsId, pageId = ''] = KEY.exec(key) ?? []
  return wsId ? publishedPage(records, `workspaces/${wsId}`, pageId) : undefined
}
