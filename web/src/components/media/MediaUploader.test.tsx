/*
 * Runs uploads against a mocked database and file service, with fake timers so that long waits
 * take no real time. The tests cover a slow save, one that never finishes, the retry after it, and
 * a file of the wrong kind.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import '../../i18n/postTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { wait } from '../../utils/wait.ts'
import { MediaUploader } from './MediaUploader.tsx'

const server = vi.hoisted(() => ({ setDoc: vi.fn(), deleteDoc: vi.fn(), uploadFile: vi.fn() }))
vi.mock('firebase/firestore', () => ({
  ...server,
  collection: () => {},
  doc: () => ({ id: 'm1' }),
  serverTimestamp: () => {},
}))
vi.mock('../../services/database.ts')
vi.mock('../../services/firebase.ts', () => ({ functions: {} }))
vi.mock('../../services/uploadFile.ts', () => server)
vi.mock('../../context/AuthContext.tsx')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/**
 * The async variant also lets promises settle between timers, which an upload of several steps
 * needs.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))

test('a video upload survives a slow connection, and can be retried without choosing the file again', async () => {
  const onUploaded = vi.fn()
  const { container } = render(<MediaUploader wsId="w1" onUploaded={onUploaded} />, {
    wrapper: LocaleProvider,
  })
  const film = new File(['film'], 'film.mp4', { type: 'video/mp4' })
  const choose = () =>
    fireEvent.change(container.querySelector('input') as HTMLElement, { target: { files: [film] } })

  // Saving takes 20 seconds, which must not count as a failure. After 21 seconds the file is
  // uploaded, and nothing has been deleted.
  server.setDoc.mockImplementation(() => wait(20_000))
  choose()
  await pass(21_000)
  expect(screen.getByRole('status').textContent).toBe('film.mp4: Uploaded')
  expect(onUploaded).toHaveBeenCalledTimes(1)
  expect(server.deleteDoc).not.toHaveBeenCalled()

  // This save never settles, so the uploader must give up by itself within the 40 seconds below.
  // Only one call is affected: the next one takes 20 seconds again.
  server.setDoc.mockImplementationOnce(() => new Promise(() => {}))
  choose()
  await pass(40_000)
  expect(screen.getByRole('alert').textContent).toContain('We cannot reach the server.')
  expect(server.deleteDoc).toHaveBeenCalledTimes(1)
  fireEvent.click(screen.getByRole('button', { name: 'Try again' }))
  // Leaves five seconds more than the slow save needs. The retry must send the same file, although
  // the input hasn't changed again.
  await pass(25_000)
  expect(server.uploadFile).toHaveBeenLastCalledWith(expect.objectContaining({ content: film }))
  expect(onUploaded).toHaveBeenCalledTimes(2)
  // Once the retry has succeeded, the file's name is gone along with its error.
  expect(screen.queryByText('film.mp4')).toBeNull()
})

test('a video that is dropped where only pictures can be used is refused', async () => {
  const onUploaded = vi.fn()
  render(<MediaUploader onlyPictures wsId="w1" onUploaded={onUploaded} />, { wrapper: LocaleProvider })
  const files = [new File(['film'], 'film.mp4', { type: 'video/mp4' })]
  // A dropped file doesn't come through the file input, so its type must be checked after the
  // drop.
  fireEvent.drop(screen.getByRole('button'), { dataTransfer: { files } })
  await pass(3000)
  expect(screen.getByRole('alert').textContent).toBe('film.mp4: Only images can be used here.')
  expect(onUploaded).not.toHaveBeenCalled()
})
