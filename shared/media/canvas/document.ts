/*
 * Describes a design as pages of layers and reads stored designs and templates into that form. The
 * normalizers nest: a document reads its pages with `normalizeCanvasPage`, which hands the layers
 * to `parseLayers`.
 */
import { createDocumentNormalizer, createNormalizer, parseList, parseTextOrEmpty } from '../../stored.ts'
import { type CanvasLayer, type LogoLayer, type PhotoLayer, parseLayers, type TextLayer } from './layers.ts'
import { type CanvasSize, canvasSizeOf } from './sizes.ts'

export interface CanvasPage {
  /** Background colour, hidden if the page has a photo. Empty means white. */
  bg: string
  /**
   * From back to front, since they are drawn in this order.
   */
  layers: CanvasLayer[]
}

export interface CanvasDoc {
  size: CanvasSize
  pages: CanvasPage[]
}

export interface CanvasTemplate {
  id: string
  name: string
  /**
   * Not narrowed to a known size, unlike in `CanvasDoc`, so pass it through `canvasSizeOf` before
   * looking up its pixels.
   */
  size: string
  page: CanvasPage
}

export const MAX_CANVAS_PAGES = 10

export const newCanvasPage = (bg = '#ffffff', layers: CanvasLayer[] = []): CanvasPage => ({ bg, layers })

/**
 * If a page has several photo layers, the first one counts.
 */
export const photoOf = ({ layers }: CanvasPage): PhotoLayer | undefined =>
  layers.find((layer) => layer.kind === 'photo')

export const logoOf = ({ layers }: CanvasPage): LogoLayer | undefined =>
  layers.find((layer) => layer.kind === 'logo')

export const textsOn = ({ layers }: CanvasPage): TextLayer[] =>
  layers.filter((layer) => layer.kind === 'text')

export const normalizeCanvasPage = createNormalizer<CanvasPage>({
  bg: parseTextOrEmpty,
  layers: parseLayers,
})

export const normalizeCanvasDoc = createNormalizer<CanvasDoc>({
  size: canvasSizeOf,
  pages: (value) => parseList(value, normalizeCanvasPage),
})

export const normalizeTemplate = createDocumentNormalizer<CanvasTemplate>({
  name: parseTextOrEmpty,
  size: parseTextOrEmpty,
  page: normalizeCanvasPage,
})
