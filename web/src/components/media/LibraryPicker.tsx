import { type ComponentType, useState } from 'react'
import { flushSync } from 'react-dom'
import { type Media, useMedia } from '../../data/media/media.ts'
import { countText } from '../../i18n/countText.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'
import { Dialog } from '../dialogs/Dialog.tsx'
import { useIsMounted } from '../hooks/useIsMounted.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { LoadingOrError } from '../ui/LoadingOrError.tsx'
import { MediaTile } from './MediaTile.tsx'
import { MediaUploader } from './MediaUploader.tsx'

export interface PictureMakerProps {
  wsId: string
  /** The item that was selected last. */
  latest: Media | undefined
  onCreated: (ids: string[]) => void
}

export interface LibraryPickerProps {
  wsId: string
  /**
   * The ids that are selected at first, such as the media of a post. Colleagues may change them while the picker is
   * open.
   */
  initial?: string[]
  /** Only one picture can be selected. Selecting another replaces it. */
  onePicture?: boolean
  /** Uploaded pictures are meant as a logo, so they keep their transparency. */
  isLogo?: boolean
  PictureMaker?: ComponentType<PictureMakerProps>
  /** Gets the ids in the order of selection. The list may be empty. */
  onDone: (ids: string[]) => void
  onClose: () => void
}

/** The media that were chosen in any picker since the client was loaded. */
const usedIds = new Set<string>()

export function LibraryPicker({
  wsId,
  initial = [],
  onePicture = false,
  isLogo,
  PictureMaker,
  onDone,
  onClose,
}: LibraryPickerProps) {
  const { t } = useT()
  const { items, byId, ...library } = useMedia(wsId)
  const selectableMedia = onePicture ? items.filter(({ kind }) => kind === 'image') : items
  const [initialIds] = useState(initial)
  const [chosen, setChosen] = useState(initial)
  const [isUploading, setIsUploading] = useState(false)
  const isShown = useIsMounted()

  const add = (ids: string[]) =>
    setChosen((before) => [...new Set([...before, ...ids])].slice(onePicture ? -1 : 0))
  const toggle = (id: string) =>
    chosen.includes(id) ? setChosen(chosen.filter((one) => one !== id)) : add([id])

  function handleUploaded(id: string, name: string) {
    // The file may have been selected during its upload already.
    add([id])
    if (!isShown() && !usedIds.has(id)) notify({ name, text: t('media.uploaded'), isSuccess: true })
  }

  function finish() {
    for (const id of chosen) usedIds.add(id)
    // Keep media that a colleague added while the picker was open.
    const added = initial.filter((id) => !initialIds.includes(id) && !chosen.includes(id))
    onDone([...chosen, ...added].slice(0, onePicture ? 1 : undefined))
  }

  return (
    <Dialog
      wide
      title={t('media.pickTitle')}
      onClose={onClose}
      action={
        // Uploaded files are selected at the end of their upload.
        <BusyButton className="bm-btn bm-btn-primary" disabled={isUploading} onClick={finish}>
          {isUploading ? t('media.uploading') : countText(t, 'media.useSelected', chosen.length)}
        </BusyButton>
      }
    >
      <div className="bm-stack">
        <MediaUploader
          compact
          onlyPictures={onePicture}
          isLogo={isLogo}
          wsId={wsId}
          onUploaded={handleUploaded}
          onBusyChange={setIsUploading}
        />
        {PictureMaker && <PictureMaker wsId={wsId} latest={byId[chosen.at(-1) ?? '']} onCreated={add} />}
        <div className="bm-tiles">
          {selectableMedia.map((media) => {
            const position = chosen.indexOf(media.id) + 1
            return (
              <MediaTile
                key={media.id}
                media={media}
                isSelected={position > 0}
                onPress={({ currentTarget }) => {
                  // The first selected picture brings a button above the pictures, which moves them down.
                  flushSync(() => toggle(media.id))
                  currentTarget.scrollIntoView({ block: 'nearest' })
                }}
              >
                {position > 0 && <span className="bm-tile-place">{position}</span>}
              </MediaTile>
            )
          })}
        </div>
        {selectableMedia.length === 0 && (
          <LoadingOrError list={library}>
            <p className="bm-muted">{t('media.emptyLibrary')}</p>
          </LoadingOrError>
        )}
      </div>
    </Dialog>
  )
}
