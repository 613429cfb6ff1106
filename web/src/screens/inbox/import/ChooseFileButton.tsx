import { Upload } from 'lucide-react'
import { useRef, useState } from 'react'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'

interface ChooseFileButtonProps {
  className?: string
  /** Reads the file. The button waits for it. */
  onChosen: (file: File) => Promise<void>
}

/** Opens the device's own choice of files, for a list of contacts. */
export function ChooseFileButton({ className, onChosen }: ChooseFileButtonProps) {
  const { t } = useT()
  const chooser = useRef<HTMLInputElement>(null)
  const [isReading, setIsReading] = useState(false)

  async function read(file: File) {
    setIsReading(true)
    try {
      await onChosen(file)
    } finally {
      setIsReading(false)
    }
  }

  return (
    <>
      <BusyButton
        className={className}
        icon={<Upload size={18} aria-hidden />}
        busy={isReading}
        onClick={() => chooser.current?.click()}
      >
        {t(isReading ? 'import.file.reading' : 'import.file.choose')}
      </BusyButton>
      <input
        ref={chooser}
        type="file"
        accept=".csv,.txt,text/csv,text/plain"
        hidden
        onChange={({ target }) => {
          const file = target.files?.[0]
          // The same file can then be chosen again.
          target.value = ''
          if (file) void read(file)
        }}
      />
    </>
  )
}
