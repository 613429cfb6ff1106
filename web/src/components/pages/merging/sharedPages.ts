/*
 * Describes pages to the shared editing code: which merge rules apply, how a page is read, watched
 * and saved, and where its editor is found.
 */
import { normalizePage } from '../../../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import { readPage, savePageContent, watchPage } from '../../../data/pages/pages.ts'
import { createContentReader } from '../../editing/contentRules.ts'
import type { SharedRecords } from '../../editing/sharedRecords.ts'
import { PAGE_MERGE_RULES, type PageEdit } from './mergePage.ts'

export const SHARED_PAGES: SharedRecords<PageRecord, PageEdit> = {
  rules: PAGE_MERGE_RULES,
  // Each call makes a new reader, so callers don't share one.
  createReader: () => createContentReader(normalizePage),
  // Saving doesn't change what visitors see, so a published page can be saved too.
  canSave: () => true,
  // Records are told apart by shape. One without `content` gives false here instead of throwing.
  isOfThisKind: ({ content }) => content?.seo !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/pages/${id}`,
  notFoundText: 'pages.editor.notFound',
  watch: watchPage,
  read: readPage,
  save: savePageContent,
}
