/*
 * Shrinks a picture for an e-mail, and encodes it as JPEG if it is opaque or else as PNG. The
 * original is decoded once into raw pixels, from which the encoders are tried in turn until a
 * result fits in `MAX_BYTES`.
 */
import sharp, { type Sharp } from 'sharp'
import type { FileSource } from '../files/contentStore.ts'
import { openPicture, type PreparedFile } from './preparePicture.ts'
import { withFileErrors } from './taskError.ts'

/** An e-mail is 600 pixels wide, and high-resolution screens show two pixels for each. */
const MAX_WIDTH = 1200
const MAX_HEIGHT = 6000
const MAX_BYTES = 120_000

/** Best quality first. The first result that is small enough is used, or else the last. */
const JPEG_ENCODERS = [84, 76, 68, 60].map(
  (quality) => (picture: Sharp) => picture.jpeg({ quality, mozjpeg: true }),
)
/**
 * Each step gives up more: first nothing, then colours, then also half the width.
 */
const PNG_ENCODERS = [
  (picture: Sharp) => picture.png({ compressionLevel: 9 }),
  (picture: Sharp) => picture.png({ palette: true }),
  (picture: Sharp) =>
    picture.resize({ width: MAX_WIDTH / 2, withoutEnlargement: true }).png({ palette: true }),
]

export async function prepareMailPicture(original: FileSource): Promise<PreparedFile> {
  const { data, info } = await withFileErrors(async () => {
    const picture = openPicture(original)
    const { format } = await picture.metadata()
    return picture
      .resize({ width: MAX_WIDTH, height: MAX_HEIGHT, fit: 'inside', withoutEnlargement: format !== 'svg' })
      .raw()
      .toBuffer({ resolveWithObject: true })
  })
  // Raw pixels don't tell their own size or channels, so `info` has to go with them. Each encoder
  // gets a fresh pipeline, so one encoder's settings don't affect the next.
  const picture = () => sharp(data, { raw: info })
  const { isOpaque } = await picture().stats()
  let bytes = Buffer.of()
  for (const encode of isOpaque ? JPEG_ENCODERS : PNG_ENCODERS) {
    bytes = await encode(picture()).toBuffer()
    if (bytes.length <= MAX_BYTES) break
  }
  return { bytes, contentType: isOpaque ? 'image/jpeg' : 'image/png' }
}
