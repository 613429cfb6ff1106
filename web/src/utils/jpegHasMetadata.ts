// Holds Exif and XMP, such as the place and the camera.
const APP1 = 0xe1
// Holds IPTC, such as a caption.
const APP13 = 0xed
const START_OF_SCAN = 0xda
const END_OF_IMAGE = 0xd9

/** The markers RST0 to RST7 and TEM have no data. */
const isWithoutData = (marker: number) => (marker >= 0xd0 && marker <= 0xd7) || marker === 0x01

/** Whether a JPEG may contain metadata, such as the place where it was taken. Also true if the file can't be parsed. */
export function jpegHasMetadata(bytes: Uint8Array): boolean {
  if (bytes.length < 4 || bytes[0] !== 0xff || bytes[1] !== 0xd8) return true
  let offset = 2
  while (bytes.length - offset >= 4) {
    if (bytes[offset] !== 0xff) return true
    const marker = bytes[offset + 1] as number
    if (marker === START_OF_SCAN || marker === END_OF_IMAGE) return false
    if (marker === APP1 || marker === APP13) return true
    if (marker === 0xff) offset += 1
    else if (isWithoutData(marker)) offset += 2
    else {
      const length = ((bytes[offset + 2] as number) << 8) | (bytes[offset + 3] as number)
      if (length < 2) return true
      offset += 2 + length
    }
  }
  return true
}
