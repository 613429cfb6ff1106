/*
 * Shows the logo of a brand kit as a thumbnail, or an icon while there is no media to show. Those
 * who can edit replace it through the media picker or remove it. Both ways end in `pick`, which
 * reports the id and the band together, so the parent never gets a new logo with the old band.
 */
import { Image } from 'lucide-react'
import { useState } from 'react'
import { useGoOnFrom } from '../../../components/hooks/useGoOnFrom.ts'
import { MediaPicker } from '../../../components/media/MediaPicker.tsx'
import { MediaThumb } from '../../../components/media/MediaThumb.tsx'
import type { Media } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import type { KitFields } from './kitFields.ts'
import './LogoChoice.css'

interface LogoChoiceProps {
  wsId: string
  /** Empty without a logo. */
  mediaId: string
  /** Missing while it is not known, or gone. */
  media?: Media
  /** The band that the logo needs behind it, if it does. */
  logoBg: string
  canEdit: boolean
  /**
   * Removing the logo reports an empty `logoMediaId`.
   */
  onChange: (logo: Pick<KitFields, 'logoMediaId' | 'logoBg'>) => void
}

/** The logo of the kit, from the media library. */
export function LogoChoice({ wsId, mediaId, media, logoBg, canEdit, onChange }: LogoChoiceProps) {
  const { t } = useT()
  // The section has a `tabIndex` of -1, so code can focus it although the Tab key skips it. The
  // remove button, for one, disappears once `mediaId` is empty.
  const section = useGoOnFrom<HTMLElement>()
  const [isPicking, setPicking] = useState(false)

  // Takes the last id from the picker, or an empty text for no logo. Picking the current logo
  // again only closes the picker: reporting it would clear a `logoBg` that still fits. For another
  // logo the band is emptied, since it was meant for the previous picture.
  function pick(logoMediaId: string) {
    setPicking(false)
    if (logoMediaId !== mediaId) onChange({ logoMediaId, logoBg: '' })
  }

  return (
    <section ref={section} tabIndex={-1} className="bm-logo-choice" aria-label={t('brand.kit.logo')}>
      {media ? (
        <MediaThumb media={media} size={56} style={{ background: logoBg }} />
      ) : (
        <span className="bm-logo-none">
          <Image size={22} aria-hidden />
        </span>
      )}
      <div>
        <h3 className="bm-label">{t('brand.kit.logo')}</h3>
        {canEdit && (
          <>
            <div className="bm-row">
              <button
                type="button"
                className="bm-btn bm-btn-secondary bm-btn-small"
                onClick={() => setPicking(true)}
              >
                {t('brand.kit.pickLogo')}
              </button>
              {mediaId && (
                <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => pick('')}>
                  {t('brand.kit.removeLogo')}
                </button>
              )}
            </div>
            <p className="bm-hint">{t('brand.kit.logoHint')}</p>
          </>
        )}
      </div>
      {isPicking && (
        <MediaPicker
          onlyPictures
          wsId={wsId}
          initial={mediaId ? [mediaId] : []}
          onDone={(ids) => pick(ids.at(-1) ?? '')}
          onClose={() => setPicking(false)}
        />
      )}
    </section>
  )
}
