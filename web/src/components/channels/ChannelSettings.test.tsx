/*
 * Checks how the settings form is filled, edited, saved and undone, with mocks in place of the
 * server operations. A channel without saved settings has to wait for `getMessengerProfile`. One
 * with saved settings shows them at once, and the answer then tells what is in the chat now.
 * `beforeEach` lets both operations succeed, and single tests replace an answer before the step
 * that asks for it.
 */
import { cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Channel, normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'
import '../../i18n/channelTexts.ts'
import '../../i18n/flowTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { ChannelSettings } from './ChannelSettings.tsx'

/**
 * Hoisted because the mock factory below reads it, possibly while the component is being imported.
 */
const operations = vi.hoisted(() => ({ getMessengerProfile: vi.fn(), setMessengerProfile: vi.fn() }))
vi.mock('../../services/database.ts')
vi.mock('../../services/useLiveList.ts', () => ({
  useLiveList: () => ({ items: [], loading: false, error: null }),
}))
vi.mock('../../services/serverOperation.ts', () => ({
  serverOperation: (name: keyof typeof operations) => operations[name],
}))

/**
 * The id doubles as the name, so one word identifies a flow both in the options and in the values.
 */
const flow = (id: string, fields: object): StoredFlow => ({ ...normalizeFlow({ name: id, ...fields }), id })
/**
 * Only "book" and "reply to all" can be chosen as an answer: "paused" is switched off, and
 * "comments" starts with a comment.
 */
const flows = [
  flow('book', {}),
  flow('paused', { enabled: false }),
  flow('comments', { trigger: { type: 'comment_keyword' } }),
  flow('reply to all', { trigger: { type: 'default_reply' } }),
]
/**
 * Covers the kinds of entries the form has to translate. The payload "start:book" becomes the flow
 * "book", "OTHER" names no flow and leaves `flowId` empty, and the null entry is dropped.
 */
const metaProfile = {
  iceBreakers: [{ question: 'Open today?', payload: 'start:book' }],
  menu: [{ title: 'Other', payload: 'OTHER' }, { title: 'Prices', url: 'https://a.se' }, null],
}

beforeEach(() => {
  vi.stubGlobal('matchMedia', () => ({ matches: false }))
  operations.getMessengerProfile.mockResolvedValue({ profile: metaProfile })
  operations.setMessengerProfile.mockResolvedValue({})
})
afterEach(() => {
  cleanup()
  // Forgets earlier calls, which could otherwise satisfy a check in a later test.
  vi.clearAllMocks()
})

function show(fields: object, canEdit = true) {
  const channel: Channel = normalizeChannel({ platform: 'instagram', handle: 'saga', ...fields }, 'c1')
  return render(
    <LocaleProvider>
      <MemoryRouter>
        <ChannelSettings wsId="w1" channel={channel} flows={flows} canEdit={canEdit} tz="Europe/Stockholm" />
      </MemoryRouter>
    </LocaleProvider>,
  )
}

const readField = (label: string) => screen.getByLabelText<HTMLInputElement>(label).value
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

test('a channel without saved settings loads those of Meta first', async () => {
  // An error on its own does not count as saved settings, so the form still has to load.
  show({ messengerProfile: { lastError: 'Meta was away.' } })
  // `:disabled` also matches a button inside a disabled fieldset, which its own `disabled`
  // property would not tell.
  expect(screen.getByRole('button', { name: 'Add question' }).matches(':disabled')).toBe(true)
  expect(screen.getByRole('button', { name: 'Save to Meta' }).matches(':disabled')).toBe(true)
  expect(await screen.findByDisplayValue('Open today?')).toBeTruthy()
  expect(screen.getByRole('button', { name: 'Add question' }).matches(':disabled')).toBe(false)

  press('Save to Meta')
  await waitFor(() =>
    expect(operations.setMessengerProfile).toHaveBeenCalledWith({
      wsId: 'w1',
      channelId: 'c1',
      iceBreakers: [{ question: 'Open today?', flowId: 'book' }],
      menu: [
        { type: 'flow', title: 'Other', flowId: '' },
        { type: 'url', title: 'Prices', url: 'https://a.se' },
      ],
      getStarted: false,
      greeting: null,
    }),
  )
})

/**
 * This choice keeps its paused flow, although a new entry is not offered that flow.
 */
const messengerProfile = { menu: [{ title: 'Book', flowId: 'paused' }], syncedAt: 5 }

test('stored settings come first, and a refused save keeps the changes', async () => {
  show({ messengerProfile })
  fireEvent.change(screen.getByLabelText('Choice 1'), { target: { value: 'Book a time' } })
  // Going to a link and back must not lose the flow chosen before.
  fireEvent.change(screen.getByLabelText('What it does'), { target: { value: 'url' } })
  fireEvent.change(screen.getByLabelText('What it does'), { target: { value: 'flow' } })
  // Refuses the first save only. The second gets the answer from `beforeEach`.
  operations.setMessengerProfile.mockRejectedValueOnce(new Error('Choice 1 is no good.'))
  // Meta's answer arrives after the edits here and must not replace them.
  await screen.findByText(/^In the chat now: 1/)
  expect([readField('Choice 1'), readField('Answered by')]).toEqual(['Book a time', 'paused'])
  expect(screen.getByText('Not saved yet')).toBeTruthy()

  press('Save to Meta')
  expect(await screen.findByText('Choice 1 is no good.')).toBeTruthy()
  expect(readField('Choice 1')).toBe('Book a time')
  press('Save to Meta')
  expect(await screen.findByText('Saved to Meta')).toBeTruthy()
  expect(screen.queryByText('Not saved yet')).toBeNull()
  expect(readField('Choice 1')).toBe('Book a time')
})

test('a new entry gets the focus, also if the panel is in the last row of a list', () => {
  const { container } = show({
    messengerProfile: { ...messengerProfile, iceBreakers: [{ question: 'Open?' }] },
  })
  const [row, list] = [document.createElement('li'), document.createElement('ul')]
  // The list has to be in the document before the panel moves into it, as elements outside the
  // document cannot get the focus.
  container.replaceWith(list)
  list.append(row)
  row.append(container)
  press('Add question')
  expect(document.activeElement).toBe(screen.getByRole('textbox', { name: 'Question 2' }))
})

test('changes can be undone by the button or by hand', async () => {
  show({ messengerProfile })
  press('Add question')
  // Questions come before choices, so the first button removes the question just added. The form
  // then equals the stored settings again and no longer counts as changed.
  fireEvent.click(screen.getAllByRole('button', { name: /^Remove/ })[0] as HTMLElement)
  expect(screen.queryByText('Not saved yet')).toBeNull()
  fireEvent.change(screen.getByLabelText('Choice 1'), { target: { value: 'Oops' } })
  press('Undo changes')
  expect(readField('Choice 1')).toBe('Book')
  expect(await screen.findByText(/^In the chat now/)).toBeTruthy()
})

test('settings that could not be loaded are not overwritten', async () => {
  // Only the first attempt fails. Saving stays off until the settings are loaded, because the
  // empty form would replace those at Meta.
  operations.getMessengerProfile.mockRejectedValueOnce(new Error('Out of order.'))
  show({})
  expect(await screen.findByText(/Out of order\./)).toBeTruthy()
  expect(screen.getByRole('button', { name: 'Save to Meta' }).matches(':disabled')).toBe(true)
  press('Try again')
  expect(await screen.findByDisplayValue('Open today?')).toBeTruthy()
})

test('only auto-replies that can start are offered, and a default reply for all accounts counts here too', async () => {
  show({ messengerProfile })
  press('Add question')
  // The first picker belongs to the new question.
  const options = within(screen.getAllByLabelText('Answered by')[0] as HTMLElement).getAllByRole('option')
  expect(options.map(({ textContent }) => textContent)).toEqual([
    'Pick an auto-reply',
    'book',
    'reply to all',
  ])
  // The flow "reply to all" is not tied to an account, so this channel already has a default
  // reply.
  expect(screen.queryByText('Create a default reply')).toBeNull()
  expect(await screen.findByText(/^In the chat now/)).toBeTruthy()
})

// A message from the server takes precedence over the text for its error code, as the third case
// shows.
test.each([
  ['no_permission', undefined, /not approved.*reconnect this account/],
  ['token_expired', undefined, /sign in again/],
  ['token_expired', 'Meta says no.', /^Meta says no\.$/],
])('%s shows as a notice in place of the last error', async (error, message, text) => {
  // The operation succeeds here and reports the error in its answer, unlike the rejected call
  // above.
  operations.getMessengerProfile.mockResolvedValue({ error, message })
  show({ messengerProfile: { ...messengerProfile, lastError: 'The old error.' } })
  expect((await screen.findByText(text)).textContent).not.toContain('The old error.')
  expect(screen.queryByText('The old error.')).toBeNull()
})

test('viewers can look, but not change anything', async () => {
  show({ messengerProfile }, false)
  await screen.findByText(/^In the chat now/)
  expect(screen.queryAllByRole('button')).toEqual([])
  expect(screen.getByLabelText('Choice 1').matches(':disabled')).toBe(true)
})
