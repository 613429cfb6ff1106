/*
 * Tells how to read each argument of the brand operations. The type ties the table to
 * `BrandOperations`, and `brandScan` is alone in setting `required` for its `url`.
 */
import type { BrandOperations } from '../../../shared/brand/operations.ts'
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import { type ArgumentReaders, readId, readText } from '../argumentReaders.ts'

export const brandArguments: ArgumentReaders<BrandOperations> = {
  brandScan: { wsId: readId, url: readText({ required: true }) },
  importBrandLogo: { wsId: readId, url: parseTextOrEmpty, svg: parseTextOrEmpty },
  aiBrandFromWebsite: { wsId: readId, url: readText(), language: readText() },
}
