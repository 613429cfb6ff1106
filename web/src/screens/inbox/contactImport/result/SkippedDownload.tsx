/*
 * Offers the skipped rows as a download, either from rows that are still in memory or from a file
 * that the member chooses again. A chosen file is accepted only if its hash equals that of the
 * imported one. `prompt` controls whether the file button is shown and with which message, and the
 * actual saving is left to `save`.
 */
import { FileDown } from 'lucide-react'
import { useRef, useState } from 'react'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { type ImportRows, readImportFile } from '../../../../data/inbox/contactImport/importRows.ts'
import { sha256Hex } from '../../../../utils/sha256Hex.ts'
import { ChooseFileButton } from '../ChooseFileButton.tsx'
import type { ImportTranslator } from '../sourceT.ts'

interface SkippedDownloadProps {
  /**
   * The hash of the imported file. Without it, no chosen file is accepted.
   */
  sha256?: string
  rows?: ImportRows
  save: (rows: ImportRows) => Promise<void>
  text: ImportTranslator
  onError: (error: unknown) => void
}

/** Downloads the rows that the import has skipped. Without `rows`, the member has to choose the imported file again. */
export function SkippedDownload({ sha256, rows, save, text, onError }: SkippedDownloadProps) {
  const [prompt, setPrompt] = useState<'' | 'chooseAgain' | 'wrongFile'>('')
  const [isReading, setIsReading] = useState(false)
  const download = useRef<HTMLButtonElement>(null)

  async function saveFrom(file: File) {
    setIsReading(true)
    // This never throws, so it can stand before the `try`: a wrong file and an unreadable one both
    // give undefined.
    const chosen = await readSameFile(file, sha256)
    try {
      if (chosen) {
        await save(chosen)
        // Clearing the prompt removes the file button, so the focus moves to the download button
        // instead of getting lost.
        download.current?.focus({ preventScroll: true })
      }
      setPrompt(chosen ? '' : 'wrongFile')
    } catch (error) {
      // The prompt stays as it was after a failed save, so the member can choose the file again.
      onError(error)
    } finally {
      // Rows read here belong to this function and are closed even if saving fails. Those from the
      // `rows` prop are left open for their owner.
      chosen?.close()
      setIsReading(false)
    }
  }

  return (
    <>
      <BusyButton
        ref={download}
        icon={<FileDown size={18} aria-hidden />}
        onClick={() => (rows ? save(rows) : setPrompt('chooseAgain'))}
        onError={onError}
      >
        {text('import.result.download')}
      </BusyButton>
      {prompt && (
        <>
          <Message key={prompt} tone={prompt === 'wrongFile' ? 'danger' : 'accent'}>
            {text(`import.result.${prompt}`)}
          </Message>
          <ChooseFileButton isReading={isReading} onFile={saveFrom} />
        </>
      )}
    </>
  )
}

/** Undefined if this is not the imported file, or if it can't be read. */
async function readSameFile(file: File, sha256: string | undefined): Promise<ImportRows | undefined> {
  try {
    // Compares the bytes before parsing, so another file is turned down without being read as a
    // table.
    if ((await sha256Hex(await file.arrayBuffer())) !== sha256) return
    const read = await readImportFile(file)
    return 'rows' in read ? read.rows : undefined
  } catch {
    return
  }
}
