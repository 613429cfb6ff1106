/*
 * Combines two versions of a page that grew from the same earlier one. A single `pick` settles
 * `lang` and `theme`, and `combineDeep` works through `seo` and `blocks` with that same `pick`.
 * The rules object adds how names and content are normalized.
 */
import { normalizePage, type PageDocument } from '../../../../../shared/pages/document/normalizePage.ts'
import { pageNameOf } from '../../../../../shared/pages/document/pageRecord.ts'
import { type Combine, contentRules, type NamedContent } from '../../editing/contentRules.ts'
import { combineDeep } from '../../editing/mergeLists.ts'

export type PageEdit = NamedContent<PageDocument>

/** Merged field by field, but `theme` as a whole: its colours and fonts belong together. */
export const combinePages: Combine<PageDocument> = (before, mine, theirs, pick) => ({
  v: 1,
  lang: pick(before.lang, mine.lang, theirs.lang),
  theme: pick(before.theme, mine.theme, theirs.theme),
  seo: combineDeep(before.seo, mine.seo, theirs.seo, pick),
  blocks: combineDeep(before.blocks, mine.blocks, theirs.blocks, pick),
})

export const PAGE_RULES = contentRules({
  combine: combinePages,
  tidyName: pageNameOf,
  normalize: normalizePage,
  // Only blocks count: a page with a theme and `seo` but no blocks is without content.
  hasContent: ({ blocks }) => blocks.length > 0,
})
