/*
 * Turns a logo into a PNG of at most 1000 by 1000 pixels.
 */
import sharp from 'sharp'

const MAX_PIXELS = 40_000_000
const MAX_SIDE = 1000

export async function drawLogo(logo: Buffer): Promise<Buffer> {
  const source = sharp(logo, { limitInputPixels: MAX_PIXELS })
  const { format } = await source.metadata()
  // Only an SVG is enlarged: one of 200 by 100 becomes 1000 by 500.
  return source
    .resize({ width: MAX_SIDE, height: MAX_SIDE, fit: 'inside', withoutEnlargement: format !== 'svg' })
    .png()
    .toBuffer()
}
