import { ref, type UploadTask, type UploadTaskSnapshot, uploadBytesResumable } from 'firebase/storage'
import { storage } from './database.ts'

interface FileUpload {
  path: string
  content: Blob
  contentType: string
  signal?: AbortSignal
  onProgress?: (percent: number) => void
}

/** Keeps trying without a connection. There is no time limit. */
export async function uploadFile(upload: FileUpload, restartsLeft = 3): Promise<UploadTaskSnapshot> {
  try {
    return await uploadOnce(upload)
  } catch (failure) {
    const { code, status } = failure as { code?: string; status?: number }
    // The library stops retrying after some minutes.
    const hasTimedOut = code === 'storage/retry-limit-exceeded'
    // The server may have lost the first part of the upload.
    const mustRestart = status === 404 && restartsLeft > 0
    if (!hasTimedOut && !mustRestart) throw failure
    return await uploadFile(upload, mustRestart ? restartsLeft - 1 : restartsLeft)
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
