import { documentNormalizer, textOf } from '../stored.ts'
import { isLibraryFont, isSystemFont } from './canvas/fonts.ts'

/** A font of the workspace's own, for text on pictures. The backend reads its family name. */
export interface Font {
  id: string
  fileName?: string
  storagePath?: string
  status?: string
  family?: string
  url?: string
}

export const normalizeFont = documentNormalizer<Font>({
  fileName: textOf,
  storagePath: textOf,
  status: textOf,
  family: textOf,
  url: textOf,
})

export const fontName = ({ family, fileName, id }: Font): string => family || fileName || id

/** Whether a text is set in a font that the workspace no longer has. */
export const isFontGone = (
  font: string,
  own: { isKnown: boolean; byId: Partial<Record<string, Font>> },
): boolean => own.isKnown && !own.byId[font] && !isSystemFont(font) && !isLibraryFont(font)
