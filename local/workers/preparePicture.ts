/*
 * Makes a thumbnail, a large version and one crop for each shape from a picture, without enlarging
 * it. The original is decoded once and turned upright. The size, the check for transparency and
 * all variants are taken from that upright copy.
 */
import sharp, { type Sharp } from 'sharp'
import type { MediaVariant } from '../../shared/media/media.ts'
import type { FileSource } from '../files/contentStore.ts'
import { readSource } from './readSource.ts'
import { withFileErrors } from './taskError.ts'

/** The largest size of each crop. */
const CROPS: Partial<Record<MediaVariant, [width: number, height: number]>> = {
  '4x5': [1080, 1350],
  '9x16': [1080, 1920],
  '16x9': [1920, 1080],
}

const THUMB_SIZE = 480
const FULL_SIZE = 2048
const MAX_PIXELS = 120_000_000
const WHITE = '#ffffff'

export interface PreparedFile {
  bytes: Buffer
  contentType: string
}

export interface PreparedPicture {
  width: number
  height: number
  hasAlpha: boolean
  variants: Record<MediaVariant, PreparedFile>
}

/**
 * The file is read at once, but the picture is decoded only when the pipeline runs. Damage, or
 * more than `MAX_PIXELS`, therefore shows up where the result is awaited.
 */
export const openPicture = (original: FileSource): Sharp =>
  sharp(readSource(original), { limitInputPixels: MAX_PIXELS }).autoOrient()

/** The thumbnail of a transparent picture stays transparent. All other variants get a white background. */
export async function preparePicture(original: FileSource): Promise<PreparedPicture> {
  // The size in `info` is the one after turning: a photo stored as 4000 by 3000 with a quarter
  // turn counts as 3000 by 4000.
  const upright = await withFileErrors(() => openPicture(original).toBuffer({ resolveWithObject: true }))
  const { width, height } = upright.info
  // Looks at the pixels, so an alpha channel that is opaque throughout doesn't count.
  const hasAlpha = !(await sharp(upright.data).stats()).isOpaque
  const picture = () => sharp(upright.data)
  const jpeg = async (image: Sharp): Promise<PreparedFile> => ({
    bytes: await image
      .flatten({ background: WHITE })
      // Without chroma subsampling, coloured letters stay sharp.
      .jpeg({ quality: 86, chromaSubsampling: '4:4:4' })
      .toBuffer(),
    contentType: 'image/jpeg',
  })
  const inside = (size: number) =>
    picture().resize({ width: size, height: size, fit: 'inside', withoutEnlargement: true })
  const cropped = ([maxWidth, maxHeight]: [number, number]) => {
    // Shrinks the crop to fit the picture and keeps its shape. For `4x5` and a picture of 1000 by
    // 1000, the scale is 1000 / 1350, and the crop becomes 800 by 1000.
    const scale = Math.min(1, width / maxWidth, height / maxHeight)
    return picture().resize(Math.round(maxWidth * scale) || 1, Math.round(maxHeight * scale) || 1, {
      fit: 'cover',
    })
  }
  // The crops are started here and awaited last, so they are made while the thumbnail and the
  // large version are.
  const crops = Object.entries(CROPS).map(async ([name, size]) => [name, await jpeg(cropped(size))] as const)
  const thumb = hasAlpha
    ? { bytes: await inside(THUMB_SIZE).png().toBuffer(), contentType: 'image/png' }
    : await jpeg(inside(THUMB_SIZE))
  return {
    width,
    height,
    hasAlpha,
    variants: {
      thumb,
      full: await jpeg(inside(FULL_SIZE)),
      ...Object.fromEntries(await Promise.all(crops)),
    } as PreparedPicture['variants'],
  }
}
