import { ref, type UploadTask, type UploadTaskSnapshot, uploadBytesResumable } from 'firebase/storage'
import { storage } from './database.ts'

interface FileUpload {
  path: string
  content: Blob
  contentType: string
  signal?: AbortSignal
  /** Called with whole percentages. */
  onProgress?: (percent: number) => void
}

/** Uploads a file. After a lost connection the upload continues, however long that takes. */
export async function uploadFile(upload: FileUpload, newStarts = 3): Promise<UploadTaskSnapshot> {
  try {
    return await uploadOnce(upload)
  } catch (failure) {
    const { code, status } = failure as { code?: string; status?: number }
    // The library gives up after ten minutes without an answer.
    const isGivenUp = code === 'storage/retry-limit-exceeded'
    // After a restart, the server does not know the first part of the upload.
    const isForgotten = status === 404 && newStarts > 0
    if (!isGivenUp && !isForgotten) throw failure
    return await uploadFile(upload, isForgotten ? newStarts - 1 : newStarts)
  }
}

async function uploadOnce({ path, content, contentType, signal, onProgress }: FileUpload) {
  signal?.throwIfAborted()
  const task = uploadBytesResumable(ref(storage, path), content, { contentType })
  const ending = new AbortController()
  const until = { signal: ending.signal }
  signal?.addEventListener('abort', () => cancel(task), until)
  window.addEventListener('offline', () => task.pause(), until)
  window.addEventListener('online', () => task.resume(), until)
  task.on('state_changed', ({ bytesTransferred, totalBytes }) => {
    if (totalBytes > 0) onProgress?.(Math.round((bytesTransferred / totalBytes) * 100))
  })
  try {
    return await task
  } finally {
    ending.abort()
  }
}

/** The library can't cancel a paused upload. */
function cancel(task: UploadTask): void {
  task.resume()
  task.cancel()
}
