import { qrCodewords } from './qrCodewords.ts'
import { qrApplyBestMask } from './qrMasks.ts'
import { type Matrix, qrBaseMatrix, qrPlaceData } from './qrMatrix.ts'

/** QR codes by ISO/IEC 18004, always in byte mode, with error correction level M, and in versions 1 to 10. */

/** Throws if the text is too long. */
export function qrEncode(text?: unknown): Matrix {
  const { version, codewords } = qrCodewords(new TextEncoder().encode(String(text ?? '')))
  const base = qrBaseMatrix(version)
  qrPlaceData(base, codewords)
  return qrApplyBestMask(base)
}

interface SvgOptions {
  size?: number
  /** The width of the empty border, in squares of the code. */
  margin?: number
  dark?: string
  light?: string
}

export function qrSvg(text?: unknown, options: SvgOptions = {}): string {
  const { size = 256, margin = 4, dark = '#000', light = '#fff' } = options
  const matrix = qrEncode(text)
  const side = matrix.length + 2 * margin
  const squares = matrix.flatMap((row, y) =>
    row.map((isDark, x) => (isDark ? `M${x + margin} ${y + margin}h1v1h-1z` : '')),
  )
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${side} ${side}" ` +
    `shape-rendering="crispEdges"><rect width="${side}" height="${side}" fill="${light}"/>` +
    `<path d="${squares.join('')}" fill="${dark}"/></svg>`
  )
}

export const qrDataUri = (text?: unknown, options?: SvgOptions): string =>
  `data:image/svg+xml;utf8,${encodeURIComponent(qrSvg(text, options))}`

export function qrFileName(name?: unknown): string {
  const words = String(name || 'link').replace(/[^\p{L}\p{N}_-]+/gu, '-')
  return `${words.replace(/^-+|-+$/g, '') || 'link'}-qr.svg`
}
