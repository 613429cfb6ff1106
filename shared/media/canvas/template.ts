import { documentNormalizer, plainTextOf } from '../../stored.ts'
import { type CanvasPage, normalizeCanvasPage } from './document.ts'

/** A page of the picture editor, kept to begin from. */
export interface CanvasTemplate {
  id: string
  name: string
  size: string
  page: CanvasPage
}

export const normalizeTemplate = documentNormalizer<CanvasTemplate>({
  name: plainTextOf,
  size: plainTextOf,
  page: normalizeCanvasPage,
})
