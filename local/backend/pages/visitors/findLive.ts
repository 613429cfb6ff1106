import type { Locale } from '../../../../shared/locales.ts'
import { collectionIn } from '../../../../shared/recordPath.ts'
import { plainTextOf } from '../../../../shared/stored.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { Records } from '../../../documents/records.ts'
import { standingOf } from '../../../standing.ts'
import { type LivePage, livePath } from '../livePage.ts'

/** A published page, whether or not visitors may see it now. */
export interface PublishedPage {
  workspace: string
  pageId: string
  /** False while the page is taken down, or its workspace is suspended or has no landing pages. */
  isOpen: boolean
  lang: Locale
  slug: string
  /** Loaded only when it is used, since it is long. */
  readonly live: LivePage
}

function published(records: Records, workspace: string, pageId: string): PublishedPage | undefined {
  const path = livePath(workspace, pageId)
  const lang = records.field(path, 'content', 'lang') as Locale | undefined
  if (!lang) return undefined
  const { isSuspended, hasPages } = standingOf(records, workspace)
  return {
    workspace,
    pageId,
    isOpen: hasPages && !isSuspended && !records.field(path, 'isTakenDown'),
    lang,
    slug: plainTextOf(records.field(path, 'slug')),
    get live() {
      return records.get<LivePage>(path) as LivePage
    },
  }
}

const bySlug: KeyOf = ({ slug }) => slug?.stringValue

/** Finds a page by its address. An empty slug finds the link in bio. */
export function publishedAt(records: Records, workspace: string, slug: string): PublishedPage | undefined {
  const [pageId] = records.findIds(collectionIn(workspace, 'livePages'), bySlug, slug)
  return pageId ? published(records, workspace, pageId) : undefined
}

/** The format that `pageKeyOf` returns. */
const KEY = /^([\w-]+)\.([\w-]+)$/

/** Finds the page that a view, tap or report belongs to. The key comes from the request, so it may be invalid. */
export function publishedWithKey(records: Records, key: string): PublishedPage | undefined {
  const [, wsId, pageId = ''] = KEY.exec(key) ?? []
  return wsId ? published(records, `workspaces/${wsId}`, pageId) : undefined
}
