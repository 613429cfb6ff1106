/*
 * Lets the user choose or drop files and uploads them one after another, showing a row per file
 * with its progress or its error. Both ways in lead to `upload`, which adds the rows and then
 * hands them to `send`; `send` reports back by patching its own row through `update`. The busy
 * flag, the status text for screen readers and the list are all derived from the rows. An upload
 * goes on when the component has unmounted, and a failure then becomes a notice, because there is
 * no row left to show it.
 */
import { Upload } from 'lucide-react'
import { type DragEvent, useEffect, useRef, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { uploadMedia } from '../../data/media/uploadMedia.ts'
import { errorText, i18nError, isLostConnection } from '../../i18n/errorText.ts'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'
import { runBlockingUnload } from '../../services/runningWork.ts'
import { FileInput } from '../forms/FileInput.tsx'
import { useIsMounted } from '../hooks/useIsMounted.ts'
import { Message } from '../ui/Message.tsx'
import './MediaUploader.css'

interface MediaUploaderProps {
  wsId: string
  /** Also called if the uploader is no longer on the screen. */
  onUploaded?: (mediaId: string, fileName: string) => void
  /** Gets true while files are being uploaded. Must be stable. */
  onBusyChange?: (isBusy: boolean) => void
  compact?: boolean
  onlyPictures?: boolean
  isLogo?: boolean
}

interface UploadRow {
  id: number
  file: File
  progress: number
  isDone?: boolean
  error: string
  /** True if the connection was lost, so that a retry with the same file makes sense. */
  canRetry?: boolean
}

/**
 * Milliseconds that a finished row stays in the list before it is removed.
 */
const SHOW_DONE_MS = 1500

/**
 * Counts up for the whole module, not per component, so row ids stay unique even with several
 * uploaders on the screen. The id is the React key and the target of `update`.
 */
let lastRow = 0

export function MediaUploader({
  wsId,
  onUploaded,
  onBusyChange,
  compact = false,
  onlyPictures = false,
  isLogo,
}: MediaUploaderProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const chooser = useRef<HTMLInputElement>(null)
  const isShown = useIsMounted()
  // The notice of a failed upload links to the screen on which the upload began.
  const [path] = useState(() => window.location.pathname)
  const [isDraggedOver, setIsDraggedOver] = useState(false)
  const [rows, setRows] = useState<UploadRow[]>([])
  // Files still waiting for their turn count as busy too, since they have neither flag. A failed
  // row doesn't, until a retry clears its error.
  const isBusy = rows.some(({ isDone, error }) => !isDone && !error)

  // Also runs after the first render, so the parent starts out with false. A callback created anew
  // on each render would make the effect run again each time.
  useEffect(() => onBusyChange?.(isBusy), [isBusy, onBusyChange])

  // Works on the latest rows, not on those of the render in which the upload began, because
  // progress arrives many renders later. An id that is no longer in the list changes nothing.
  function update(id: number, change: Partial<UploadRow>) {
    setRows((all) => all.map((row) => (row.id === id ? { ...row, ...change } : row)))
  }

  // All rows appear at once, but the files go up in order, one at a time. `send` catches its
  // failures itself, so one bad file doesn't stop the ones after it. A second drop starts its own
  // loop, which runs alongside the first.
  async function upload(files: File[]) {
    const chosen = files.map((file): UploadRow => ({ id: ++lastRow, file, progress: 0, error: '' }))
    setRows((all) => [...all, ...chosen])
    for (const row of chosen) await send(row)
  }

  async function send({ id, file }: UploadRow) {
    // Needed for a retry: without an error the row shows its progress bar again and counts as
    // busy.
    update(id, { progress: 0, error: '' })
    try {
      // `accept` doesn't apply to dropped files.
      if (onlyPictures && !file.type.startsWith('image/'))
        throw i18nError('upload.err.notImage', 'Only images can be used here.')
      const onProgress = (progress: number) => update(id, { progress })
      const mediaId = await runBlockingUnload(() => uploadMedia({ wsId, uid, file, isLogo, onProgress }))
      update(id, { progress: 100, isDone: true })
      if (mediaId) onUploaded?.(mediaId, file.name)
      // Without a media id there is nothing to report: `onUploaded` isn't called and the row goes
      // at once. With an id, the row stays for 1500 ms, which also gives the status text time to
      // be read out.
      setTimeout(() => setRows((all) => all.filter((row) => row.id !== id)), mediaId ? SHOW_DONE_MS : 0)
    } catch (failure) {
      const error = errorText(t, failure)
      // Only a lost connection offers a retry, as a file that was refused would be refused again.
      // The notice names the file, because it appears away from the row.
      if (isShown()) update(id, { error, canRetry: isLostConnection(failure as Error) })
      else notify({ text: formatNameAndValue(file.name, error), path })
    }
  }

  function handleDrop(event: DragEvent) {
    // Otherwise the browser would open the dropped file in place of the app.
    event.preventDefault()
    setIsDraggedOver(false)
    void upload(Array.from(event.dataTransfer.files))
  }

  function handleDragOver(event: DragEvent) {
    // An element accepts drops only if the default action of `dragover` is cancelled; without
    // this, `handleDrop` would never run.
    event.preventDefault()
    setIsDraggedOver(true)
  }

  // The finished row furthest down the list. Its name fills the status paragraph, which stays in
  // the page even when empty, so that screen readers notice the change of text.
  const uploaded = rows.findLast(({ isDone }) => isDone)
  return (
    <div className="bm-uploader">
      <button
        type="button"
        className={`bm-drop ${compact ? 'bm-drop-compact' : ''}`.trim()}
        data-over={isDraggedOver || undefined}
        onClick={() => chooser.current?.click()}
        onDragOver={handleDragOver}
        onDragLeave={() => setIsDraggedOver(false)}
        onDrop={handleDrop}
      >
        <Upload size={compact ? 16 : 22} aria-hidden />
        {t(compact ? 'media.dropShort' : 'media.drop')}
      </button>
      <FileInput
        ref={chooser}
        accept={onlyPictures ? 'image/*' : 'image/*,video/*'}
        multiple
        onFiles={(files) => void upload(files)}
      />
      <p className="bm-sr-only" role="status">
        {uploaded && formatNameAndValue(uploaded.file.name, t('media.done'))}
      </p>
      {rows.length > 0 && (
        <ul className="bm-upload-rows">
          {rows.map((row) => (
            <li key={row.id}>
              {row.error ? (
                <Message tone="danger">{formatNameAndValue(row.file.name, row.error)}</Message>
              ) : (
                <>
                  <span className="bm-upload-name">{row.file.name}</span>
                  <progress max={100} value={row.progress} aria-label={row.file.name} />
                </>
              )}
              {row.error && row.canRetry && (
                <button
                  type="button"
                  className="bm-btn bm-btn-secondary bm-btn-small"
                  onClick={() => void send(row)}
                >
                  {t('common.tryAgain')}
                </button>
              )}
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
