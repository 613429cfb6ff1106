import { ref, type UploadTask, uploadBytesResumable } from 'firebase/storage'
import { storage } from '../../../services/database.ts'

interface ImportUpload {
  /** As the backend gave it. */
  path: string
  content: Blob
  /** Ends the upload. */
  signal: AbortSignal
  /** Called with whole percentages up to 99: only the end says that all has arrived. */
  onProgress: (percent: number) => void
}

/** However long the connection is gone, the upload goes on when it is back. */
export async function uploadImportFile(upload: ImportUpload, newStarts = 3): Promise<void> {
  try {
    await uploadOnce(upload)
  } catch (failure) {
    const { code, status } = failure as { code?: string; status?: number }
    // The library gives up after ten minutes without an answer.
    const isGivenUp = code === 'storage/retry-limit-exceeded'
    // A server that was started anew knows nothing of the first part.
    const isForgotten = status === 404 && newStarts > 0
    if (!isGivenUp && !isForgotten) throw failure
    await uploadImportFile(upload, isForgotten ? newStarts - 1 : newStarts)
  }
}

async function uploadOnce({ path, content, signal, onProgress }: ImportUpload): Promise<void> {
  signal.throwIfAborted()
  const task = uploadBytesResumable(ref(storage, path), content, { contentType: 'text/csv' })
  const ending = new AbortController()
  const until = { signal: ending.signal }
  signal.addEventListener('abort', () => cancel(task), until)
  window.addEventListener('offline', () => task.pause(), until)
  window.addEventListener('online', () => task.resume(), until)
  task.on('state_changed', ({ bytesTransferred, totalBytes }) => {
    if (totalBytes > 0) onProgress(Math.min(99, Math.round((bytesTransferred / totalBytes) * 100)))
  })
  try {
    await task
  } finally {
    ending.abort()
  }
}

/** One that waits for a connection can only be cancelled when it runs. */
function cancel(task: UploadTask): void {
  task.resume()
  task.cancel()
}
