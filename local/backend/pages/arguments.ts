/*
 * Pairs the arguments of each page operation with the functions that read them. A template id must
 * be one of `TEMPLATE_IDS`, so a name such as `toString` is refused as an invalid argument instead
 * of reaching `createPage`.
 */
import type { PageOperations } from '../../../shared/pages/operations.ts'
import { TEMPLATE_IDS } from '../../../shared/pages/templates/buildTemplatePage.ts'
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import { type ArgumentReaders, readFlag, readId, readOneOf, readText } from '../argumentReaders.ts'

export const pageArguments: ArgumentReaders<PageOperations> = {
  setPagesHandle: { wsId: readId, handle: readText() },
  createPage: {
    wsId: readId,
    templateId: readOneOf(TEMPLATE_IDS),
    useBrand: readFlag,
    name: readText(),
    lang: parseTextOrEmpty,
  },
  updatePageSettings: { wsId: readId, pageId: readId, slug: readText() },
  publishPage: { wsId: readId, pageId: readId },
  unpublishPage: { wsId: readId, pageId: readId },
  deletePage: { wsId: readId, pageId: readId },
}
