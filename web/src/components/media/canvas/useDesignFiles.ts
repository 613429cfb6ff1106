/*
 * Gathers what is needed to draw a design: the media of its pages, the logo and the fonts for its
 * texts. It also reduces whatever stands in the way to a single `problem` message. Media and fonts
 * load for all pages at once, but a photo that is gone is reported just for the page on show.
 */
import { logoOf, photoOf, textsOn } from '../../../../../shared/media/canvas/document.ts'
import { isFontGone } from '../../../../../shared/media/font.ts'
import { truncateAtWord } from '../../../../../shared/truncate.ts'
import type { UploadedFonts } from '../../../data/media/fonts.ts'
import { useGlyphFonts } from '../../../data/media/glyphFonts.ts'
import { useAttachedMedia, useDownloadUrl, usePhotoUrl } from '../../../data/media/media.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'

export type DesignFiles = ReturnType<typeof useDesignFiles>

export function useDesignFiles(
  wsId: string,
  { doc: { pages }, page }: CanvasDesign,
  logoMediaId: string | null,
  uploadedFonts: UploadedFonts,
) {
  const { t } = useT()
  const ids = [...pages.map((one) => photoOf(one)?.mediaId), logoMediaId]
  const { byId: media, isComplete } = useAttachedMedia(wsId, ids.filter(Boolean) as string[])
  const texts = pages.flatMap(textsOn)
  const { fonts, isReady, failure, retry } = useGlyphFonts(texts, uploadedFonts)
  const logo = media[logoMediaId ?? '']
  const photoId = photoOf(page)?.mediaId

  const textWithoutFont = texts.find(({ font }) => isFontGone(font, uploadedFonts))?.text
  // Before the media are complete, a missing entry only means that it is still loading. After
  // that, it counts as failed.
  const isPhotoGone = photoId && isComplete && (media[photoId]?.status ?? 'failed') === 'failed'
  // The first problem in this order is the one shown. The font check compares with undefined,
  // because the text that lacks its font may be an empty string, which is falsy.
  const problem =
    errorText(t, failure) ||
    (textWithoutFont !== undefined && t('canvas.fontGone', { text: truncateAtWord(textWithoutFont, 40) })) ||
    (isPhotoGone && t('canvas.photoGone')) ||
    (pages.some(logoOf) && isComplete && !logo && t('editor.noLogo'))

  // `isReady` waits for both fonts and media. `retry` is offered just for a failure to load fonts,
  // since the other problems need a change to the design or its files.
  return {
    media,
    photoUrl: usePhotoUrl(media[photoId ?? '']),
    logo,
    logoUrl: useDownloadUrl(logo?.storagePath),
    fonts,
    uploadedFonts,
    isReady: isReady && isComplete,
    isLoadingFonts: !isReady && !problem,
    problem,
    retry: failure ? retry : undefined,
  }
}
