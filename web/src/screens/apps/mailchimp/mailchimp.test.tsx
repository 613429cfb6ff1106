/*
 * Renders the import wizard and the sync settings with the Mailchimp data module replaced by
 * mocks, so that a test decides what the backend answers and when. A test opens a component, sets
 * the answers, presses controls and then reads the screen or the arguments of a mocked call.
 * `answerLater` holds an answer back, to show what is on screen meanwhile and what a late answer
 * does. The tests share the mocks, which are therefore reset after each test.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  type MailchimpImport,
  normalizeMailchimp,
  normalizeMailchimpPreview,
  normalizeMailchimpResult,
} from '../../../../../shared/apps/mailchimp.ts'
import '../../../i18n/brandTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { MailchimpImportWizard } from './MailchimpImportWizard.tsx'
import { MailchimpSyncSettings } from './MailchimpSyncSettings.tsx'

/**
 * Vitest moves `vi.mock` above the imports, so the mocks that its factory returns have to be
 * created by `vi.hoisted`, or they would not exist yet.
 */
const backend = vi.hoisted(() => ({
  previewMailchimpImport: vi.fn(),
  runMailchimpImport: vi.fn(),
  saveMailchimpSettings: vi.fn(),
  useLastMailchimpImport: vi.fn(),
}))
vi.mock('../../../data/apps/mailchimp.ts', () => backend)

const AUDIENCES = [
  { id: 'news', name: 'Newsletter', members: 1 },
  { id: 'regulars', name: 'Regulars' },
]
const MINUTE_MS = 60_000

// The reset after a test also removes this return value, so it is set again each time. `null`
// stands for a workspace without an earlier import.
beforeEach(() => void backend.useLastMailchimpImport.mockReturnValue(null))
afterEach(() => {
  // Unmounts before the mocks are reset, so that nothing still on screen can render with a hook
  // that has lost its answer.
  cleanup()
  vi.resetAllMocks()
})

const button = (name: string | RegExp) => screen.getByRole<HTMLButtonElement>('button', { name })
/**
 * The async `act` also lets promises that are already settled run their handlers, so a test can
 * read the outcome right after `await`.
 */
const click = (element: HTMLElement) => act(async () => void fireEvent.click(element))
const press = (name: string | RegExp) => click(button(name))
const pickList = (value: string) =>
  fireEvent.change(screen.getByLabelText('Pick your list in Mailchimp'), { target: { value } })

/** The next call of `operation` waits until the test calls `answer` or `refuse`. */
function answerLater(operation: ReturnType<typeof vi.fn>) {
  // The executor of a promise runs at once, so the real `resolve` has replaced this placeholder
  // before `answerLater` returns.
  let settle = (_: unknown) => {}
  operation.mockReturnValueOnce(new Promise((resolve) => (settle = resolve)))
  return {
    answer: (value?: unknown) => act(async () => settle(value)),
    // Resolving with a rejected promise makes the outer promise reject too, so `resolve` is enough
    // for both outcomes.
    refuse: (text: string) => act(async () => settle(Promise.reject(new Error(text)))),
  }
}

const preview = (counts: Record<string, number>) => normalizeMailchimpPreview({ counts })

function openWizard() {
  const wizard = () => (
    <MemoryRouter>
      <LocaleProvider>
        <MailchimpImportWizard wsId="w1" audiences={AUDIENCES} tz="Europe/Stockholm" />
      </LocaleProvider>
    </MemoryRouter>
  )
  const { rerender } = render(wizard())
  return {
    // A changed mock does not make React render, hence the `rerender`. Without a `startedAt` of
    // its own, the run has just begun and is well within the time limit.
    setLatestImport: (run: Partial<MailchimpImport>) => {
      backend.useLastMailchimpImport.mockReturnValue({ id: 'r1', startedAt: new Date(), ...run })
      rerender(wizard())
    },
  }
}

test('a list is checked first, and imported only after the owner has confirmed that its people asked for e-mails', async () => {
  openWizard()
  expect(screen.getByText('Newsletter (1 subscriber in Mailchimp)')).toBeTruthy()
  expect(button('Check the list').disabled).toBe(true)
  pickList('regulars')
  // The two lines below are sums: 2 pending and 1 other give 3 unconfirmed, 1 invalid and 0
  // duplicate give 1 skipped.
  backend.previewMailchimpImport.mockResolvedValue(
    preview({ contacts: 1200, pending: 2, other: 1, invalid: 1, duplicate: 0 }),
  )
  await press('Check the list')
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual([
    '3 never confirmed. They come along but get no emails yet.',
    '1 address was broken or there twice. It is skipped.',
  ])

  expect(button('Move 1,200 people to Brindlemark').disabled).toBe(true)
  fireEvent.click(screen.getByRole('checkbox'))
  // Fails once. The second press needs no new check or tick, so the wizard must keep both after an
  // error.
  backend.runMailchimpImport.mockRejectedValueOnce(new Error('Mailchimp is closed.'))
  await press(/^Move/)
  expect(screen.getByRole('alert').textContent).toBe('Mailchimp is closed.')
  backend.runMailchimpImport.mockResolvedValue(normalizeMailchimpResult({ created: 1, consents: 1 }))
  await press(/^Move/)
  expect(backend.runMailchimpImport).toHaveBeenLastCalledWith({
    wsId: 'w1',
    listId: 'regulars',
    listName: 'Regulars',
  })
  expect(screen.getByText('1 person is now in Brindlemark. 1 can get your emails.')).toBeTruthy()
})

test('the result of a check is ignored once another list is selected', async () => {
  openWizard()
  // Answers given once are used up in the order they were queued: the first check gets `news`, the
  // second `regulars`.
  const news = answerLater(backend.previewMailchimpImport)
  const regulars = answerLater(backend.previewMailchimpImport)
  pickList('news')
  await press('Check the list')
  pickList('regulars')
  await press('Check the list')
  await regulars.answer(preview({ contacts: 5 }))
  // The older check fails after the newer one has succeeded, and must neither show its error nor
  // replace the 5 people.
  await news.refuse('The newsletter is gone.')
  expect(screen.queryByRole('alert')).toBeNull()
  expect(button('Move 5 people to Brindlemark')).toBeTruthy()
})

test('the state of the latest import is shown, also after coming back to the screen', async () => {
  const { setLatestImport } = openWizard()
  const started = (minutesAgo: number) => new Date(Date.now() - minutesAgo * MINUTE_MS)
  // Nine minutes are 540,000 ms, below the limit of 600,000, so the import still counts as
  // running. Eleven minutes, 660,000 ms, are past it, and the same status is shown as stopped.
  setLatestImport({ status: 'running', startedAt: started(9) })
  expect(screen.getByText(/^Your contacts are on their way/)).toBeTruthy()
  expect(screen.queryByRole('button')).toBeNull()
  setLatestImport({ status: 'running', startedAt: started(11) })
  expect(screen.getByText(/^The last move stopped/)).toBeTruthy()
  expect(button('Check the list')).toBeTruthy()

  // Created and merged contacts are added up: 1000 + 234 = 1,234. The time is shown in the `tz` of
  // the wizard: 09:05 UTC is 10:05 in Stockholm, where it is still winter time.
  const result = normalizeMailchimpResult({ created: 1000, merged: 234 })
  setLatestImport({ status: 'done', result, finishedAt: new Date('2026-03-02T09:05:00Z') })
  expect(screen.getByText('✓ 1,234 contacts moved from Mailchimp (Mon 2 Mar, 10:05)')).toBeTruthy()
  await press('Get the changes')
  expect(button('Check the list')).toBeTruthy()
})

test('when the answer to an import is lost, the result comes from its record', async () => {
  const { setLatestImport } = openWizard()
  pickList('news')
  backend.previewMailchimpImport.mockResolvedValue(preview({ contacts: 2 }))
  await press('Check the list')
  fireEvent.click(screen.getByRole('checkbox'))
  const { refuse } = answerLater(backend.runMailchimpImport)
  await press(/^Move/)
  // The record changes while the call is still pending. The call then fails, but the finished
  // record decides what is shown, without an alert.
  setLatestImport({ status: 'running' })
  await refuse('The connection is lost.')
  setLatestImport({ status: 'done', result: normalizeMailchimpResult({ created: 2 }) })
  expect(screen.getByText(/^✓ 2 contacts moved/)).toBeTruthy()
  expect(screen.queryByRole('alert')).toBeNull()
})

function openSettings(record: object, props: Partial<Parameters<typeof MailchimpSyncSettings>[0]> = {}) {
  render(
    <LocaleProvider>
      <MailchimpSyncSettings
        wsId="w1"
        mc={normalizeMailchimp(record)}
        audiences={AUDIENCES}
        segments={[]}
        isOwner
        canEdit
        tz="Europe/Stockholm"
        {...props}
      />
    </LocaleProvider>,
  )
  // Returns the switch of the sync, so that a test can click it or read its state directly.
  return screen.getByRole<HTMLButtonElement>('switch')
}

/**
 * What is saved along with the list when the record has no choices of its own.
 */
const everyone = { wsId: 'w1', segmentId: null, status: 'pending', syncTags: true }

test('switching the sync on selects the first list, and switching it off works while the lists are missing', async () => {
  await click(openSettings({}))
  const expected = { ...everyone, audienceId: 'news', audienceName: 'Newsletter' }
  expect(backend.saveMailchimpSettings).toHaveBeenLastCalledWith(expected)
  cleanup()

  // Without the lists there is no first one to select, so the sync cannot be switched on.
  expect(openSettings({}, { audiences: null }).disabled).toBe(true)
  cleanup()

  // Switching off clears just the list and its name. The group, status and tags differ from the
  // defaults here, to prove that they are kept.
  const settings = { audienceId: 'news', segmentId: 's1', status: 'subscribed', syncTags: false }
  await click(openSettings(settings, { audiences: null }))
  expect(backend.saveMailchimpSettings).toHaveBeenLastCalledWith({
    wsId: 'w1',
    ...settings,
    audienceId: null,
    audienceName: null,
  })
})

test('a change is saved at once, and the controls show the record', async () => {
  openSettings({ audienceId: 'news' })
  const { answer } = answerLater(backend.saveMailchimpSettings)
  const first = screen.getByLabelText<HTMLInputElement>(/^New people confirm/)
  await click(first)
  const expected = { ...everyone, audienceId: 'news', audienceName: 'Newsletter', status: 'subscribed' }
  expect(backend.saveMailchimpSettings).toHaveBeenCalledWith(expected)
  // The click asks for `subscribed`, but the `mc` prop still says otherwise, so the box stays
  // ticked. It is disabled until the save is answered.
  expect([first.checked, first.disabled]).toEqual([true, true])
  await answer()
  expect([first.checked, first.disabled]).toEqual([true, false])
  expect(screen.getByText('Saved')).toBeTruthy()
})

test('a deleted list or group is shown as "None"', () => {
  openSettings({ audienceId: 'old', segmentId: 'old' }, { isOwner: false })
  const selects = screen.getAllByRole<HTMLSelectElement>('combobox')
  // The selects keep the stored id as their value, although the option they show reads "None".
  expect(selects.map(({ value, disabled }) => [value, disabled])).toEqual([
    ['old', true],
    ['old', true],
  ])
  expect(selects.map(({ selectedOptions }) => selectedOptions[0]?.text)).toEqual(['None', 'None'])
  expect(button('Send everyone now')).toBeTruthy()
})
