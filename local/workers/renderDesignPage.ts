import sharp, { type Matrix3x3, type Sharp } from 'sharp'
import { renderCompositionSvg } from '../../shared/media/canvas/compositionSvg.ts'
import { type CanvasPage, logoOf, photoOf } from '../../shared/media/canvas/document.ts'
import { type GlyphFont, wrapFont } from '../../shared/media/canvas/glyphFont.ts'
import type { LogoLayer, PhotoLayer } from '../../shared/media/canvas/layers.ts'
import { CANVAS_SIZES, type CanvasSize, type PixelSize } from '../../shared/media/canvas/sizes.ts'
import type { FileSource } from '../files/contentStore.ts'
import { openPicture } from './preparePicture.ts'
import { readSource } from './readSource.ts'
import { withFileErrors } from './taskError.ts'

export interface DesignPageTask {
  page: CanvasPage
  size: CanvasSize
  /** By the key that `glyphFontKey` returns. */
  fonts: Record<string, FileSource>
  photo?: FileSource
  logo?: FileSource
}

export interface RenderedPage {
  bytes: Buffer
  contentType: string
  extension: string
}

export async function renderDesignPage({ page, size, ...files }: DesignPageTask): Promise<RenderedPage> {
  const pixels = CANVAS_SIZES[size]
  const fonts = Object.entries(files.fonts).map(([key, file]) => [key, openFont(file)])
  const { svg } = renderCompositionSvg({ size, ...page }, Object.fromEntries(fonts))
  const photo = photoOf(page)
  const logo = logoOf(page)
  const drawings = [
    svg,
    ...(logo && logo.w > 0 && logo.h > 0 && files.logo
      ? [await renderLogoLayer(files.logo, logo, pixels)]
      : []),
  ]
  const layers = drawings.map((drawing) => ({ input: Buffer.from(drawing), unlimited: true }))
  if (photo && files.photo) {
    const picture = (await renderPhoto(files.photo, photo, pixels)).composite(layers)
    // A photo is much smaller as a JPEG than as a PNG.
    const bytes = await picture.jpeg({ quality: 95, chromaSubsampling: '4:4:4' }).toBuffer()
    return { bytes, contentType: 'image/jpeg', extension: 'jpg' }
  }
  const background = sharp({ create: { ...pixels, channels: 3, background: '#ffffff' } })
  return {
    bytes: await background.composite(layers).png().toBuffer(),
    contentType: 'image/png',
    extension: 'png',
  }
}

/** A font that opens may still have a broken letter. So measuring and drawing a text may also throw a `TaskError`. */
function openFont(file: FileSource): GlyphFont {
  const font = withFileErrors(() => wrapFont(readSource(file)))
  return {
    ...font,
    width: (...text) => withFileErrors(() => font.width(...text)),
    path: (...text) => withFileErrors(() => font.path(...text)),
  }
}

/** The weights of red, green and blue in the CSS filter `grayscale`. */
const GREY_WEIGHTS = [0.2126, 0.7152, 0.0722] as const

/** The colour matrix of the CSS filter `saturate`. */
const saturation = (by: number): Matrix3x3 => [
  [0.213 + 0.787 * by, 0.715 - 0.715 * by, 0.072 - 0.072 * by],
  [0.213 - 0.213 * by, 0.715 + 0.285 * by, 0.072 - 0.072 * by],
  [0.213 - 0.213 * by, 0.715 - 0.715 * by, 0.072 + 0.928 * by],
]

/** Added before fractions are cut off, so that values are rounded. */
const ROUND = 0.5

/** The photo's filters have the same effect as the CSS filters in the editor. */
async function renderPhoto(photo: FileSource, { adjust }: PhotoLayer, size: PixelSize): Promise<Sharp> {
  const steps: (false | ((image: Sharp) => Sharp))[] = [
    adjust.brightness !== 1 && ((image) => image.linear(adjust.brightness, ROUND)),
    adjust.contrast !== 1 &&
      ((image) => image.linear(adjust.contrast, 127.5 * (1 - adjust.contrast) + ROUND)),
    adjust.saturation !== 1 && ((image) => image.recomb(saturation(adjust.saturation)).linear(1, ROUND)),
    adjust.mono &&
      ((image) => image.recomb([[...GREY_WEIGHTS], [...GREY_WEIGHTS], [...GREY_WEIGHTS]]).linear(1, ROUND)),
  ]
  const raw = { raw: { ...size, channels: 3 } } as const
  let pixels = await withFileErrors(() =>
    openPicture(photo)
      .resize({ ...size, fit: 'cover' })
      .flatten({ background: '#ffffff' })
      .raw()
      .toBuffer(),
  )
  // Each filter gets its own `sharp` call, because a single call would apply them in a fixed order of its own.
  for (const step of steps) if (step) pixels = await step(sharp(pixels, raw)).raw().toBuffer()
  return sharp(pixels, raw)
}

async function renderLogoLayer(logo: FileSource, { x, y, w, h, opacity = 1 }: LogoLayer, page: PixelSize) {
  const [width, height] = [Math.min(w, 2 * page.width), Math.min(h, 2 * page.height)].map(Math.round)
  const picture = await withFileErrors(() =>
    openPicture(logo)
      .resize({ width: width || 1, height: height || 1, fit: 'inside' })
      .png()
      .toBuffer(),
  )
  const box = `x="${x}" y="${y}" width="${w}" height="${h}" opacity="${opacity}"`
  const source = `data:image/png;base64,${picture.toString('base64')}`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${page.width}" height="${page.height}"><image ${box} href="${source}"/></svg>`
}
