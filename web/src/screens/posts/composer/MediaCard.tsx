/*
 * Shows the media attached to the post, and lets the member remove them one by one or choose anew
 * in the picker. The ids belong to the parent. Both ways call `onChange` with a complete new list,
 * never with a single addition or removal, and the order of `mediaIds` is the order shown.
 */
import { ImagePlus, X } from 'lucide-react'
import { useState } from 'react'
import { MediaPicker } from '../../../components/media/MediaPicker.tsx'
import { MediaThumb } from '../../../components/media/MediaThumb.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { Spinner } from '../../../components/ui/Spinner.tsx'
import { mediaName, type useAttachedMedia } from '../../../data/media/media.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'

interface MediaCardProps {
  wsId: string
  mediaIds: string[]
  /**
   * Holds the media found for the ids, and tells those that were deleted from those that are still
   * being looked up.
   */
  media: ReturnType<typeof useAttachedMedia>
  editable: boolean
  onChange: (mediaIds: string[]) => void
}

export function MediaCard({ wsId, mediaIds, media, editable, onChange }: MediaCardProps) {
  const { t } = useT()
  // The picker exists only while this is true, so each opening starts from the current selection
  // and not from an earlier one that was cancelled.
  const [isPicking, setPicking] = useState(false)
  // An id without an entry in `byId` can mean two things. If `isGone` confirms it, the item is
  // shown as deleted, otherwise a spinner waits for it. Either way it can be removed from the
  // post.
  const { byId, isGone, isFailing } = media
  /** The selection for the picker, without deleted media, so that a new choice removes them from the post. */
  const existingIds = mediaIds.filter((id) => !isGone(id))
  // The same for each item, so the name of the media is added for screen readers where it is
  // known.
  const removeLabel = t('composer.removeMedia')
  return (
    <section className="bm-card bm-step" aria-labelledby="composer-media">
      <h2 id="composer-media">{t('composer.media')}</h2>
      {mediaIds.length === 0 ? (
        <p className="bm-muted">{t('composer.noMedia')}</p>
      ) : (
        <ul className="bm-row">
          {mediaIds.map((id) => (
            <li key={id} className="bm-attached" aria-label={byId[id] && mediaName(byId[id])}>
              {byId[id] ? (
                <MediaThumb media={byId[id]} size={72} />
              ) : (
                <span className="bm-attached-gone">
                  {isGone(id) ? t('composer.mediaGone') : <Spinner size={20} />}
                </span>
              )}
              {editable && (
                <button
                  type="button"
                  aria-label={byId[id] ? formatNameAndValue(removeLabel, mediaName(byId[id])) : removeLabel}
                  title={removeLabel}
                  onClick={() => onChange(mediaIds.filter((other) => other !== id))}
                >
                  <X size={14} aria-hidden />
                </button>
              )}
            </li>
          ))}
        </ul>
      )}
      {isFailing && <Message tone="warn">{t('composer.mediaUnread')}</Message>}
      {editable && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setPicking(true)}>
          <ImagePlus size={18} aria-hidden />
          {t('composer.pickMedia')}
        </button>
      )}
      {isPicking && (
        <MediaPicker
          wsId={wsId}
          initial={existingIds}
          onClose={() => setPicking(false)}
          onDone={(ids) => {
            setPicking(false)
            // Replaces the whole list. With `a` and a deleted `b` attached, the picker starts with
            // `a` alone, so confirming drops `b`. Closing the picker without confirming leaves
            // both ids in the post.
            onChange(ids)
          }}
        />
      )}
    </section>
  )
}
