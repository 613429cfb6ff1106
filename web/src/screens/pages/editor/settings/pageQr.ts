import { i18nError } from '../../../../i18n/errorText.ts'
import { qrEncode } from '../../../../utils/qr.ts'

/** The width of the white border, in modules (the squares of a QR code). */
const QUIET_ZONE = 4
/** In pixels. A PNG may be slightly smaller. */
export const QR_SIZE = 1024

/** A module is a whole number of pixels wide, so that its edges are sharp. */
export async function qrPng(text: string): Promise<Blob> {
  const matrix = qrEncode(text)
  const modules = matrix.length + 2 * QUIET_ZONE
  const moduleSize = Math.floor(QR_SIZE / modules)
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = modules * moduleSize
  const context = canvas.getContext('2d')
  if (context) {
    context.fillStyle = '#ffffff'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.fillStyle = '#000000'
    for (const [y, row] of matrix.entries())
      for (const [x, isDark] of row.entries())
        if (isDark)
          context.fillRect(
            (x + QUIET_ZONE) * moduleSize,
            (y + QUIET_ZONE) * moduleSize,
            moduleSize,
            moduleSize,
          )
  }
  const blob = context && (await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png')))
  if (!blob) throw i18nError('pages.qr.failed', 'Could not draw the QR code.')
  return blob
}

export const pageQrFileName = (url: string, extension: 'png' | 'svg'): string =>
  `${url
    .replace(/^https:\/\//, '')
    .replace(/[^A-Za-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')}-qr.${extension}`
