import { ref, uploadBytesResumable } from 'firebase/storage'
import { storage } from '../../../services/database.ts'

interface ImportUpload {
  /** As the backend gave it. */
  path: string
  file: File
  /** Called with whole percentages. */
  onProgress: (percent: number) => void
}

export async function uploadImportFile({ path, file, onProgress }: ImportUpload): Promise<void> {
  const task = uploadBytesResumable(ref(storage, path), file, { contentType: 'text/csv' })
  task.on('state_changed', ({ bytesTransferred, totalBytes }) => {
    if (totalBytes > 0) onProgress(Math.round((bytesTransferred / totalBytes) * 100))
  })
  await task
}
