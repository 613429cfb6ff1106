import { normalizeBrand } from '../../../shared/brand/brand.ts'
import { normalizeHandle, pickPageLanguage, validateSlug } from '../../../shared/pages/address/pageAddress.ts'
import { pageMediaIds } from '../../../shared/pages/document/normalizePage.ts'
import { pageLimits } from '../../../shared/pages/document/pageDocument.ts'
import { normalizePageRecord, pageNameOf } from '../../../shared/pages/document/pageRecord.ts'
import { buildTemplatePage } from '../../../shared/pages/templates/buildTemplatePage.ts'
import { fieldsWrite, type Records, setRecord } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { attemptIdOf, editorOf, idOf, type Operations, refuse, textOf } from '../call.ts'
import { livePath, pagePath } from './livePage.ts'
import { openPage, pagesEditorOf, textsFor } from './pageRefusals.ts'

const pagesIn = (records: Records, workspace: string) =>
  records.list(`${workspace}/pages`).map((stored) => normalizePageRecord(stored, stored.id))

export const pages: Operations = {
  createPage(call) {
    const { records, clock, argument } = call
    const { workspace } = pagesEditorOf(call)
    const pageId = attemptIdOf(call)
    const path = pagePath(workspace, pageId)
    // The answer to the first try was lost on its way.
    if (records.get(path)) return { pageId }

    const { language, kit } = normalizeBrand(records.get(`${workspace}/brand/profile`))
    const languages = { brand: language, app: argument.lang, workspace: records.get(workspace)?.locale }
    const page = buildTemplatePage(argument.templateId, {
      kit,
      useBrand: argument.useBrand === true,
      lang: pickPageLanguage(languages),
    })
    if (!page) throw new StatusError('INVALID_ARGUMENT', 'There is no such template.')
    const others = pagesIn(records, workspace)
    if (page.kind === 'bio' && others.some(({ kind }) => kind === 'bio')) refuse(textsFor(call).secondBio)

    const { kind, content } = page
    const now = new Date(clock.now())
    records.commit([
      setRecord(path, {
        kind,
        name: pageNameOf(textOf(call, 'name') || page.name),
        slug: kind === 'bio' ? '' : freeSlug(page.slug, others),
        status: 'draft',
        content,
        mediaIds: pageMediaIds(content),
        createdAt: now,
        updatedAt: now,
      }),
    ])
    return { pageId }
  },

  /** Moves a landing page at once. What it says has not changed by that. */
  updatePageSettings(call) {
    const { records } = call
    const { workspace } = pagesEditorOf(call)
    const page = openPage(call, workspace, idOf(call, 'pageId'))
    const texts = textsFor(call)
    if (page.kind === 'bio') refuse(texts.noSlug)
    const slug = normalizeHandle(textOf(call, 'slug'))
    if (validateSlug(slug)) refuse(texts.badSlug)
    if (pagesIn(records, workspace).some((other) => other.id !== page.id && other.slug === slug)) {
      refuse(texts.takenSlug)
    }
    records.commit([fieldsWrite(pagePath(workspace, page.id), { slug })])
    return {}
  },

  unpublishPage(call) {
    const { workspace } = editorOf(call)
    const { id } = openPage(call, workspace, idOf(call, 'pageId'))
    call.records.commit([
      fieldsWrite(pagePath(workspace, id), { status: 'draft' }),
      { path: livePath(workspace, id), delete: true },
    ])
    return {}
  },

  deletePage(call) {
    const { workspace } = editorOf(call)
    const pageId = idOf(call, 'pageId')
    // Somebody else, or a try whose answer was lost, has done it.
    if (!call.records.get(pagePath(workspace, pageId))) return {}
    openPage(call, workspace, pageId)
    call.records.remove(livePath(workspace, pageId))
    call.records.removeTree(pagePath(workspace, pageId))
    return {}
  },
}

/** The first page of a kind has the plain word, the next one "word-2". */
function freeSlug(word: string, others: readonly { slug: string }[]): string {
  const taken = new Set(others.map(({ slug }) => slug))
  for (let number = 1; ; number++) {
    const end = number === 1 ? '' : `-${number}`
    const slug = word.slice(0, pageLimits.slugMax - end.length) + end
    if (!taken.has(slug)) return slug
  }
}
