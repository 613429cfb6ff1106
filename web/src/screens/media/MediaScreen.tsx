/*
 * Shows the media library with an uploader, the details of the selected item and an editor for
 * making pictures. Pressing a tile stores its id, and the details look that id up in the library.
 * The editor opens empty from the header or with the selected picture from the details, and what
 * it saves becomes the new selection. One `attempt` serves the details panel, so its errors appear
 * above the library.
 */
import { Image, Palette } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { CanvasEditor } from '../../components/media/CanvasEditor.tsx'
import { MediaTile } from '../../components/media/MediaTile.tsx'
import { MediaUploader } from '../../components/media/MediaUploader.tsx'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { type Media, mediaName, useMedia } from '../../data/media/media.ts'
import { useT } from '../../i18n/useT.ts'
import { formatBytes } from '../../utils/formatBytes.ts'
import { MediaDetails } from './MediaDetails.tsx'
import './MediaScreen.css'

export function MediaScreen() {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const { items, byId, ...library } = useMedia(wsId)
  const { error, attempt } = useAttempt()
  // An empty string means that nothing is selected.
  const [selectedId, setSelectedId] = useState('')
  // Looked up at each render instead of being stored, so the details show the item's current data.
  // While the library has no item with that id, for example after a delete, this is undefined and
  // the panel is closed.
  const selected = byId[selectedId]
  /** Set while the picture editor is open. `source` is the picture to start from. */
  const [editor, setEditor] = useState<{ source?: Media }>()

  /**
   * Where the page was when a picture was pressed. Measured from its end, because narrow screens show the details above
   * the library.
   */
  const placeFromEnd = useRef(0)
  // The effect depends on this rather than on the item, so going from one picture straight to
  // another doesn't scroll.
  const isOpen = selected !== undefined
  // Returns to the pressed tile when the details close on a narrow screen. Suppose the page is
  // 2400 high and scrolled to 400: 2000 is stored. The details make it 3000 high, and after
  // closing it is 2400 again, so it scrolls to 2400 − 2000 = 400. A layout effect runs before the
  // browser paints, which avoids a visible jump. Zero means that there is no place to return to.
  useLayoutEffect(() => {
    if (isOpen || !placeFromEnd.current || !window.matchMedia('(width < 64rem)').matches) return
    window.scrollTo(0, document.body.scrollHeight - placeFromEnd.current)
    placeFromEnd.current = 0
  }, [isOpen])

  return (
    <>
      <PageHeader
        help="media"
        title={t('media.title')}
        subtitle={t('media.subtitle')}
        actions={
          canEdit && (
            <button type="button" className="bm-btn bm-btn-primary" onClick={() => setEditor({})}>
              <Palette size={18} aria-hidden />
              {t('editor.createNew')}
            </button>
          )
        }
      />
      {editor && (
        <CanvasEditor
          wsId={wsId}
          source={editor.source}
          onClose={() => setEditor(undefined)}
          onSaved={([first = '']) => {
            // Closes the editor and selects the first saved picture. If the list of ids is empty,
            // `first` is an empty string and nothing is selected.
            setEditor(undefined)
            // The new picture comes first in the library.
            placeFromEnd.current = 0
            setSelectedId(first)
          }}
        />
      )}
      <p className="bm-hint">{t('storage.used', { size: formatBytes(current?.storageBytes) })}</p>
      {canEdit && <MediaUploader wsId={wsId} />}
      {error && <Message tone="danger">{error}</Message>}
      {items.length === 0 && (
        <LoadingOrError list={library}>
          <EmptyState icon={<Image size={20} />} title={t('media.emptyTitle')} text={t('media.emptyText')} />
        </LoadingOrError>
      )}
      <div className="bm-media" data-open={isOpen || undefined}>
        <div className="bm-tiles">
          {items.map((media) => (
            <MediaTile
              key={media.id}
              media={media}
              isSelected={media.id === selectedId}
              onPress={() => {
                // Has to be measured before the selection changes, because opening the details can
                // alter the page's height.
                placeFromEnd.current = document.body.scrollHeight - window.scrollY
                setSelectedId(media.id)
              }}
            >
              <span className="bm-tile-name">{mediaName(media)}</span>
            </MediaTile>
          ))}
        </div>
        {selected && (
          <MediaDetails
            key={selected.id}
            wsId={wsId}
            media={selected}
            canEdit={canEdit}
            attempt={attempt}
            onAddText={() => setEditor({ source: selected })}
            onClose={() => setSelectedId('')}
          />
        )}
      </div>
    </>
  )
}
