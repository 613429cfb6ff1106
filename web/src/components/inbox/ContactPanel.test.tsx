/*
 * Renders the contact panel with its server operations replaced by mocks, and checks what a person
 * sees and what would be sent. The helpers build a contact, type into labelled fields and press
 * buttons, and `sent` reads the payload of the latest save. Several tests render again with a
 * changed record, to play a colleague's edit that arrives before, during or after a save. The
 * mocks and the `workspace` object are shared by the tests, so `beforeEach` sets them back.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { normalizeFieldDef } from '../../../../shared/inbox/fieldDef.ts'
import { normalizeTag } from '../../../../shared/inbox/tag.ts'
import '../../i18n/channelTexts.ts'
import '../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { ContactPanel } from './ContactPanel.tsx'

/**
 * Hoisted, because `vi.mock` factories are moved above the imports and could not reach an ordinary
 * constant. The keys must equal the names that the code passes to `serverOperation`.
 */
const operations = vi.hoisted(() => ({
  setConversationFields: vi.fn(),
  requestEmailConsent: vi.fn(),
  attestEmailConsent: vi.fn(),
  deleteContact: vi.fn(),
}))
// An empty list that has finished loading, so that nothing waits for a database.
vi.mock('../../services/useLiveList.ts', () => ({
  useLiveList: () => ({ items: [], loading: false, error: null }),
}))
vi.mock('../../services/serverOperation.ts', () => ({
  serverOperation: (name: keyof typeof operations) => operations[name],
}))
vi.mock('../../services/database.ts')
/**
 * One object that a test can change: the mocked hook returns it on each render, so a new value
 * shows after the next `rerender`.
 */
const workspace = vi.hoisted(() => ({ brindlemail: true }))
vi.mock('../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ current: workspace }) }))

beforeEach(() => {
  workspace.brindlemail = true
  // Also replaces the pending promise that `delayResponse` leaves behind, since `vi.clearAllMocks`
  // is here for the recorded calls.
  for (const operation of Object.values(operations)) operation.mockResolvedValue(null)
})
afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

/**
 * The id doubles as the label, so the tests find a field's input by its id.
 */
const fieldDefs = Object.entries({
  first_name: 'text',
  birthday: 'text',
  visits: 'number',
  member: 'boolean',
  likes: 'list',
}).map(([id, type]) => normalizeFieldDef({ label: id, type }, id))

/**
 * `fields` is spread last and holds top-level properties of the record, so custom values need a
 * nested `fields`, as in `{ fields: { visits: 4 } }`.
 */
const contact = (fields: object = {}, id = 'anna'): Conversation =>
  normalizeConversation({ participant: { name: id }, ...fields }, id)

const onClose = vi.fn()
/**
 * `props` comes last and overrides the defaults. The `key` makes a `rerender` with another
 * contact's id mount a new panel, while the same id keeps the typed text.
 */
function panel(conv: Conversation, props: object = {}) {
  return (
    <LocaleProvider>
      <MemoryRouter>
        <ContactPanel
          key={conv.id}
          wsId="w1"
          conv={conv}
          fieldDefs={fieldDefs}
          tags={[normalizeTag({ name: 'VIP' }, 'vip')]}
          flows={[]}
          tz="Europe/Stockholm"
          uid="saga"
          canEdit
          onClose={onClose}
          {...props}
        />
      </MemoryRouter>
    </LocaleProvider>
  )
}

const input = (label: string) => screen.getByLabelText<HTMLInputElement>(label)
const type = (label: string, value: string) => fireEvent.input(input(label), { target: { value } })
/**
 * The async `act` lets the promises started by the click settle before the test goes on, unless a
 * mock holds them back.
 */
const press = async (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
/**
 * Undefined as long as nothing has been sent in the current test.
 */
const sent = () => operations.setConversationFields.mock.lastCall?.[0]

/**
 * Keeps saves pending until the returned function is called. The promise's executor runs at once,
 * so `answer` is already the real `resolve` when it is returned.
 */
function delayResponse(): () => void {
  let answer = () => {}
  const answered = new Promise<void>((resolve) => {
    answer = resolve
  })
  operations.setConversationFields.mockReturnValue(answered)
  return answer
}

describe('saving', () => {
  test('sends only the changed fields, in their stored form', async () => {
    render(panel(contact({ email: 'anna@berg.se', fields: { visits: 4, member: true, first_name: 'Anna' } })))
    // Without changes, Save neither calls the server nor claims that something was saved.
    await press('Save')
    expect(sent()).toBeUndefined()
    expect(screen.queryByText('Saved')).toBeNull()

    type('Email address', ' Anna@Lind.se ')
    type('birthday', '5 maj')
    type('visits', '')
    type('likes', 'tea,, balayage ')
    fireEvent.change(input('member'), { target: { value: 'false' } })
    await press('Save')
    // The address is trimmed and in lower case, "5 maj" becomes "05-05", the emptied number
    // becomes null, and the gap in "tea,, balayage " yields no entry. `first_name` was not
    // touched, so it is absent.
    expect(sent()).toEqual({
      wsId: 'w1',
      conversationId: 'anna',
      email: 'anna@lind.se',
      fields: { birthday: '05-05', visits: null, likes: ['tea', 'balayage'], member: false },
    })
    expect(screen.getByText('Saved')).toBeTruthy()
  })

  test.each([
    ['Email address', 'anna@berg', 'This email address is not complete.'],
    ['birthday', 'soon', 'This birthday cannot be read.'],
  ])('an invalid %s shows an error, and nothing is sent', async (label, text, error) => {
    // The valid first name is held back too: one unreadable field stops the whole save. Typing in
    // another field is enough to remove the message.
    render(panel(contact()))
    type('first_name', 'Anna')
    type(label, text)
    await press('Save')
    expect(screen.getByRole('alert').textContent).toContain(error)
    expect(operations.setConversationFields).not.toHaveBeenCalled()
    type('first_name', 'Anna B')
    expect(screen.queryByRole('alert')).toBeNull()
  })

  test('an invalid stored address or a deleted field does not block saving the other fields', async () => {
    // "Saknas" is no address, but nobody has edited it, so it is neither checked nor sent. The
    // text typed for `visits` is dropped once its definition is gone.
    const odd = contact({ email: 'Saknas' })
    const { rerender } = render(panel(odd))
    type('visits', '4')
    rerender(panel(odd, { fieldDefs: fieldDefs.filter(({ id }) => id !== 'visits') }))
    type('first_name', 'Anna')
    await press('Save')
    expect(sent()).toEqual({ wsId: 'w1', conversationId: 'anna', fields: { first_name: 'Anna' } })
  })

  test('an incomplete number does not clear the stored one', async () => {
    render(panel(contact({ fields: { visits: 4 } })))
    // A browser reports an empty value for a half-typed number, just as for a cleared field. Only
    // `badInput` tells them apart, and without that check the stored 4 would be overwritten with
    // null.
    Object.defineProperty(input('visits'), 'validity', { value: { badInput: true } })
    type('visits', '')
    await press('Save')
    expect(screen.getByRole('alert').textContent).toContain('"visits" is not complete.')
    expect(document.activeElement).toBe(input('visits'))
    expect(operations.setConversationFields).not.toHaveBeenCalled()
  })

  test('text typed during a save stays, and saved fields show later changes of the record', async () => {
    const answer = delayResponse()
    const { rerender } = render(panel(contact()))
    type('first_name', 'Anna')
    type('likes', 'tea')
    await press('Save')
    type('likes', 'tea, cake')
    await act(async () => answer())
    // The record has not been updated yet, so "Anna" has to come from the save itself. `likes`
    // differs from what was sent and therefore still counts as unsaved.
    expect([input('first_name').value, input('likes').value]).toEqual(['Anna', 'tea, cake'])

    rerender(panel(contact({ fields: { first_name: 'Annika', likes: ['tea'] } })))
    // `first_name` follows the record again, while the newer `likes` text stays and is the only
    // field in the next save.
    expect([input('first_name').value, input('likes').value]).toEqual(['Annika', 'tea, cake'])
    await press('Save')
    expect(sent().fields).toEqual({ likes: ['tea', 'cake'] })
  })

  test('a late response does not hide what a colleague has changed meanwhile', async () => {
    const answer = delayResponse()
    const { rerender } = render(panel(contact()))
    type('first_name', 'Anna')
    await press('Save')
    // The record changes before the answer arrives. The answer must not put "Anna" back over
    // "Annika".
    rerender(panel(contact({ fields: { first_name: 'Annika', visits: 3 } })))
    await act(async () => answer())
    expect([input('first_name').value, input('visits').value]).toEqual(['Annika', '3'])
  })

  test('only the typed fields are saved, also over what a colleague has changed meanwhile', async () => {
    const { rerender } = render(panel(contact({ fields: { first_name: 'Anna', visits: 1 } })))
    type('first_name', 'Annika')
    rerender(panel(contact({ fields: { first_name: 'Anneli', visits: 2 } })))
    // `visits` was not typed in, so it moves from 1 to 2 with the record. The typed name stays,
    // and wins when it is saved.
    expect([input('first_name').value, input('visits').value]).toEqual(['Annika', '2'])
    await press('Save')
    expect(sent().fields).toEqual({ first_name: 'Annika' })
  })

  test('a failure keeps the typed text', async () => {
    operations.setConversationFields.mockRejectedValueOnce(new Error('Not now.'))
    render(panel(contact()))
    type('first_name', 'Anna')
    await press('Save')
    expect([screen.getByRole('alert').textContent, input('first_name').value]).toEqual(['Not now.', 'Anna'])
  })
})

// The `key` discards the form along with the contact, so coming back to Anna shows her stored
// name, not the draft.
test('text that was not saved is gone when another contact has been opened', () => {
  const anna = contact({ fields: { first_name: 'Anna' } })
  const { rerender } = render(panel(anna))
  type('first_name', 'Annika')
  rerender(panel(contact({ fields: { first_name: 'Bo' } }, 'bo')))
  expect(input('first_name').value).toBe('Bo')
  rerender(panel(anna))
  expect(input('first_name').value).toBe('Anna')
})

describe('consent to e-mails', () => {
  // Matches both ways to get consent, and gives an empty list when there are none.
  const actions = () => screen.queryAllByRole('button', { name: /Ask by email|They have said yes/ })

  // Each row holds the status text, the number of buttons for someone who can edit, and the
  // record's fields. An unknown status such as "perhaps" counts as not asked.
  test.each([
    ['Not asked yet', 2, { emailSource: 'manual', emailConsent: { status: 'perhaps' } }],
    ['Not asked yet', 1, { emailSource: 'flow' }],
    ['Waiting for their answer', 0, { emailSource: 'manual', emailConsent: { status: 'pending' } }],
    ['Has said yes', 0, { emailSource: 'manual', emailConsent: { status: 'confirmed' } }],
    ['Has said yes', 1, { emailSource: 'flow', isClaim: true, emailConsent: { status: 'confirmed' } }],
    ['Has said no', 0, { emailConsent: { status: 'unsubscribed' } }],
    ['Emails do not arrive', 0, { emailSource: 'manual', emailConsent: { blocked: true } }],
  ])('%s: %i buttons', (status, buttonCount, fields) => {
    const conv = contact({ email: 'anna@berg.se', ...fields })
    const { rerender } = render(panel(conv))
    expect(screen.getByText(status)).toBeTruthy()
    expect(actions()).toHaveLength(buttonCount)
    // Without the right to edit, the status may show but no button does, whatever the row expects
    // above.
    rerender(panel(conv, { canEdit: false }))
    expect(actions()).toHaveLength(0)
  })

  test('belongs to the saved address, and is hidden if the workspace sends no e-mails', async () => {
    const conv = contact({ email: 'anna@berg.se' })
    const { rerender } = render(panel(conv))
    await press('Ask by email')
    expect(operations.requestEmailConsent).toHaveBeenCalledWith({ wsId: 'w1', conversationId: 'anna' })
    expect(screen.getByText(/^Sent\./)).toBeTruthy()
    // Consent was asked for the stored address, so a different one in the field hides the buttons
    // until it is saved.
    type('Email address', 'anna@lind.se')
    expect(screen.getByText(/^Save the address first\./)).toBeTruthy()
    expect(actions()).toHaveLength(0)
    workspace.brindlemail = false
    rerender(panel(conv))
    expect(screen.queryByText('Emails from you')).toBeNull()
  })
})

test('a clicked link shows the URL from its auto-reply, and is a link only for web addresses', () => {
  const message = (code: string, url: string) => ({ type: 'message', link: { code, url } })
  const flows = [
    { id: 'f', steps: [message('a', 'https://www.saga.se/prices'), message('b', 'javascript:alert(1)')] },
  ]
  // The newest click comes first and one without a time last: `a`, `b`, `gone`. `b` has a
  // `javascript:` URL and `gone` is in no flow, so both show their code without an `href`.
  const clicks = { gone: null, b: new Date(1e12), a: new Date(2e12) }
  render(panel(contact({ clicks }), { flows }))
  const list = screen.getAllByRole('listitem').map(({ firstChild }) => firstChild as HTMLElement)
  expect(list.map(({ textContent }) => textContent)).toEqual(['saga.se/prices', 'b', 'gone'])
  expect(list.map((entry) => entry.getAttribute('href'))).toEqual(['https://www.saga.se/prices', null, null])
})

test('a contact is deleted after a confirmation', async () => {
  // The dialog focuses only visible elements, and jsdom has no layout.
  vi.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList)
  // Only the first deletion fails. The second gets the null from `beforeEach`.
  operations.deleteContact.mockRejectedValueOnce(new Error('Not now.'))
  render(panel(contact()))
  await press('Delete contact')
  // Escape closes the dialog, so the deletion has to be started again.
  fireEvent.keyDown(document, { key: 'Escape' })
  expect(screen.queryByRole('alertdialog')).toBeNull()

  await press('Delete contact')
  await press('Delete for good')
  // After a failure the dialog stays open with the reason, and the same button tries again.
  expect(screen.getByRole('alert').textContent).toContain('Not now.')
  expect(onClose).not.toHaveBeenCalled()
  await press('Delete for good')
  await waitFor(() => expect(onClose).toHaveBeenCalled())
})
