import { jpegHasMetadata } from './jpegHasMetadata.ts'

const SMALL_JPEG_BYTES = 204_800

interface CompressOptions {
  maxWidth?: number
  maxHeight?: number
  quality?: number
  /** Saves a picture with transparent parts as a PNG. By default, these parts become white. */
  keepTransparency?: boolean
}

/**
 * Converts an image to an upright JPEG (or a PNG, see `keepTransparency`) without the camera's metadata, and shrinks it
 * if it is large. Returns the original file if that is impossible or unnecessary.
 */
export async function compressImage(file: File, options: CompressOptions = {}): Promise<File> {
  if (!file?.type.startsWith('image/') || (await needsNoCompression(file))) return file
  const picture = await decode(file)
  if (!picture) return file
  const { maxWidth = 2048, maxHeight = 2048, quality = 0.88, keepTransparency = false } = options
  try {
    const scale = Math.min(1, maxWidth / picture.width, maxHeight / picture.height)
    const canvas = draw(picture, scale)
    const [type, extension] =
      keepTransparency && hasTransparency(canvas) ? ['image/png', 'png'] : ['image/jpeg', 'jpg']
    if (type === 'image/jpeg') fillTransparency(canvas)
    const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
    if (!blob) return file
    const name = `${file.name.replace(/\.[^.]*$/, '') || 'image'}.${extension}`
    return new File([blob], name, { type, lastModified: Date.now() })
  } catch (error) {
    console.warn('[compressImage] canvas error, using original', error)
    return file
  } finally {
    picture.close()
  }
}

async function needsNoCompression(file: File): Promise<boolean> {
  if (file.type !== 'image/jpeg' || file.size >= SMALL_JPEG_BYTES) return false
  try {
    return !jpegHasMetadata(new Uint8Array(await file.arrayBuffer()))
  } catch {
    return false
  }
}

async function decode(file: File): Promise<ImageBitmap | null> {
  try {
    return await createImageBitmap(file, { imageOrientation: 'from-image' })
  } catch {
    return null
  }
}

const contextOf = (canvas: HTMLCanvasElement) => canvas.getContext('2d') as CanvasRenderingContext2D

function draw(picture: ImageBitmap, scale: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(picture.width * scale)
  canvas.height = Math.round(picture.height * scale)
  contextOf(canvas).drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** Every fourth byte is the opacity of a pixel. */
const hasTransparency = (canvas: HTMLCanvasElement): boolean =>
  contextOf(canvas)
    .getImageData(0, 0, canvas.width, canvas.height)
    .data.some((byte, index) => index % 4 === 3 && byte < 255)

function fillTransparency(canvas: HTMLCanvasElement): void {
  const context = contextOf(canvas)
  context.globalCompositeOperation = 'destination-over'
  context.fillStyle = '#FFFFFF'
  context.fillRect(0, 0, canvas.width, canvas.height)
}
