import { Palette, Type } from 'lucide-react'
import { useState } from 'react'
import { type Media, useMedia } from '../../data/media/media.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { Dialog } from '../dialogs/Dialog.tsx'
import { Loading } from '../ui/Loading.tsx'
import { Message } from '../ui/Message.tsx'
import { CanvasEditor } from './CanvasEditor.tsx'
import { MediaTile } from './MediaTile.tsx'
import { MediaUploader } from './MediaUploader.tsx'

interface MediaPickerProps {
  wsId: string
  initial?: string[]
  /** Offers no videos. */
  onlyPictures?: boolean
  /** Makes no pictures: it was opened where one is being made. */
  withoutEditor?: boolean
  /** Gets the chosen media in the order in which they were chosen. */
  onDone: (ids: string[]) => void
  onClose: () => void
}

export function MediaPicker({
  wsId,
  initial = [],
  onlyPictures = false,
  withoutEditor = false,
  onDone,
  onClose,
}: MediaPickerProps) {
  const { t } = useT()
  const { items, byId, loading, error } = useMedia(wsId)
  const offered = onlyPictures ? items.filter(({ kind }) => kind === 'image') : items
  const [chosen, setChosen] = useState(initial)
  /** What the picture editor begins with, while it is open. */
  const [making, setMaking] = useState<{ source?: Media }>()
  const latest = byId[chosen.at(-1) ?? '']

  const toggle = (id: string) =>
    setChosen((ids) => (ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]))

  return (
    <Dialog
      wide
      title={t('media.pickTitle')}
      onClose={onClose}
      action={
        <button type="button" className="bm-btn bm-btn-primary" onClick={() => onDone(chosen)}>
          {t('media.useSelected', { n: chosen.length })}
        </button>
      }
    >
      <div className="bm-stack">
        <MediaUploader
          compact
          onlyPictures={onlyPictures}
          wsId={wsId}
          onUploaded={(id) => setChosen((ids) => [...ids, id])}
        />
        {!withoutEditor && (
          <div className="bm-row">
            <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setMaking({})}>
              <Palette size={18} aria-hidden />
              {t('editor.createNew')}
            </button>
            {latest?.kind === 'image' && latest.status === 'ready' && (
              <button
                type="button"
                className="bm-btn bm-btn-secondary"
                onClick={() => setMaking({ source: latest })}
              >
                <Type size={18} aria-hidden />
                {t('editor.addTextToSelected')}
              </button>
            )}
          </div>
        )}
        <div className="bm-tiles">
          {offered.map((media) => {
            const place = chosen.indexOf(media.id) + 1
            return (
              <MediaTile key={media.id} media={media} isSelected={place > 0} onPress={() => toggle(media.id)}>
                {place > 0 && <span className="bm-tile-place">{place}</span>}
              </MediaTile>
            )
          })}
        </div>
        {error ? (
          <Message tone="danger">{errorText(t, error)}</Message>
        ) : loading ? (
          <Loading />
        ) : (
          offered.length === 0 && <p className="bm-muted">{t('media.emptyLibrary')}</p>
        )}
      </div>
      {making && (
        <CanvasEditor
          wsId={wsId}
          source={making.source}
          onClose={() => setMaking(undefined)}
          onSaved={(ids) => {
            setMaking(undefined)
            setChosen((before) => [...before, ...ids])
          }}
        />
      )}
    </Dialog>
  )
}
