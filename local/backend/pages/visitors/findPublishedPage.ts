/*
 * Finds the published page that a visitor's request is about, either by workspace and slug or by
 * the key that the page's own requests carry. Both ways end in `readPublishedPage`, which reads a
 * few fields of the live record and the workspace's flags. A closed page is still returned, so
 * callers must check `isOpen` themselves.
 */
import type { Locale } from '../../../../shared/locales.ts'
import { collectionPath } from '../../../../shared/recordPath.ts'
import { parseTextOrEmpty } from '../../../../shared/stored.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { Records } from '../../../documents/records.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { type LivePage, livePath } from '../livePage.ts'

export interface PublishedPage {
  workspace: string
  pageId: string
  isOpen: boolean
  lang: Locale
  slug: string
  /** A getter, since the content is long and often not needed. */
  readonly live: LivePage
}

function readPublishedPage(records: Records, workspace: string, pageId: string): PublishedPage | undefined {
  const path = livePath(workspace, pageId)
  const lang = records.field(path, 'content', 'lang') as Locale | undefined
  // The language doubles as the test for a live record: without one there is no language, and the
  // page counts as not published.
  if (!lang) return undefined
  const { isSuspended, hasPages } = getWorkspaceFlags(records, workspace)
  return {
    workspace,
    pageId,
    isOpen: hasPages && !isSuspended && !records.field(path, 'isTakenDown'),
    lang,
    slug: parseTextOrEmpty(records.field(path, 'slug')),
    // Reads the record on each access, so it must still exist then.
    get live() {
      return records.get<LivePage>(path) as LivePage
    },
  }
}

const bySlug: KeyOf = ({ slug }) => slug?.stringValue

/** The link-in-bio page has an empty slug. */
export function findPublishedPage(
  records: Records,
  workspace: string,
  slug: string,
): PublishedPage | undefined {
  const [pageId] = records.findIds(collectionPath(workspace, 'livePages'), bySlug, slug)
  return pageId ? readPublishedPage(records, workspace, pageId) : undefined
}

/** A key from `pageKeyOf`: the ids of the workspace and the page, such as "w1.spring". */
const KEY = /^([\w-]+)\.([\w-]+)$/

export function findPublishedPageByKey(records: Records, key: string): PublishedPage | undefined {
  // "w1.spring" gives "workspaces/w1" and "spring". The pattern allows no slash, so a key can't
  // reach into other paths.
  const [, wsId, pageId = ''] = KEY.exec(key) ?? []
  return wsId ? readPublishedPage(records, `workspaces/${wsId}`, pageId) : undefined
}
