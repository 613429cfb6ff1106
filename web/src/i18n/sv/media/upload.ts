/*
 * Swedish error messages for uploads that are refused because of a missing file, a wrong type or
 * too large a size.
 */
import type { upload as uploadEn } from '../../en/media/upload.ts'

/**
 * tooBig takes its limit from {max}, but fontTooBig has 5 MB written into the text and must be
 * edited if the font limit changes. The same goes for the .ttf and .otf endings in fontType.
 */
export const upload: Record<keyof typeof uploadEn, string> = {
  'upload.err.fontTooBig': 'Typsnittsfiler får vara högst 5 MB.',
  'upload.err.fontType': 'Ladda upp en .ttf- eller .otf-fil.',
  'upload.err.noFile': 'Ingen fil vald.',
  'upload.err.notImage': 'Här går det bara att använda bilder.',
  'upload.err.tooBig': 'Filen är större än {max}.',
  'upload.err.type': 'Bara bilder och videor går att ladda upp.',
}
