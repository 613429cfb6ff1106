/*
 * Merges a member's local edit of a page with a remote one, starting from their common base.
 * `lang` and `theme` are each decided by a single `pick` over the three versions, while `seo` and
 * `blocks` go through `mergeDeep` with the same `pick`. The shared rules object joins this merge
 * with the normalizers for name and content.
 */
import { normalizePage, type PageDocument } from '../../../../../shared/pages/document/normalizePage.ts'
import { normalizePageName } from '../../../../../shared/pages/document/pageRecord.ts'
import { createContentRules, type MergeParts, type NamedContent } from '../../editing/contentRules.ts'
import { mergeDeep } from '../../editing/mergeLists.ts'

export type PageEdit = NamedContent<PageDocument>

/** `theme` is merged as a whole, because its colours and fonts belong together. */
export const mergePageParts: MergeParts<PageDocument> = (base, local, remote, pick) => ({
  v: 1,
  lang: pick(base.lang, local.lang, remote.lang),
  theme: pick(base.theme, local.theme, remote.theme),
  seo: mergeDeep(base.seo, local.seo, remote.seo, pick),
  blocks: mergeDeep(base.blocks, local.blocks, remote.blocks, pick),
})

export const PAGE_MERGE_RULES = createContentRules({
  mergeParts: mergePageParts,
  normalizeName: normalizePageName,
  normalize: normalizePage,
})
