/*
 * Creates, readdresses, unpublishes and deletes a workspace's landing pages for its members. A
 * page has one record that members work on and, while it is published, a second one at `livePath`
 * that visitors' lookups read. The methods check the caller's rights first, then refuse or pass
 * all their writes to a single commit. They rely on `refuseWith` throwing, since no `return`
 * follows it.
 */
import { normalizeHandle, pickPageLanguage, validateSlug } from '../../../shared/pages/address/pageAddress.ts'
import { listMediaIds } from '../../../shared/pages/document/normalizePage.ts'
import { pageLimits } from '../../../shared/pages/document/pageDocument.ts'
import { normalizePageName } from '../../../shared/pages/document/pageRecord.ts'
import type { PageOperations } from '../../../shared/pages/operations.ts'
import { buildTemplatePage } from '../../../shared/pages/templates/buildTemplatePage.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { loadBrand } from '../../brandRecord.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { newId, patchFields, type Records, setRecord } from '../../documents/records.ts'
import { type OperationsOf, refuseWith, requireEditor } from '../call.ts'
import { livePath, pageRecordPath } from './livePage.ts'
import { requireEditablePage, requirePagesEditor } from './pageGuards.ts'
import { REFUSALS } from './refusals.ts'

/** The link-in-bio page has no slug, so the empty slug finds it. */
const bySlug: KeyOf = ({ kind, slug }) => (kind?.stringValue === 'bio' ? '' : slug?.stringValue)

const findPageIdsBySlug = (records: Records, workspace: string, slug: string) =>
  records.findIds(collectionPath(workspace, 'pages'), bySlug, slug)

/**
 * The link-in-bio page counts towards this, too. With 499 pages another one can be created, with
 * 500 it is refused.
 */
const MAX_PAGES = 500

export const pages = {
  createPage(call) {
    const { records, documents, clock, argument } = call
    const { workspace } = requirePagesEditor(call)
    if (Array.from(documents.collection(collectionPath(workspace, 'pages'))).length >= MAX_PAGES) {
      refuseWith(call, REFUSALS, 'tooMany', { n: MAX_PAGES })
    }

    const { language, kit } = loadBrand(records, workspace)
    const languages = { brand: language, app: argument.lang, workspace: records.get(workspace)?.locale }
    const page = buildTemplatePage(argument.templateId, {
      kit,
      useBrand: argument.useBrand,
      lang: pickPageLanguage(languages),
    })
    const { kind, content } = page
    // The kind is known only once the template has been built. Nothing awaits between this check
    // and the commit, so two calls can't both find that there is no link-in-bio page yet.
    if (kind === 'bio' && findPageIdsBySlug(records, workspace, '').length > 0)
      refuseWith(call, REFUSALS, 'secondBio')

    const pageId = newId()
    const now = new Date(clock.now())
    records.commit([
      setRecord(pageRecordPath(workspace, pageId), {
        kind,
        name: normalizePageName(argument.name || page.name),
        slug: kind === 'bio' ? '' : findFreeSlug(records, workspace, page.slug),
        status: 'draft',
        content,
        mediaIds: listMediaIds(content),
        createdAt: now,
        updatedAt: now,
      }),
    ])
    return { pageId }
  },

  /**
   * Changes the page's slug, but not `updatedAt`. Otherwise, the page could count as changed since it was published.
   */
  updatePageSettings(call) {
    const { records } = call
    const { workspace } = requirePagesEditor(call)
    const page = requireEditablePage(call, workspace)
    if (page.kind === 'bio') refuseWith(call, REFUSALS, 'noSlug')
    // Normalized before the checks, so that the value that is validated and looked up is also the
    // one that is stored.
    const slug = normalizeHandle(call.argument.slug)
    if (validateSlug(slug)) refuseWith(call, REFUSALS, 'badSlug')
    // A page that keeps its slug finds itself here, so only the ids of other pages count.
    if (findPageIdsBySlug(records, workspace, slug).some((id) => id !== page.id))
      refuseWith(call, REFUSALS, 'takenSlug')
    // The live record has its own slug, by which visitors find the page, so both records change in
    // one commit. A page that isn't published has no live record, and its path is filtered out.
    const paths = [pageRecordPath(workspace, page.id), livePath(workspace, page.id)]
    records.commit(paths.filter((path) => records.get(path)).map((path) => patchFields(path, { slug })))
    return {}
  },

  unpublishPage(call) {
    const { workspace } = requireEditor(call)
    const { id } = requireEditablePage(call, workspace)
    // Deleting the live record is what makes the page unreachable for visitors. The content stays
    // in the page's own record, so it can be published again.
    call.records.commit([
      patchFields(pageRecordPath(workspace, id), {
        status: 'draft',
        offlineAt: new Date(call.clock.now()),
      }),
      { path: livePath(workspace, id), delete: true },
    ])
    return {}
  },

  deletePage(call) {
    const { workspace } = requireEditor(call)
    const { pageId } = call.argument
    // Another member has already deleted the page.
    if (!call.records.get(pageRecordPath(workspace, pageId))) return {}
    requireEditablePage(call, workspace)
    call.records.removeTree(pageRecordPath(workspace, pageId), livePath(workspace, pageId))
    return {}
  },
} satisfies Partial<OperationsOf<PageOperations>>

function findFreeSlug(records: Records, workspace: string, base: string): string {
  // Tries the plain slug, then "-2", "-3" and so on. The base is shortened to make room for the
  // suffix, so the result never exceeds the limit: with a limit of 10, "spring-sale" gives
  // "spring-sal", then "spring-s-2".
  for (let number = 1; ; number++) {
    const suffix = number === 1 ? '' : `-${number}`
    const slug = base.slice(0, pageLimits.slugMax - suffix.length) + suffix
    if (findPageIdsBySlug(records, workspace, slug).length === 0) return slug
  }
}
