/*
 * Adapts pages to the autosave contract: the page merge rules are spread in, and loading, saving
 * and plain text are added.
 */
import { blockTexts } from '../../../../../shared/pages/check/pageContents.ts'
import type { PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import { savePageContent, watchPage } from '../../../data/pages/pages.ts'
import type { AutosavedRecords } from '../../editing/autosavedRecords.ts'
import { PAGE_MERGE_RULES, type PageEdit } from './mergePage.ts'

export const pageRecords: AutosavedRecords<PageRecord, PageEdit> = {
  ...PAGE_MERGE_RULES,
  kind: 'page',
  canEdit: () => true,
  // Saving doesn't change what visitors see, so a published page saves itself too.
  savesItself: () => true,
  // Empty texts are dropped before joining, so "A", "" and "B" give two paragraphs with one blank
  // line between them.
  toText: ({ content }) => content.blocks.flatMap(blockTexts).filter(Boolean).join('\n\n'),
  notFoundText: 'pages.editor.notFound',
  watch: watchPage,
  // `stored` comes after the spread, so no field of `edit` can replace it.
  save: ({ wsId, id }, edit, stored) => savePageContent({ wsId, pageId: id, ...edit, stored }),
}
