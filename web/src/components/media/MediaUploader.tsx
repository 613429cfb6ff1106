import { Upload } from 'lucide-react'
import { type DragEvent, useRef, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { uploadMedia } from '../../data/media/uploadMedia.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'
import { holdingPage } from '../../services/pageWork.ts'
import { FileInput } from '../forms/FileInput.tsx'
import { useIsShown } from '../hooks/useIsShown.ts'
import { Message } from '../ui/Message.tsx'
import './MediaUploader.css'

interface MediaUploaderProps {
  wsId: string
  /** Called for each file once it is stored. */
  onUploaded?: (mediaId: string) => void
  compact?: boolean
  onlyPictures?: boolean
  isLogo?: boolean
}

interface UploadRow {
  id: number
  name: string
  progress: number
  error: string
}

const SHOW_DONE_MS = 1500

let lastRow = 0

/** Takes files by choice or by drop, and stores them one after the other. */
export function MediaUploader({
  wsId,
  onUploaded,
  compact = false,
  onlyPictures = false,
  isLogo,
}: MediaUploaderProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const chooser = useRef<HTMLInputElement>(null)
  const isShown = useIsShown()
  const [isOver, setIsOver] = useState(false)
  const [rows, setRows] = useState<UploadRow[]>([])

  function update(id: number, change: Partial<UploadRow>) {
    setRows((all) => all.map((row) => (row.id === id ? { ...row, ...change } : row)))
  }

  async function upload(files: File[]) {
    const path = window.location.pathname
    for (const file of files) {
      const id = ++lastRow
      setRows((all) => [...all, { id, name: file.name, progress: 0, error: '' }])
      try {
        const onProgress = (progress: number) => update(id, { progress })
        const mediaId = await holdingPage(() => uploadMedia({ wsId, uid, file, isLogo, onProgress }))
        update(id, { progress: 100 })
        if (mediaId) onUploaded?.(mediaId)
        setTimeout(() => setRows((all) => all.filter((row) => row.id !== id)), mediaId ? SHOW_DONE_MS : 0)
      } catch (error) {
        const text = errorText(t, error)
        if (isShown()) update(id, { error: text })
        else notify({ text: `${file.name}: ${text}`, path })
      }
    }
  }

  function handleDrop(event: DragEvent) {
    event.preventDefault()
    setIsOver(false)
    void upload(Array.from(event.dataTransfer.files))
  }

  function handleDragOver(event: DragEvent) {
    event.preventDefault()
    setIsOver(true)
  }

  return (
    <div className="bm-uploader">
      <button
        type="button"
        className={`bm-drop ${compact ? 'bm-drop-compact' : ''}`.trim()}
        data-over={isOver || undefined}
        onClick={() => chooser.current?.click()}
        onDragOver={handleDragOver}
        onDragLeave={() => setIsOver(false)}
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
      {rows.length > 0 && (
        <ul className="bm-upload-rows">
          {rows.map(({ id, name, progress, error }) => (
            <li key={id}>
              <span className="bm-upload-name">{name}</span>
              {error ? (
                <Message tone="danger">{error}</Message>
              ) : (
                <progress max={100} value={progress} aria-label={name} />
              )}
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
