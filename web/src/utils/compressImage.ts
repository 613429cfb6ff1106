import { jpegHasMetadata } from './jpegHasMetadata.ts'

const SMALL_JPEG_BYTES = 204_800

interface CompressOptions {
  maxWidth?: number
  maxHeight?: number
  quality?: number
}

/**
 * A picture as a JPEG of a sensible size, upright, and without what the camera wrote into it. Whatever can't be
 * decoded comes back as it is.
 */
export async function compressImage(file: File, options: CompressOptions = {}): Promise<File> {
  if (!file?.type.startsWith('image/') || (await isFineAlready(file))) return file
  const picture = await decode(file)
  if (!picture) return file
  const { maxWidth = 2048, maxHeight = 2048, quality = 0.88 } = options
  try {
    const scale = Math.min(1, maxWidth / picture.width, maxHeight / picture.height)
    const blob = await drawJpeg(picture, scale, quality)
    if (!blob) return file
    const name = file.name ? `${file.name.replace(/\.[^.]*$/, '')}.jpg` : 'image.jpg'
    return new File([blob], name, { type: 'image/jpeg', lastModified: Date.now() })
  } catch (error) {
    console.warn('[compressImage] canvas error, using original', error)
    return file
  } finally {
    picture.close()
  }
}

async function isFineAlready(file: File): Promise<boolean> {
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

function drawJpeg(picture: ImageBitmap, scale: number, quality: number): Promise<Blob | null> {
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(picture.width * scale)
  canvas.height = Math.round(picture.height * scale)
  const context = canvas.getContext('2d') as CanvasRenderingContext2D
  context.fillStyle = '#FFFFFF'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality))
}
