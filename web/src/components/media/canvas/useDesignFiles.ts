import { cutText } from '../../../../../shared/cutText.ts'
import { logoOf, photoOf, textsOn } from '../../../../../shared/media/canvas/document.ts'
import { isFontGone } from '../../../../../shared/media/font.ts'
import type { OwnFonts } from '../../../data/media/fonts.ts'
import { useGlyphFonts } from '../../../data/media/glyphFonts.ts'
import { useAttachedMedia, useDownloadUrl, usePhotoUrl } from '../../../data/media/media.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'

export type DesignFiles = ReturnType<typeof useDesignFiles>

/** The photos, the logo and the fonts that a design shows, and what is wrong with them. */
export function useDesignFiles(
  wsId: string,
  { doc: { pages }, page }: CanvasDesign,
  logoMediaId: string | null,
  ownFonts: OwnFonts,
) {
  const { t } = useT()
  const ids = [...pages.map((one) => photoOf(one)?.mediaId), logoMediaId]
  const { byId: media, isComplete } = useAttachedMedia(wsId, ids.filter(Boolean) as string[])
  const texts = pages.flatMap(textsOn)
  const { fonts, isReady, failure, retry } = useGlyphFonts(texts, ownFonts)
  const logo = media[logoMediaId ?? '']
  const photoId = photoOf(page)?.mediaId

  const textWithoutFont = texts.find(({ font }) => isFontGone(font, ownFonts))?.text
  const isPhotoGone = photoId && isComplete && (media[photoId]?.status ?? 'failed') === 'failed'
  const problem =
    errorText(t, failure) ||
    (textWithoutFont !== undefined && t('canvas.fontGone', { text: cutText(textWithoutFont, 40) })) ||
    (isPhotoGone && t('canvas.photoGone')) ||
    (pages.some(logoOf) && isComplete && !logo && t('editor.noLogo'))

  return {
    media,
    /** Of the current page. */
    photoUrl: usePhotoUrl(media[photoId ?? '']),
    logo,
    logoUrl: useDownloadUrl(logo?.storagePath),
    /** Those that texts are drawn in, as far as they are there. */
    fonts,
    /** What the workspace has uploaded to choose from. */
    ownFonts,
    isReady: isReady && isComplete,
    /** Nothing is on its way that could not come. */
    isWaiting: !isReady && !problem,
    problem,
    /** Where the problem is one that may be over. */
    retry: failure ? retry : undefined,
  }
}
