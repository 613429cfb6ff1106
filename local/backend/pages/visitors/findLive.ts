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

function published(records: Records, workspace: string, pageId: string, live: LivePage): PublishedPage {
  const { isSuspended, hasPages } = standingOf(records, workspace)
  return { workspace, pageId, live, isOpen: hasPages && !isSuspended && !live.isTakenDown }
}

const bySlug: KeyOf = ({ slug }) => slug?.stringValue

/** The page at a workspace's address; without a slug, its link in bio. */
export function publishedAt(records: Records, workspace: string, slug: string): PublishedPage | undefined {
  const [live] = records.find<LivePage>(`${workspace}/livePages`, bySlug, slug)
  return live && published(records, workspace, live.id, live)
}

/** As `pageKeyOf` writes it. */
const KEY = /^([\w-]+)\.([\w-]+)$/

/** What a page's numbers and reports are sent for. Anybody may have written the key. */
export function publishedWithKey(records: Records, key: string): PublishedPage | undefined {
  const [, wsId, pageId = ''] = KEY.exec(key) ?? []
  const workspace = `workspaces/${wsId}`
  const live = wsId && records.get<LivePage>(livePath(workspace, pageId))
  return live ? published(records, workspace, pageId, live) : undefined
}
