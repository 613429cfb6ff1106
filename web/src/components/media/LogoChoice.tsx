/*
 * Shows the current logo and, if `canEdit` is set, lets members replace or remove it. Only the
 * state of the picker is kept here. A new id goes to the parent through `onChange`, and the old
 * logo stays until the parent passes other props.
 */
import { Image } from 'lucide-react'
import { useState } from 'react'
import type { Media } from '../../data/media/media.ts'
import { MediaPicker } from './MediaPicker.tsx'
import { MediaThumb } from './MediaThumb.tsx'
import './LogoChoice.css'

interface LogoChoiceProps {
  wsId: string
  /** Empty if there is no logo. */
  mediaId: string
  /** May be undefined although there is a logo, such as while the picture is loading. */
  media?: Media
  /**
   * The CSS background of the thumbnail's box, which can show through a transparent logo.
   */
  background?: string
  texts: { logo: string; pick: string; remove: string; hint?: string }
  canEdit: boolean
  /**
   * Gets an empty text if the logo is removed.
   */
  onChange: (mediaId: string) => void
}

export function LogoChoice({ wsId, mediaId, media, background, texts, canEdit, onChange }: LogoChoiceProps) {
  const [isPicking, setPicking] = useState(false)

  // Both the picker and the remove button end here. Closing the picker does no harm if it isn't
  // open.
  function pick(chosenId: string) {
    setPicking(false)
    // Confirming the logo that is already set must not count as a change. The ids are compared, so
    // this works before `media` has loaded.
    if (chosenId !== mediaId) onChange(chosenId)
  }

  // The remove button depends on `mediaId` rather than `media`, so a logo can be removed while its
  // picture is loading. An empty selection in the picker becomes an empty id, which removes the
  // logo too.
  return (
    <section className="bm-logo-choice" aria-label={texts.logo}>
      {media ? (
        <MediaThumb media={media} size={56} style={{ background }} />
      ) : (
        <span className="bm-logo-none">
          <Image size={22} aria-hidden />
        </span>
      )}
      <div>
        <h3 className="bm-label">{texts.logo}</h3>
        {canEdit && (
          <>
            <div className="bm-row">
              <button
                type="button"
                className="bm-btn bm-btn-secondary bm-btn-small"
                onClick={() => setPicking(true)}
              >
                {texts.pick}
              </button>
              {mediaId && (
                <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={() => pick('')}>
                  {texts.remove}
                </button>
              )}
            </div>
            {texts.hint && <p className="bm-hint">{texts.hint}</p>}
          </>
        )}
      </div>
      {isPicking && (
        <MediaPicker
          onePicture
          isLogo
          wsId={wsId}
          initial={mediaId ? [mediaId] : []}
          onDone={(ids) => pick(ids.at(-1) ?? '')}
          onClose={() => setPicking(false)}
        />
      )}
    </section>
  )
}
