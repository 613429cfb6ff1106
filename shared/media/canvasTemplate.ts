import { documentNormalizer, isRecord, listOf, normalizer, plainTextOf, type Stored } from '../stored.ts'

interface CanvasPage {
  bg: string
  layers: Stored[]
}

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
  page: normalizer<CanvasPage>({
    bg: plainTextOf,
    layers: (value) => listOf(value).filter(isRecord),
  }),
})
