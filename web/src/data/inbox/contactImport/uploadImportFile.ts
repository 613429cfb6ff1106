import { uploadFile } from '../../../services/uploadFile.ts'

interface ImportUpload {
  /** As the backend gave it. */
  path: string
  content: Blob
  /** Ends the upload. */
  signal: AbortSignal
  /** Called with whole percentages up to 99: only the end says that all has arrived. */
  onProgress: (percent: number) => void
}

export async function uploadImportFile({ onProgress, ...upload }: ImportUpload): Promise<void> {
  await uploadFile({
    ...upload,
    contentType: 'text/csv',
    onProgress: (percent) => onProgress(Math.min(99, percent)),
  })
}
