/*
 * Computes changed canvas pages and layers without mutating the ones passed in, so the results
 * suit the update callbacks that `changePage` in useCanvasDesign.ts takes. The order of `layers`
 * is the stacking order, and a photo belongs at index 0, under everything else. Replacing the
 * content of a page with a layout or a template keeps the page's own photo and swaps the rest.
 */
import type { BrandKit } from '../../../../../shared/brand/kit.ts'
import { type CanvasPage, type CanvasTemplate, photoOf } from '../../../../../shared/media/canvas/document.ts'
import {
  type CanvasLayer,
  newLayerId,
  type PhotoLayer,
  type PlacedLayer,
  photoLayer,
  rescaleLayers,
} from '../../../../../shared/media/canvas/layers.ts'
import {
  buildTemplateLayers,
  PHOTO_LAYOUTS,
  type TemplateKey,
} from '../../../../../shared/media/canvas/layouts.ts'
import { CANVAS_SIZE_KEYS, CANVAS_SIZES, type CanvasSize } from '../../../../../shared/media/canvas/sizes.ts'
import { parseOption } from '../../../../../shared/stored.ts'
import type { PostTemplateTexts } from '../../../../../shared/workspaces/starters/postTemplates.ts'

const isPhoto = (layer: CanvasLayer): layer is PhotoLayer => layer.kind === 'photo'

export const hasLayersBesidesPhoto = ({ layers }: CanvasPage): boolean => !layers.every(isPhoto)

export const removePhoto = (page: CanvasPage): CanvasPage => ({
  ...page,
  layers: page.layers.filter((layer) => !isPhoto(layer)),
})

/**
 * Puts the photo at the bottom, in place of the previous one. Also removes opaque rectangles that cover the whole page,
 * since they would hide the photo.
 */
export function placePhoto(page: CanvasPage, mediaId: string, size: CanvasSize): CanvasPage {
  const { width, height } = CANVAS_SIZES[size]
  // The bounds are inequalities, so a rectangle that sticks out past the page edges counts as
  // well. One with opacity 0.9 stays, because the photo shows through it.
  const hidesAll = (layer: CanvasLayer) =>
    layer.kind === 'rect' &&
    layer.opacity >= 1 &&
    layer.x <= 0 &&
    layer.y <= 0 &&
    layer.w >= width &&
    layer.h >= height
  // The new photo inherits the darkening of the one it replaces, or 0 if there was none.
  const photo = photoLayer(mediaId, { darken: photoOf(page)?.darken ?? 0 })
  return { ...page, layers: [photo, ...removePhoto(page).layers.filter((layer) => !hidesAll(layer))] }
}

/** Layers can't move below the photo. */
export function moveLayer(page: CanvasPage, id: string, by: 1 | -1): CanvasPage {
  const at = page.layers.findIndex((layer) => layer.id === id)
  const [layer, other] = [page.layers[at], page.layers[at + by]]
  // An unknown id gives index -1 and so no `layer`, and a step past the top gives no `other`. Both
  // must return here, since `with` throws on an index out of range. In [photo, a, b], moving a by
  // -1 changes nothing, while moving it by 1 gives [photo, b, a].
  if (!layer || !other || isPhoto(other)) return page
  return { ...page, layers: page.layers.with(at, other).with(at + by, layer) }
}

const COPY_OFFSET = 30

export const copyLayer = (layer: PlacedLayer) => ({
  ...layer,
  id: newLayerId(),
  x: layer.x + COPY_OFFSET,
  y: layer.y + COPY_OFFSET,
})

/**
 * The deep clone keeps nested values from being shared with the source, and the fresh ids keep a
 * copy from being mistaken for its original where layers are looked up by id.
 */
const withNewIds = (layers: CanvasLayer[]): CanvasLayer[] =>
  layers.map((layer) => ({ ...structuredClone(layer), id: newLayerId() }))

export const copyPage = (page: CanvasPage): CanvasPage => ({ ...page, layers: withNewIds(page.layers) })

const PHOTO_LAYOUT_DARKEN = 0.4

export function replaceWithLayout(
  page: CanvasPage,
  key: TemplateKey,
  size: CanvasSize,
  brand: BrandKit,
  texts: Partial<PostTemplateTexts>,
): CanvasPage {
  const photos = page.layers.filter(isPhoto)
  const { bg, layers } = buildTemplateLayers(key, size, brand, photos.length > 0, texts)
  // Layouts made for a photo set its darkening to 0.4, whatever it was before. Under other layouts
  // the photo keeps its own value.
  const photoLayers = PHOTO_LAYOUTS.includes(key)
    ? photos.map((photo) => ({ ...photo, darken: PHOTO_LAYOUT_DARKEN }))
    : photos
  return { bg, layers: [...photoLayers, ...layers] }
}

export function replaceWithTemplate(
  page: CanvasPage,
  template: CanvasTemplate,
  size: CanvasSize,
): CanvasPage {
  // A template whose stored size isn't a known key is treated as having the size of the current
  // design, so its layers are rescaled between equal sizes.
  const from = parseOption(template.size, CANVAS_SIZE_KEYS) ?? size
  const templateLayers = rescaleLayers(
    withNewIds(removePhoto(template.page).layers),
    CANVAS_SIZES[from],
    CANVAS_SIZES[size],
  )
  // An empty background in the template falls back to that of the page. The template's own photo
  // was removed above, so only the page's photo remains.
  return { bg: template.page.bg || page.bg, layers: [...page.layers.filter(isPhoto), ...templateLayers] }
}
