/*
 * Takes a contact file by click or by drop. The visible button passes its click through a ref to a
 * separate file input, and a dropped file goes to the same `onFile`.
 */
import { Upload } from 'lucide-react'
import { useRef } from 'react'
import { FileInput } from '../../../components/forms/FileInput.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import { useFileDrop } from './useFileDrop.ts'

interface ChooseFileButtonProps {
  isReading: boolean
  onFile: (file: File) => void
}

export function ChooseFileButton({ isReading, onFile }: ChooseFileButtonProps) {
  const { t } = useT()
  const chooser = useRef<HTMLInputElement>(null)
  // While a file is being read, the hook gets no handler, so a second drop cannot reach `onFile`.
  const isFileOver = useFileDrop(isReading ? undefined : onFile)
  return (
    <>
      <BusyButton
        className="bm-drop"
        data-over={isFileOver || undefined}
        icon={<Upload size={22} aria-hidden />}
        busy={isReading}
        onClick={() => chooser.current?.click()}
      >
        {t(isReading ? 'import.file.reading' : 'import.file.choose')}
      </BusyButton>
      <FileInput
        ref={chooser}
        accept=".csv,.txt,text/csv,text/plain"
        onFiles={([file]) => file && onFile(file)}
      />
    </>
  )
}
