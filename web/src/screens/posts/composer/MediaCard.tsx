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
  editable: boolean
  onChange: (mediaIds: string[]) => void
}

export function MediaCard({ wsId, mediaIds, byId, editable, onChange }: MediaCardProps) {
  const { t } = useT()
  const [isPicking, setIsPicking] = useState(false)
  const attached = mediaIds.flatMap((id) => byId[id] ?? [])
  return (
    <section className="bm-card bm-step" aria-labelledby="composer-media">
      <h2 id="composer-media">{t('composer.media')}</h2>
      <div className="bm-row">
        {attached.map((media) => (
          <span key={media.id} className="bm-attached">
            <MediaThumb media={media} size={72} />
            {editable && (
              <button
                type="button"
                aria-label={t('composer.removeMedia')}
                title={t('composer.removeMedia')}
                onClick={() => onChange(mediaIds.filter((id) => id !== media.id))}
              >
                <X size={14} aria-hidden />
              </button>
            )}
          </span>
        ))}
        {attached.length === 0 && <p className="bm-muted">{t('composer.noMedia')}</p>}
      </div>
      {editable && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setIsPicking(true)}>
          <ImagePlus size={18} aria-hidden />
          {t('composer.pickMedia')}
        </button>
      )}
      {isPicking && (
        <MediaPicker
          wsId={wsId}
          initial={mediaIds}
          onClose={() => setIsPicking(false)}
          onDone={(ids) => {
            setIsPicking(false)
            onChange(ids)
          }}
        />
      )}
    </section>
  )
}
