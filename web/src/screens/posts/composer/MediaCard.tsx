import { ImagePlus, X } from 'lucide-react'
import { useState } from 'react'
import { MediaPicker } from '../../../components/media/MediaPicker.tsx'
import { MediaThumb } from '../../../components/media/MediaThumb.tsx'
import type { MediaById } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'

interface MediaCardProps {
  wsId: string
  mediaIds: string[]
  byId: MediaById
  /** Every medium has been looked up: one that is not there then is gone. */
  isComplete: boolean
  editable: boolean
  onChange: (mediaIds: string[]) => void
}

export function MediaCard({ wsId, mediaIds, byId, isComplete, editable, onChange }: MediaCardProps) {
  const { t } = useT()
  /** The media that the picker began with. */
  const [picking, setPicking] = useState<string[] | null>(null)
  const shown = mediaIds.filter((id) => byId[id] || isComplete)
  return (
    <section className="bm-card bm-step" aria-labelledby="composer-media">
      <h2 id="composer-media">{t('composer.media')}</h2>
      <div className="bm-row">
        {shown.map((id) => (
          <span key={id} className="bm-attached">
            {byId[id] ? (
              <MediaThumb media={byId[id]} size={72} />
            ) : (
              <span className="bm-attached-gone">{t('composer.mediaGone')}</span>
            )}
            {editable && (
              <button
                type="button"
                aria-label={t('composer.removeMedia')}
                title={t('composer.removeMedia')}
                onClick={() => onChange(mediaIds.filter((other) => other !== id))}
              >
                <X size={14} aria-hidden />
              </button>
            )}
          </span>
        ))}
        {shown.length === 0 && <p className="bm-muted">{t('composer.noMedia')}</p>}
      </div>
      {editable && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setPicking(mediaIds)}>
          <ImagePlus size={18} aria-hidden />
          {t('composer.pickMedia')}
        </button>
      )}
      {picking && (
        <MediaPicker
          wsId={wsId}
          initial={picking}
          onClose={() => setPicking(null)}
          onDone={(ids) => {
            setPicking(null)
            // Somebody else may have added one meanwhile.
            const added = mediaIds.filter((id) => !picking.includes(id) && !ids.includes(id))
            onChange([...ids, ...added])
          }}
        />
      )}
    </section>
  )
}
