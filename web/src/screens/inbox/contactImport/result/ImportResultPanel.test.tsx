/*
 * Tests the result panel with the real texts, while Firestore, the reading of files and the saving
 * of files are mocked. `show` queues one answer for the skipped rows and then renders the panel
 * with a stored import. The tests cover complete, partial and failed imports, a failed load with a
 * retry, and the download of skipped rows after a reload. Since the answers are queued one by one,
 * a test that loads twice has to queue the second one itself.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { normalizeImport } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import '../../../../i18n/importTexts.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { sha256Hex } from '../../../../utils/sha256Hex.ts'
import { ImportResultPanel } from './ImportResultPanel.tsx'

/**
 * Vitest moves `vi.mock` calls above the imports, so the mocks they use must be created in
 * `vi.hoisted` to exist by then.
 */
const mocks = vi.hoisted(() => ({
  getDocsFromServer: vi.fn(),
  saveTextFile: vi.fn(),
  rows: { skippedCsv: vi.fn(async () => 'the rows'), close: vi.fn() },
}))
vi.mock('firebase/firestore', () => ({
  collection: vi.fn(),
  doc: vi.fn(),
  getDocsFromServer: mocks.getDocsFromServer,
}))
vi.mock('../../../../services/database.ts')
vi.mock('../../../../services/nativeBridge.ts', () => ({ saveTextFile: mocks.saveTextFile }))
vi.mock('../../../../data/inbox/contactImport/importRows.ts', () => ({
  // Every file gives the same rows here, so only the hash comparison in the component decides
  // which file is accepted.
  readImportFile: async () => ({ rows: mocks.rows }),
}))

afterEach(() => {
  cleanup()
  // Forgets the recorded calls but keeps implementations such as that of `skippedCsv`.
  vi.clearAllMocks()
})

/**
 * Two parallel lists: row 7 was `invalid`, row 2 had `no_email` and row 5 was `invalid`. The panel
 * therefore counts 2 and 1.
 */
const SKIPPED = { rows: [7, 2, 5], codes: ['invalid', 'no_email', 'invalid'] }

/**
 * An `Error` as the second argument makes the load fail. The answer has to be queued before
 * rendering, because the panel starts to load right away.
 */
function show(stored: object, skipped: object | Error = SKIPPED) {
  if (skipped instanceof Error) mocks.getDocsFromServer.mockRejectedValueOnce(skipped)
  else mocks.getDocsFromServer.mockResolvedValueOnce({ docs: [{ data: () => skipped }] })
  // Turns the few stored fields into a complete import, so a test only names those it is about.
  const imp = normalizeImport({ source: 'csv', ...stored }, 'i1')
  render(
    <LocaleProvider>
      <MemoryRouter>
        <ImportResultPanel wsId="w1" imp={imp} onAnother={() => {}} onError={() => {}} />
      </MemoryRouter>
    </LocaleProvider>,
  )
}

const lines = () => screen.queryAllByRole('listitem').map(({ textContent }) => textContent)
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

test('a complete import shows what was imported, and what comes next', async () => {
  // The empty object stands for a document without skipped rows, which the panel needs to have
  // loaded before it can say that every row came in.
  show({ status: 'done', result: { created: 1200, merged: 1, consents: 1150 } }, {})
  expect(await screen.findByText('Every row came in.')).toBeTruthy()
  expect(lines()).toEqual([
    '1,200 new contacts.',
    '1 contact you already had is updated.',
    '1,150 can get your emails.',
  ])
  expect(screen.getByText(/^Brindlemark checks the import before/)).toBeTruthy()
})

test('a partial import explains how to finish it, and why rows were skipped', async () => {
  show({ status: 'partial', source: 'brevo', result: { failed: 1, dropped: 3 } })
  expect(await screen.findByText(/^We deleted our copy .* in Brevo\.$/)).toBeTruthy()
  expect(screen.getByRole('alert').textContent).toBe(
    'Done, but 1 row could not be saved. Import the same list from Brevo again to finish it.',
  )
  // Nothing was created or merged, so the line with 0 new contacts appears. The last two lines
  // group the skipped rows by reason.
  expect(lines()).toEqual([
    '0 new contacts.',
    '3 rows were skipped.',
    'The email address is not valid: 2',
    'No email address in the row: 1',
  ])
})

test.each([
  ['file_missing', /^The import stopped before .* The file was gone\. Import it again\.$/],
  [
    'something new',
    /^The import stopped before .* It did not get through\. Import the file again, or write to/,
  ],
])('an import that failed with "%s" explains what to do', async (error, told) => {
  // The second case has an error code without a text of its own, and expects the general advice
  // instead.
  show({ status: 'failed', error }, {})
  expect(screen.getByRole('alert').textContent).toMatch(told)
  // Waits for the load to finish. Otherwise the check for absent texts could pass just because
  // nothing had arrived yet.
  await waitFor(() => expect(mocks.getDocsFromServer).toHaveResolved())
  expect([lines(), screen.queryByText('Every row came in.')]).toEqual([[], null])
})

test('if the skipped rows cannot be loaded, the panel offers a retry', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  show({ status: 'done' }, Object.assign(new Error('offline'), { code: 'unavailable' }))
  expect(await screen.findByText(/^We cannot reach the server/)).toBeTruthy()
  // Skipped rows that couldn't be loaded are not the same as none, so the panel must not call the
  // import complete.
  expect(screen.queryByText('Every row came in.')).toBeNull()
  // `show` has queued only the failure, so the retry needs its own answer before the button is
  // pressed.
  mocks.getDocsFromServer.mockResolvedValueOnce({ docs: [{ data: () => SKIPPED }] })
  press('Try again')
  expect(await screen.findByText(/^No email address in the row/)).toBeTruthy()
  expect(screen.queryByText(/^We cannot reach the server/)).toBeNull()
})

test('after a reload the member has to choose the same file again to download the skipped rows', async () => {
  // The hash is computed from real bytes, so the component's comparison runs as it does in use.
  const sha256 = await sha256Hex(new TextEncoder().encode('Email\nida'))
  show({ status: 'done', fileName: 'clients.2026.csv', sha256 })
  await screen.findByText('No email address in the row:', { exact: false })
  press('Download these rows')
  const choose = (text: string) => {
    // `arrayBuffer` is all the component itself calls on the file, as `readImportFile` is mocked.
    const file = { arrayBuffer: async () => new TextEncoder().encode(text) }
    fireEvent.change(document.querySelector('input[type=file]') as Element, { target: { files: [file] } })
  }
  // The same table with another line ending has different bytes, so it counts as another file.
  choose('Email\r\nida')
  expect(await screen.findByText(/^That is not the file you imported/)).toBeTruthy()
  expect(mocks.saveTextFile).not.toHaveBeenCalled()
  choose('Email\nida')
  // The rows are closed after saving, so the saved file can be checked once this has happened.
  await waitFor(() => expect(mocks.rows.close).toHaveBeenCalled())
  // Only the last extension gives way to the suffix: `clients.2026.csv` becomes
  // `clients.2026-skipped.csv`.
  expect(mocks.saveTextFile).toHaveBeenCalledWith({
    name: 'clients.2026-skipped.csv',
    text: 'the rows',
    mime: 'text/csv',
  })
  expect(screen.queryByRole('alert')).toBeNull()
})
