import { createDocumentNormalizer, parseText } from '../stored.ts'
import { isLibraryFont, isSystemFont } from './canvas/fonts.ts'

/** A font that the workspace has uploaded for text on pictures. The backend reads `family` from the file. */
export interface Font {
  id: string
  fileName?: string
  storagePath?: string
  status?: string
  family?: string
  url?: string
}

export const normalizeFont = createDocumentNormalizer<Font>({
  fileName: parseText,
  storagePath: parseText,
  status: parseText,
  family: parseText,
  url: parseText,
})

export const fontName = ({ family, fileName, id }: Font): string => family || fileName || id

export const isFontGone = (
  font: string,
  uploadedFonts: { isKnown: boolean; byId: Partial<Record<string, Font>> },
): boolean =>
  uploadedFonts.isKnown && !uploadedFonts.byId[font] && !isSystemFont(font) && !isLibraryFont(font)
