/*
 * Connects pages to the shared editing code by pairing the page rules with the functions that
 * read, watch and save a page.
 */
import { normalizePage } from '../../../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import { readPage, savePageContent, watchPage } from '../../../data/pages/pages.ts'
import { contentReader } from '../../editing/contentRules.ts'
import type { SharedRecords } from '../../editing/sharedRecords.ts'
import { PAGE_RULES, type PageEdit } from './pageEdit.ts'

export const SHARED_PAGES: SharedRecords<PageRecord, PageEdit> = {
  rules: PAGE_RULES,
  // A fresh reader for each call, so callers don't share one.
  reader: () => contentReader(normalizePage),
  // Saving doesn't publish, so a page can always be saved.
  maySave: () => true,
  // The optional chaining makes a record without `content` count as not a page.
  isOurs: ({ content }) => content?.seo !== undefined,
  pathOf: (wsId, id) => `/w/${wsId}/pages/${id}`,
  notFound: 'pages.editor.notFound',
  watch: watchPage,
  read: readPage,
  change: savePageContent,
}
