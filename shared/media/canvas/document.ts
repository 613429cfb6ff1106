import { itemsOf, normalizer, plainTextOf } from '../../stored.ts'
import { type CanvasLayer, canvasLayersOf } from './layers.ts'
import { type CanvasSize, canvasSizeOf } from './sizes.ts'

export interface CanvasPage {
  /** Not seen where the page has a photo. None is white. */
  bg: string
  /** The first lies at the bottom. */
  layers: CanvasLayer[]
}

/** What the picture editor makes: each page becomes a picture, several a carousel. */
export interface CanvasDoc {
  size: CanvasSize
  pages: CanvasPage[]
}

export const MAX_CANVAS_PAGES = 10

export const newCanvasPage = (bg = '#ffffff', layers: CanvasLayer[] = []): CanvasPage => ({ bg, layers })

export const normalizeCanvasPage = normalizer<CanvasPage>({
  bg: plainTextOf,
  layers: canvasLayersOf,
})

export const normalizeCanvasDoc = normalizer<CanvasDoc>({
  size: canvasSizeOf,
  pages: (value) => itemsOf(value, normalizeCanvasPage),
})
