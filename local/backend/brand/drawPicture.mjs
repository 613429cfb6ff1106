import { buffer } from 'node:stream/consumers'
import sharp from 'sharp'

const MAX_PIXELS = 40_000_000
const MAX_SIDE = 1000

/** Reads a picture or a drawing, and writes it as a PNG. A program of its own, so that it can be stopped. */
const source = sharp(await buffer(process.stdin), { limitInputPixels: MAX_PIXELS })
const { format } = await source.metadata()
const picture = await source
  .resize({ width: MAX_SIDE, height: MAX_SIDE, fit: 'inside', withoutEnlargement: format !== 'svg' })
  .png()
  .toBuffer()
process.stdout.write(picture)
