// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest'
import {
  type ImportRows,
  openFetchedRows,
  readImportFile,
} from '../../../data/inbox/contactImport/importRows.ts'
import {
  cancelContactImport,
  getContactImportRows,
  type ImportCheck,
  previewContactImport,
  startContactImport,
} from '../../../data/inbox/contactImport/imports.ts'
import { uploadImportFile } from '../../../data/inbox/contactImport/uploadImportFile.ts'
import { isUpdateBlocked } from '../../../services/runningWork.ts'
import {
  cancelImport,
  checkImport,
  loadFetchedRows,
  mapCustomFields,
  onImportFileChosen,
  uploadFile,
} from './importActions.ts'
import { getImportSession, startImportSession } from './importSession.ts'

// Without a factory, Vitest replaces the functions with mocks that return undefined, so a test
// must give `readImportFile` and `openFetchedRows` their answers.
vi.mock('../../../data/inbox/contactImport/importRows.ts')
vi.mock('../../../data/inbox/contactImport/imports.ts', () => ({
  cancelContactImport: vi.fn(),
  getContactImportRows: vi.fn(),
  previewContactImport: vi.fn(),
  startContactImport: vi.fn(),
}))
vi.mock('../../../data/inbox/contactImport/uploadImportFile.ts', () => ({ uploadImportFile: vi.fn() }))
// This `auth` never reports a user; it only has to accept a listener.
vi.mock('../../../services/firebase.ts', () => ({ auth: { onAuthStateChanged: () => {} } }))

// The tests share the workspace `w1`, so a session left open would reach the next test. It is
// closed first, while the mocks still have their answers.
afterEach(() => {
  getImportSession('w1')?.close()
  vi.resetAllMocks()
})

const createRows = (headers: string[]) =>
  ({ headers, total: 1, samples: [], platform: null, close: vi.fn() }) as unknown as ImportRows
/**
 * The name matters: `wholeFile` is guessed from it.
 */
const file = new File(['Email\nida@exempel.se'], 'unsubscribed.csv')
const content = new Blob(['Email\nida@exempel.se'])
/**
 * Has a code that counts as a lost connection, which lets `cancelImport` close a file that has not
 * been uploaded.
 */
const LOST = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })

/**
 * Lets a test settle an answer at a moment of its choice. The promise runs its callback at once,
 * so `resolve` and `reject` are the real ones by the time they are returned.
 */
function createDeferred<Answer>() {
  let resolve = (_: Answer) => {}
  let reject = (_: Error) => {}
  const promise = new Promise<Answer>((...settle) => {
    ;[resolve, reject] = settle
  })
  return { promise, resolve, reject }
}

/**
 * While the session is open, `importing` settles only after `upload` does, so a test that awaits
 * it sooner would hang.
 */
function chooseFile(headers = ['Email']) {
  const rows = createRows(headers)
  const upload = createDeferred<void>()
  vi.mocked(readImportFile).mockResolvedValue({ rows, content })
  vi.mocked(startContactImport).mockResolvedValue({ importId: 'i1', path: 'p' })
  vi.mocked(uploadImportFile).mockReturnValue(upload.promise)
  return { rows, upload, importing: onImportFileChosen('w1', file) }
}

test('columns can be matched after the upload, and closing the page warns until they are checked', async () => {
  const { upload, importing } = chooseFile()
  // `progress: 0` shows that the upload has begun, as the import's id is set before it.
  await vi.waitFor(() => expect(getImportSession('w1')).toMatchObject({ importId: 'i1', progress: 0 }))
  expect(isUpdateBlocked()).toBe(true)
  upload.resolve()
  await importing
  expect(getImportSession('w1')).toMatchObject({
    upload: undefined,
    mapping: ['email'],
    wholeFile: 'unsubscribed',
  })

  const check = { counts: {} as never, spotCheck: [] }
  vi.mocked(previewContactImport).mockResolvedValue(check)
  // Nothing is running any more, but columns that have not been checked still block.
  expect(isUpdateBlocked()).toBe(true)
  await checkImport('w1')
  expect(getImportSession('w1')?.check).toEqual(check)
  expect(isUpdateBlocked()).toBe(false)
})

test('a failed upload can be retried with the content that was read', async () => {
  const { upload, importing } = chooseFile()
  await vi.waitFor(() => expect(getImportSession('w1')?.localCopy).toBeDefined())
  upload.reject(new Error('Not found'))
  await expect(importing).rejects.toMatchObject({ i18n: 'import.file.notSent' })
  expect(getImportSession('w1')).toMatchObject({ importId: 'i1', reading: 'failed' })

  vi.mocked(uploadImportFile).mockResolvedValue()
  // The failed upload left `upload` in the session, so a retry needs neither the file nor a new
  // import.
  await uploadFile('w1')
  expect(uploadImportFile).toHaveBeenLastCalledWith(expect.objectContaining({ path: 'p', content }))
  expect(getImportSession('w1')).toMatchObject({ reading: undefined, upload: undefined })
})

test('maps columns to contact fields that load after the file, except columns that the member has changed', async () => {
  const { upload, importing } = chooseFile(['Email', 'Hair', 'City', 'Pet'])
  upload.resolve()
  await importing
  const field = (key: string) => ({ key, label: key, type: 'text' as const })
  const mapping = () => getImportSession('w1')?.mapping
  getImportSession('w1')?.change({ mapping: ['email', 'ignore', 'tags', 'ignore'] })
  // Only columns that are still on `ignore` take a new field: "Hair" does, while "City" keeps the
  // member's `tags`.
  mapCustomFields('w1', [field('hair'), field('city')])
  expect(mapping()).toEqual(['email', 'field:hair', 'tags', 'ignore'])

  // "Hair" had a match before, so the member's `ignore` stays. "Pet" never had one, so it gets the new field.
  getImportSession('w1')?.change({ mapping: ['email', 'ignore', 'tags', 'ignore'] })
  mapCustomFields('w1', [field('hair'), field('pet')])
  expect(mapping()).toEqual(['email', 'ignore', 'tags', 'field:pet'])
})

test('late answers neither reopen a cancelled import nor cause an error', async () => {
  const { rows, upload, importing } = chooseFile()
  await vi.waitFor(() => expect(getImportSession('w1')?.localCopy).toBeDefined())
  const checked = createDeferred<ImportCheck>()
  vi.mocked(previewContactImport).mockReturnValue(checked.promise)
  const checking = checkImport('w1')
  await cancelImport('w1')
  expect(rows.close).toHaveBeenCalled()

  const next = startImportSession('w1', { importId: 'i2' })
  // Both calls fail after a new session has taken over. Since the signal of their own session is
  // aborted, the failures are swallowed.
  checked.reject(new Error('This import has ended.'))
  upload.reject(new Error('cancelled'))
  await Promise.all([importing, checking])
  expect(getImportSession('w1')).toBe(next)
})

test('closes a file that was replaced while it was being opened, even if the server cannot be reached', async () => {
  const { rows, importing } = chooseFile()
  vi.mocked(cancelContactImport).mockRejectedValue(LOST)
  // Replaces the session before the mocked reading of the file can answer, since no `await` comes
  // in between.
  const next = startImportSession('w1', { importId: 'i2' })
  await importing
  // The server's import is cancelled though its session is gone, and the failure of that call is
  // not thrown.
  expect(cancelContactImport).toHaveBeenCalledWith({ wsId: 'w1', importId: 'i1' })
  expect(rows.close).toHaveBeenCalled()
  expect(getImportSession('w1')).toBe(next)
})

test.each([
  ['that was not uploaded can be cancelled offline', false, undefined],
  ['that was uploaded stays open until the server has cancelled it', true, 'i1'],
])('a file %s', async (_, hasArrived, left) => {
  const { upload, importing } = chooseFile()
  await vi.waitFor(() => expect(getImportSession('w1')?.localCopy).toBeDefined())
  // A finished upload clears `upload` in the session, and then a lost connection no longer allows
  // closing it.
  if (hasArrived) {
    upload.resolve()
    await importing
  }
  vi.mocked(cancelContactImport).mockRejectedValue(LOST)
  // Rejects only for the uploaded file; the other case passes without reaching the `catch`.
  await cancelImport('w1').catch((failure) => expect(failure).toBe(LOST))
  expect(getImportSession('w1')?.importId).toBe(left)
})

test('only one check runs at a time, and the columns can be changed again after a failure', async () => {
  startImportSession('w1', { importId: 'i1' })
  vi.mocked(previewContactImport).mockRejectedValue(LOST)
  // The first call sets `isChecking` before it waits, so the second returns without asking the
  // server.
  const checking = Promise.all([checkImport('w1'), checkImport('w1')])
  expect(getImportSession('w1')?.isChecking).toBe(true)
  await expect(checking).rejects.toBe(LOST)
  expect(getImportSession('w1')?.isChecking).toBe(false)
  expect(previewContactImport).toHaveBeenCalledOnce()
})

test('loads fetched rows once, and again after a failure', async () => {
  startImportSession('w1', { importId: 'i1' })
  vi.mocked(getContactImportRows).mockRejectedValueOnce(LOST)
  // As with the checks, the second call ends at once, here because `reading` is `now`.
  await expect(Promise.all([loadFetchedRows('w1'), loadFetchedRows('w1')])).rejects.toBe(LOST)
  expect(getContactImportRows).toHaveBeenCalledTimes(1)
  expect(getImportSession('w1')?.reading).toBe('failed')

  const answer = {
    name: 'VIP',
    source: 'brevo',
    locked: [0],
    headers: [],
    rows: [],
    total: 0,
    mapping: ['email'],
  }
  vi.mocked(getContactImportRows).mockResolvedValue(answer as never)
  const rows = createRows([])
  vi.mocked(openFetchedRows).mockResolvedValue(rows)
  await loadFetchedRows('w1')
  expect(getImportSession('w1')).toMatchObject({
    localCopy: { name: 'VIP', locked: [0] },
    mapping: ['email'],
  })

  const late = loadFetchedRows('w1')
  getImportSession('w1')?.close()
  await late
  expect(getImportSession('w1')).toBeUndefined()
  // One `close` is for the rows loaded first, the other for those that arrive after the session
  // has closed.
  expect(rows.close).toHaveBeenCalledTimes(2)
})
