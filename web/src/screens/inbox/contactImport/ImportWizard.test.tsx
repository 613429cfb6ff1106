/*
 * Runs the real wizard and the real session store against mocked data hooks, and checks which
 * step, message and focus the member ends up with. A test plays the backend by changing
 * `importState` and rendering again, and plays the member through `press` or direct calls on the
 * session. The consent step is reduced to one button, so that submitting and its failures can be
 * tested without filling in answers.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  type ContactImport,
  normalizeImport,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportRows } from '../../../data/inbox/contactImport/importRows.ts'
import { submitContactImport, useImportDoc } from '../../../data/inbox/contactImport/imports.ts'
import '../../../i18n/importTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { isUpdateBlocked } from '../../../services/runningWork.ts'
import type { ConsentStep } from './consent/ConsentStep.tsx'
import { ImportWizard } from './ImportWizard.tsx'
import { getImportSession, startImportSession } from './importSession.ts'

vi.mock('../../../data/inbox/contactImport/imports.ts', () => ({
  cancelContactImport: async () => {},
  submitContactImport: vi.fn(),
  useImportDoc: vi.fn(),
  useRecentImports: () => [],
}))
vi.mock('../../../data/inbox/contactImport/useImportableFields.ts', () => ({ useImportableFields: () => [] }))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ isOwner: true }) }))
vi.mock('./consent/ConsentStep.tsx', () => ({
  ConsentStep: ({ onSubmit, onError }: ComponentProps<typeof ConsentStep>) => (
    <button type="button" onClick={() => onSubmit({} as never).catch(onError)}>
      Finish
    </button>
  ),
}))
vi.mock('../../../services/database.ts', () => ({ db: {}, storage: {} }))
vi.mock('../../../services/firebase.ts', () => ({ auth: { onAuthStateChanged: () => {} } }))

/**
 * These fields are spread over `importState`, so 'members' stays at 'fetching' whatever a test
 * sets, while 'list' follows the status in `importState`.
 */
const RECORDS = {
  list: { source: 'csv', fileName: 'kunder.csv' },
  members: { source: 'brevo', status: 'fetching' },
}
const check = { counts: {}, spotCheck: [] } as never
let importState: Pick<ContactImport, 'status' | 'cancelledBy'>

beforeEach(() => {
  importState = { status: 'upload' }
  vi.mocked(useImportDoc).mockImplementation((_, id) =>
    id ? normalizeImport({ ...importState, ...RECORDS[id as keyof typeof RECORDS] }, id) : undefined,
  )
  // jsdom has no `matchMedia`, and a step that becomes active calls it before scrolling.
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
})

afterEach(() => {
  cleanup()
  // The session lives outside React and survives the unmount, so an open one would leak into the
  // next test.
  getImportSession('w1')?.close()
})

function openImportedFile() {
  const rows = {
    headers: ['Email'],
    samples: [],
    // Never settles, so whatever waits for the preview stays pending for the whole test.
    preview: () => new Promise(() => {}),
    close() {},
  } as unknown as ImportRows
  const localCopy = { name: 'kunder.csv', rows, locked: [] }
  startImportSession('w1', { importId: 'list', localCopy, mapping: ['email'] })
}

const wizard = (search = '') => (
  <MemoryRouter initialEntries={[`/w/w1/contacts/import${search}`]}>
    <LocaleProvider>
      <ImportWizard wsId="w1" zone="Europe/Stockholm" />
    </LocaleProvider>
  </MemoryRouter>
)

/**
 * The async `act` also lets promises started by the click settle before the next assertion.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
const chosenSource = () => screen.getByRole('button', { pressed: true }).textContent

test('a link with a source opens that source, and sets the open file aside', async () => {
  openImportedFile()
  render(wizard('?source=brevo'))
  expect(chosenSource()).toBe('Brevo')
  screen.getByText(/^Not finished yet: kunder\.csv/)
  await press('Open')
  screen.getByText('File: kunder.csv')

  // Unmounting leaves the session open. This time the link names the source of the open import, so
  // the wizard goes straight to it.
  cleanup()
  render(wizard('?source=csv'))
  screen.getByText('File: kunder.csv')
})

// The focused button disappears when the session opens, which would leave the focus on the body.
// The expected text is the step number followed by its title.
test('moves the keyboard focus to the title of the active step', () => {
  render(wizard())
  const focused = () => document.activeElement?.textContent
  screen.getByRole('button', { name: 'Brevo' }).focus()
  act(openImportedFile)
  expect(focused()).toBe('2 Match the columns')
  act(() => getImportSession('w1')?.close())
  expect(focused()).toBe('1 Where are your contacts now?')
})

// The choice is state of the wizard itself, so it outlives the source step, which is unmounted
// while the import is open.
test('the chosen source stays after an import is cancelled', async () => {
  render(wizard())
  await press('Brevo')
  act(() => void startImportSession('w1', { importId: 'members' }))
  screen.getByText(/^Getting your contacts from Brevo/)
  await press('Cancel this import')
  expect(chosenSource()).toBe('Brevo')
})

test('shows why an import could not be submitted until the member does something else', async () => {
  openImportedFile()
  // A check result in the session is what brings the wizard to the consent step, where the Finish
  // button is.
  getImportSession('w1')?.change({ check })
  render(wizard())
  vi.mocked(submitContactImport).mockRejectedValueOnce(new Error('Sorry.'))
  await press('Finish')
  expect(screen.getByRole('alert').textContent).toBe('Sorry.')
  await press('Match the columns')
  expect(screen.queryByRole('alert')).toBeNull()

  // Holds the rejection back until `refuse` is called, so that it arrives after the cancel, when
  // nobody needs to see it any more.
  let refuse = (_: Error) => {}
  vi.mocked(submitContactImport).mockReturnValue(new Promise((_, reject) => (refuse = reject)))
  act(() => getImportSession('w1')?.change({ check }))
  await press('Finish')
  await press('Cancel this import')
  await act(async () => refuse(new Error('This import has ended.')))
  expect(screen.queryByRole('alert')).toBeNull()
})

test('the page can be closed without a warning once the import was submitted, also on another device', () => {
  openImportedFile()
  const { rerender } = render(wizard())
  expect(isUpdateBlocked()).toBe(true)
  // Only the record changes and Finish is never pressed, just as when the import is submitted on
  // another device.
  importState = { status: 'queued' }
  rerender(wizard())
  expect(isUpdateBlocked()).toBe(false)
})

// The wizard compares `cancelledBy` with the uid from the auth mock, so 'saga' has to be that uid
// and 'eva' must differ from it.
test.each([
  [
    'a colleague has cancelled the import',
    { status: 'cancelled', cancelledBy: 'eva' },
    /was cancelled meanwhile/,
  ],
  ['the member has cancelled it themselves', { status: 'cancelled', cancelledBy: 'saga' }, null],
  ['it has expired', { status: 'expired' }, /has expired/],
] as const)('returns to the first step, with a reason if the member needs one, when %s', (_, end, words) => {
  openImportedFile()
  const { rerender } = render(wizard())
  importState = end
  rerender(wizard())
  expect(chosenSource()).toContain('A CSV file')
  // With `words` null, the pattern `/^$/` demands that there is no status text at all.
  expect(screen.queryByRole('status')?.textContent ?? '').toMatch(words ?? /^$/)
  // A new session without an import has no end status, which resets the reason kept from the
  // previous one.
  act(() => void startImportSession('w1', {}))
  expect(screen.queryByText(/Nothing was saved/)).toBeNull()
})

// Both orders need their own protection: an error already on screen is cleared when the position
// changes, and one that arrives later is dropped because the session is marked as submitted.
test.each([
  ['before', true],
  ['after', false],
])('shows no error for an answer that was lost %s the import continued', async (_, isLostFirst) => {
  let lose = (_: Error) => {}
  vi.mocked(submitContactImport).mockReturnValue(new Promise((_, reject) => (lose = reject)))
  const answerIsLost = () => act(async () => lose(new Error('We cannot reach the server.')))
  openImportedFile()
  getImportSession('w1')?.change({ check })
  const { rerender } = render(wizard())
  await press('Finish')
  if (isLostFirst) {
    await answerIsLost()
    screen.getByRole('alert')
  }
  importState = { status: 'queued' }
  rerender(wizard())
  if (!isLostFirst) await answerIsLost()
  expect(screen.queryByRole('alert')).toBeNull()
})
