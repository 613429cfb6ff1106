/*
 * Defines the kinds of layer on a canvas page and the two ways to get one: builders such as
 * `textLayer` for new layers, and `parseLayers` for stored ones. `kind` tells the types apart and
 * also picks the normalizer, so a new kind needs both an entry in `NORMALIZERS` and a place in the
 * list in `parseLayers`. `rescaleLayers` fits layers to another page size and leaves the given
 * ones unchanged.
 */
import {
  createNormalizer,
  isRecord,
  parseBoolean,
  parseId,
  parseList,
  parseNonEmptyText,
  parseNumber,
  parseOption,
  parseTextOrEmpty,
} from '../../stored.ts'
import { NEUTRAL_ADJUST, normalizeAdjust, type PhotoAdjust } from './photoAdjust.ts'
import type { PixelSize } from './sizes.ts'

/**
 * Has no height, because that of a text follows from its wrapped lines. Rectangles and logos add
 * their own `h`.
 */
interface Box {
  x: number
  y: number
  w: number
}

export const TEXT_ALIGNS = ['left', 'center', 'right'] as const

export interface TextLayer extends Box {
  id: string
  kind: 'text'
  text: string
  /** "sans-serif", "serif", the id of an uploaded font, or "g:" and a font family, such as "g:Lora". */
  font: string
  size: number
  weight: number
  italic: boolean
  color: string
  align: (typeof TEXT_ALIGNS)[number]
  /** As a multiple of the font size. */
  lineHeight: number
  letterSpacing: number
  upper: boolean
  /** Background colour behind each line, or null. */
  bg: string | null
  bgRadius: number
  pad: number
  opacity?: number
}

export interface RectLayer extends Box {
  id: string
  kind: 'rect'
  h: number
  /** A colour, or "none". */
  fill: string
  radius: number
  opacity: number
  stroke?: string
  strokeWidth?: number
}

/** A photo always covers the whole page. */
export interface PhotoLayer {
  id: string
  kind: 'photo'
  mediaId: string
  /** Opacity of the black overlay, from 0 to 1. */
  darken: number
  adjust: PhotoAdjust
}

export interface LogoLayer extends Box {
  id: string
  kind: 'logo'
  h: number
  opacity?: number
}

export const MAX_LAYER_TEXT = 3000

export type CanvasLayer = TextLayer | RectLayer | PhotoLayer | LogoLayer

/**
 * The layers that have a position, and so can be moved or resized.
 */
export type PlacedLayer = Exclude<CanvasLayer, PhotoLayer>

let layerCount = 0

/**
 * The counter keeps ids apart when several layers are made within the same millisecond.
 */
export const newLayerId = (): string => `l${Date.now().toString(36)}${layerCount++}`

/**
 * Leaves out `id` and `kind`, so that the builders alone set them.
 */
type Fields<Layer> = Partial<Omit<Layer, 'id' | 'kind'>>

/**
 * Given fields are spread last and win over the defaults, even a field that is passed as
 * undefined. The default box is centred on a page 1080 wide: 90 + 900 + 90.
 */
export const textLayer = (fields: Fields<TextLayer> = {}): TextLayer => ({
  id: newLayerId(),
  kind: 'text',
  x: 90,
  y: 400,
  w: 900,
  text: 'Your text',
  font: 'sans-serif',
  size: 64,
  weight: 800,
  italic: false,
  color: '#ffffff',
  align: 'center',
  lineHeight: 1.15,
  letterSpacing: 0,
  upper: false,
  bg: null,
  bgRadius: 24,
  pad: 18,
  ...fields,
})

/**
 * The default leaves a margin of 60 on each side of a page of 1080 by 1080.
 */
export const rectLayer = (fields: Fields<RectLayer> = {}): RectLayer => ({
  id: newLayerId(),
  kind: 'rect',
  x: 60,
  y: 60,
  w: 960,
  h: 960,
  fill: '#000000',
  radius: 0,
  opacity: 0.5,
  ...fields,
})

/**
 * `adjust` is a fresh copy, so that changing one photo's settings can't change the shared neutral
 * ones.
 */
export const photoLayer = (mediaId: string, fields: Fields<PhotoLayer> = {}): PhotoLayer => ({
  id: newLayerId(),
  kind: 'photo',
  mediaId,
  darken: 0.4,
  adjust: { ...NEUTRAL_ADJUST },
  ...fields,
})

export const logoLayer = (fields: Fields<LogoLayer> = {}): LogoLayer => ({
  id: newLayerId(),
  kind: 'logo',
  x: 900,
  y: 900,
  w: 140,
  h: 140,
  ...fields,
})

const readCoordinate = (value: unknown): number => parseNumber(value) ?? 0

/**
 * Clamps to the range from 0 to 1, so 1.7 becomes 1. A missing value stays undefined, because the
 * default differs by field: 1 for a rectangle's opacity, 0 for `darken`.
 */
function readFraction(value: unknown): number | undefined {
  const fraction = parseNumber(value)
  return fraction === undefined ? undefined : Math.min(1, Math.max(0, fraction))
}

/**
 * A stored layer without an id gets a new one on each read, so two reads of the same data give
 * different ids.
 */
const layerIdOf = (value: unknown): string => parseNonEmptyText(value) ?? newLayerId()

/**
 * Fields that are missing in a stored layer get these defaults. New layers get those of `textLayer`, `rectLayer` and so
 * on.
 */
const NORMALIZERS = {
  text: createNormalizer<TextLayer>({
    id: layerIdOf,
    // A constant is enough, since `parseLayers` has matched the stored kind before it picks this
    // normalizer.
    kind: () => 'text',
    x: readCoordinate,
    y: readCoordinate,
    w: readCoordinate,
    text: parseTextOrEmpty,
    font: (value) => parseId(value) ?? 'sans-serif',
    size: (value) => parseNumber(value) ?? 64,
    weight: (value) => parseNumber(value) ?? 400,
    italic: (value) => parseBoolean(value) ?? false,
    color: (value) => parseNonEmptyText(value) ?? '#ffffff',
    align: (value) => parseOption(value, TEXT_ALIGNS) ?? 'left',
    // `||` also replaces a stored 0, which would put all lines on top of each other. `size` above
    // uses `??` and keeps a 0.
    lineHeight: (value) => parseNumber(value) || 1.15,
    letterSpacing: readCoordinate,
    upper: (value) => parseBoolean(value) ?? false,
    // An absent background is null, which makes the renderer leave out the boxes behind the lines.
    bg: (value) => parseNonEmptyText(value) ?? null,
    bgRadius: readCoordinate,
    pad: readCoordinate,
    opacity: readFraction,
  }),
  rect: createNormalizer<RectLayer>({
    id: layerIdOf,
    kind: () => 'rect',
    x: readCoordinate,
    y: readCoordinate,
    w: readCoordinate,
    h: readCoordinate,
    fill: (value) => parseNonEmptyText(value) ?? 'none',
    radius: readCoordinate,
    opacity: (value) => readFraction(value) ?? 1,
    stroke: parseNonEmptyText,
    strokeWidth: parseNumber,
  }),
  photo: createNormalizer<PhotoLayer>({
    id: layerIdOf,
    kind: () => 'photo',
    // An empty id stands for a photo layer without a picture. The renderer then still draws the
    // page's background.
    mediaId: (value) => parseId(value) ?? '',
    darken: (value) => readFraction(value) ?? 0,
    adjust: normalizeAdjust,
  }),
  logo: createNormalizer<LogoLayer>({
    id: layerIdOf,
    kind: () => 'logo',
    x: readCoordinate,
    y: readCoordinate,
    w: readCoordinate,
    h: readCoordinate,
    opacity: readFraction,
  }),
} satisfies Record<CanvasLayer['kind'], (stored: unknown) => CanvasLayer>

/** Drops layers of unknown kinds, which a newer version of the client may have stored. */
export const parseLayers = (value: unknown): CanvasLayer[] =>
  parseList(value, (layer) => {
    // False for a value that is not a record, and undefined for an unknown kind. Both make the
    // callback return undefined.
    const kind = isRecord(layer) && parseOption(layer.kind, ['text', 'rect', 'photo', 'logo'])
    return kind ? NORMALIZERS[kind](layer) : undefined
  })

/** Strokes, radii, paddings and letter spacing keep their size in pixels. */
export function rescaleLayers(layers: CanvasLayer[], from: PixelSize, to: PixelSize): CanvasLayer[] {
  // From 1000 by 1000 to 2000 by 500 the factors are 2 and 0.5: a rectangle of 100 by 100 at 300,
  // 400 becomes 200 by 50 at 600, 200.
  const [across, down] = [to.width / from.width, to.height / from.height]
  return layers.map((layer) => {
    if (layer.kind === 'photo') return layer
    const box = {
      x: Math.round(layer.x * across),
      y: Math.round(layer.y * down),
      w: Math.round(layer.w * across),
    }
    // The font size follows the width, like the box, so that lines break in about the same places.
    // The change in page height moves a text but does not resize it.
    if (layer.kind === 'text') return { ...layer, ...box, size: Math.round(layer.size * across) }
    return { ...layer, ...box, h: Math.round(layer.h * down) }
  })
}
