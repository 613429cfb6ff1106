/*
 * Shows the chosen photo of a block and lets an editor pick, change or remove it. Only the id is
 * stored in the block, and the picture is looked up in `ctx.media`. The picker opens on demand,
 * and its result passes through `pick`, which decides whether the alternative text changes too.
 */
import { Image } from 'lucide-react'
import { useState } from 'react'
import { MediaPicker } from '../../../../components/media/MediaPicker.tsx'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { Spinner } from '../../../../components/ui/Spinner.tsx'
import { useT } from '../../../../i18n/useT.ts'

interface MediaFieldProps {
  wsId: string
  label: string
  mediaId: string | null
  ctx: PagePreviewContext
  canEdit: boolean
  /** Without `alt`, the alternative text stays. */
  onChange: (photo: { mediaId: string | null; alt?: string }) => void
}

export function MediaField({ wsId, label, mediaId, ctx, canEdit, onChange }: MediaFieldProps) {
  const { t } = useT()
  const [isPicking, setPicking] = useState(false)
  // Undefined both without an id and with an id that `ctx.media` doesn't hold. The next two values
  // tell these cases apart.
  const photo = mediaId ? ctx.media[mediaId] : undefined
  const isPending = mediaId !== null && ctx.pendingMedia.has(mediaId)
  // Waits until the media are loaded. Otherwise an existing photo would be reported as gone while
  // the list is still on its way.
  const isGone = mediaId !== null && !photo && !isPending && ctx.isMediaLoaded

  function pick(mediaIds: string[]) {
    setPicking(false)
    // An empty selection gives undefined here and, like picking the same photo again, changes
    // nothing.
    const chosen = mediaIds.at(-1)
    if (!chosen || chosen === mediaId) return
    // When a photo is replaced by one without a description, an empty `alt` is sent, so the old
    // description doesn't stay with the new photo. With no earlier photo and no description, `alt`
    // is left out and the block keeps its text.
    const alt = ctx.media[chosen]?.alt
    // The text of a block without a photo asks for a description, or is one for the new photo.
    onChange(alt || mediaId ? { mediaId: chosen, alt: alt ?? '' } : { mediaId: chosen })
  }

  return (
    <section className="bm-page-photo" aria-label={label}>
      <span className="bm-page-photo-square">
        {photo ? <img src={photo.url} alt="" /> : isPending ? <Spinner /> : <Image size={22} aria-hidden />}
      </span>
      {canEdit && (
        <div className="bm-row">
          <button
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => setPicking(true)}
          >
            {t(mediaId ? 'pages.field.imageChange' : 'pages.field.imagePick')}
          </button>
          {mediaId && (
            <button
              type="button"
              className="bm-btn bm-btn-ghost bm-btn-small"
              onClick={() => onChange({ mediaId: null, alt: '' })}
            >
              {t('pages.field.imageRemove')}
            </button>
          )}
        </div>
      )}
      {isGone && <p className="bm-hint bm-hint-error">{t('pages.field.imageGone')}</p>}
      {isPicking && (
        <MediaPicker
          onePicture
          wsId={wsId}
          initial={mediaId && !isGone ? [mediaId] : []}
          onDone={pick}
          onClose={() => setPicking(false)}
        />
      )}
    </section>
  )
}
