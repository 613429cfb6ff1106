import { uploadFile } from '../../../services/uploadFile.ts'

interface ImportUpload {
  path: string
  content: Blob
  signal: AbortSignal
  /** Gets at most 99, since only the returned promise confirms the upload. */
  onProgress: (percent: number) => void
}

export async function uploadImportFile({ onProgress, ...upload }: ImportUpload): Promise<void> {
  await uploadFile({
    ...upload,
    contentType: 'text/csv',
    onProgress: (percent) => onProgress(Math.min(99, percent)),
  })
}
