// @vitest-environment jsdom
import { uploadBytesResumable } from 'firebase/storage'
import { expect, test, vi } from 'vitest'
import { uploadImportFile } from './uploadImportFile.ts'

vi.mock('firebase/storage', () => ({ ref: vi.fn(), uploadBytesResumable: vi.fn() }))
vi.mock('../../../services/database.ts', () => ({ storage: {} }))

type Progress = (snapshot: { bytesTransferred: number; totalBytes: number }) => void

/** Like the library's upload task, this one can't be cancelled while it is paused. */
function createFakeTask() {
  // These placeholders are replaced at different times: `end` at once, as a promise runs its
  // executor synchronously, but `reportProgress` only when the code under test calls `on`.
  let end = (_failure?: unknown) => {}
  let reportProgress: Progress = () => {}
  let isPaused = false
  const ended = new Promise<void>((resolve, reject) => {
    end = (failure) => (failure ? reject(failure) : resolve())
  })
  // The task must be a promise and also have methods, because the library's upload task can be
  // awaited directly.
  const task = Object.assign(ended, {
    on: (_: string, listener: Progress) => {
      reportProgress = listener
    },
    pause: () => {
      isPaused = true
    },
    resume: () => {
      isPaused = false
    },
    cancel: () => !isPaused && end({ code: 'storage/canceled' }),
  })
  // Each fake is returned once, so uploads get the tasks in the order of their creation.
  vi.mocked(uploadBytesResumable).mockReturnValueOnce(task as never)
  // `reportProgress` is wrapped so that the listener is looked up at the time of the call.
  // Returning the variable itself would hand out the empty placeholder.
  return { end, reportProgress: (...[snapshot]: Parameters<Progress>) => reportProgress(snapshot) }
}

test('an upload restarts after the library or the server has given up, and can be cancelled offline', async () => {
  const [first, second, third] = [createFakeTask(), createFakeTask(), createFakeTask()]
  const abortController = new AbortController()
  const onProgress = vi.fn()
  const upload = uploadImportFile({
    path: 'p',
    content: new Blob(),
    signal: abortController.signal,
    onProgress,
  })

  // The listener must already be registered here, since nothing is awaited after the upload
  // starts. A total of 0 bytes must not be reported, and 10 of 10 bytes gives 99 instead of 100.
  first.reportProgress({ bytesTransferred: 0, totalBytes: 0 })
  first.reportProgress({ bytesTransferred: 10, totalBytes: 10 })
  expect(onProgress.mock.calls).toEqual([[99]])
  first.end({ code: 'storage/retry-limit-exceeded' })
  await vi.waitFor(() => expect(uploadBytesResumable).toHaveBeenCalledTimes(2))
  second.end({ code: 'storage/unknown', status: 404 })
  await vi.waitFor(() => expect(uploadBytesResumable).toHaveBeenCalledTimes(3))
  third.reportProgress({ bytesTransferred: 5, totalBytes: 10 })
  expect(onProgress).toHaveBeenLastCalledWith(50)

  // The fake ignores `cancel` while paused. An upload that was paused on going offline must
  // therefore be resumed before it is cancelled, or the promise would never settle.
  window.dispatchEvent(new Event('offline'))
  abortController.abort()
  await expect(upload).rejects.toEqual({ code: 'storage/canceled' })
})
