/*
 * Tests the cards of the chat, their form for changes and the list of tools against mocked server
 * calls and posts. The tables render a card in one state and compare its buttons and texts. The
 * later tests approve, refuse or revise a card, and rerender it with new fields to play the part
 * of a live update. The import of recoverFocus is needed for its side effect, as the test of the
 * focus after an approval depends on it.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import '../../../components/hooks/recoverFocus.ts'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ManagerCard } from './ManagerCard.tsx'
import { ToolTrace } from './ToolTrace.tsx'

/**
 * Vitest moves the mocks above the imports, so their shared function must be hoisted too, or it
 * would not exist yet when a factory runs.
 */
const approve = vi.hoisted(() => vi.fn())
// Each operation gets the same function whatever its name, so the calls of `approve` have to be
// compared by their arguments.
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => approve }))
vi.mock('../../../services/database.ts', () => ({ db: {}, waitForWrites: async () => {} }))
// The id of a post doubles as its status: a link to the id 'deleted' gives a deleted post. Its
// text is 'Corrected', which differs from the 'Old' that some cards remember.
vi.mock('../../../data/posts/usePostStates.ts', () => ({
  usePostStates: (_: string, ids: string[]) =>
    Object.fromEntries(ids.map((id) => [id, { status: id, baseText: 'Corrected' }])),
}))
vi.mock('../../../context/AuthContext.tsx')

afterEach(() => {
  cleanup()
  localStorage.clear()
  // This forgets the recorded calls but keeps the implementations, so a return value set in one
  // test is still there in the next.
  vi.clearAllMocks()
})

const onError = vi.fn()
const onSay = vi.fn()

/**
 * Builds a pending draft with no lines, on which `fields` override the defaults. Returning the
 * element instead of rendering it lets a test pass a second version to rerender, which keeps the
 * state of the mounted card.
 */
function createCard(fields: Partial<ActionCard>, canEdit = true) {
  const fullCard = { id: 'c1', kind: 'draft', title: 'A draft', lines: [], status: 'pending', ...fields }
  return (
    <LocaleProvider>
      <MemoryRouter>
        <ManagerCard
          wsId="w1"
          threadId="t1"
          messageId="m1"
          card={fullCard}
          canEdit={canEdit}
          isThinking={false}
          onError={onError}
          onSay={onSay}
        />
      </MemoryRouter>
    </LocaleProvider>
  )
}

/**
 * Lists the buttons before the links, whatever their order on the page. That is why 'Open' comes
 * last in the expected lists, although the card places it before 'Change it'.
 */
const actions = () =>
  [...screen.queryAllByRole('button'), ...screen.queryAllByRole('link')].map(({ textContent }) => textContent)
/**
 * The async act also waits for promises that settle at once, so a test sees the state after a
 * mocked call has answered.
 */
const press = async (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
/**
 * Gives null while the form is closed, which the tests use to check that it has closed.
 */
const changeField = () => screen.queryByRole<HTMLTextAreaElement>('textbox')
const write = (text: string) => fireEvent.change(changeField() as HTMLElement, { target: { value: text } })

// The columns are the name of the case, the fields of the card, whether the member can edit, the
// expected buttons in the order of `actions`, and a text that must be visible.
test.each<[string, Partial<ActionCard>, boolean, string[], RegExp]>([
  [
    'waits for an editor',
    { confirm: 'Schedule it' },
    true,
    ['Schedule it', 'Change it'],
    /Nothing has happened/,
  ],
  ['tells others whom it waits for', {}, false, [], /Only an editor can approve/],
  ['can only be looked at while it runs', { status: 'running' }, true, [], /Working on it/],
  ['can still be changed when it is done', { status: 'done' }, true, ['Change it'], /A draft/],
  ['says what went wrong', { status: 'failed', error: 'No picture.' }, true, ['Change it'], /No picture/],
  [
    'leads to its account',
    { kind: 'channel', status: 'done', link: { screen: 'channels' }, channel: { status: 'reconnect' } },
    true,
    ['Open'],
    /stopped accepting our access/,
  ],
])('a card %s', (_, fields, canEdit, buttons, text) => {
  render(createCard(fields, canEdit))
  expect(actions()).toEqual(buttons)
  expect(screen.getByText(text)).toBeTruthy()
})

// The second column is the id of the post and, through the mock, its status. A pending card loses
// 'Approve' once its post is published or deleted, and a deleted post has no 'Open' either. An
// empty text is contained in any status, so that row is about its buttons.
test.each([
  ['pending', 'draft', ['Approve', 'Change it', 'Open'], 'The draft is in your calendar'],
  ['pending', 'scheduled', ['Approve', 'Change it', 'Open'], 'Nothing has happened yet'],
  ['pending', 'published', ['Change it', 'Open'], 'Published'],
  ['pending', 'deleted', ['Change it'], 'Deleted'],
  ['done', 'scheduled', ['Change it', 'Open'], ''],
  ['done', 'cancelled', ['Change it', 'Open'], 'Cancelled'],
  ['done', 'deleted', ['Change it'], 'Deleted'],
])('a %s card whose post is now %s shows the new status', (status, postId, buttons, text) => {
  render(createCard({ kind: 'post', status, link: { screen: 'compose', id: postId } }))
  expect(actions()).toEqual(buttons)
  expect(screen.getByRole('status').textContent).toContain(text)
})

// The post now reads 'Corrected'. If the card remembers 'Old' from before, the post was edited
// since, and the new text replaces the first line. A draft then drops its other lines too. If the
// card remembers 'Corrected', nothing has changed and its own proposal stays.
test.each([
  ['the corrected text of its post', { kind: 'post', before: { baseText: 'Old' } }, ['Corrected', 'Friday']],
  ['no problems of the old text', { kind: 'draft', before: { baseText: 'Old' } }, ['Corrected']],
  ['the text that it proposes', { kind: 'post', before: { baseText: 'Corrected' } }, ['Old', 'Friday']],
])('a card shows %s', (_, fields, lines) => {
  render(createCard({ ...fields, lines: ['Old', 'Friday'], link: { screen: 'compose', id: 'draft' } }))
  const shown = screen.getAllByRole('paragraph').map(({ textContent }) => textContent)
  expect(shown).toEqual(lines)
})

test('after an approval, the card shows the result and gets the focus', async () => {
  const { rerender } = render(createCard({ title: 'Schedule for Thursday' }))
  // The focus has to be on the button before the press, because fireEvent.click does not move it
  // as a real click would.
  screen.getByRole('button', { name: 'Approve' }).focus()
  await press('Approve')
  // The approval alone does not change the card. The new title and status arrive as props, as they
  // would from the live list.
  rerender(createCard({ title: 'Scheduled for Thursday', status: 'done' }))
  expect(screen.getByRole('status').textContent).toBe('Scheduled for Thursday')
  const result = screen.getByRole('heading', { name: 'Scheduled for Thursday' })
  // The button is gone by now, so the focus moves to the heading. This may happen a moment after
  // the render, hence the wait.
  await waitFor(() => expect(document.activeElement).toBe(result))
})

test('the focus of other members does not move when a colleague approves a card', () => {
  const { rerender } = render(createCard({}))
  screen.getByRole('button', { name: 'Approve' }).focus()
  // Moves this member's attention away from the button before the colleague's approval arrives, so
  // the button vanishes without having the focus.
  fireEvent.click(document.body)
  screen.getByRole('button', { name: 'Approve' }).blur()
  rerender(createCard({ status: 'done' }))
  expect(document.activeElement).toBe(document.body)
})

test('a refused approval reports its error, and a second press does nothing meanwhile', async () => {
  const refusal = new Error('Paused.')
  let refuse = () => {}
  // The executor of a promise runs at once, so `refuse` already rejects this promise when the card
  // renders.
  approve.mockReturnValue(new Promise((_, reject) => (refuse = () => reject(refusal))))
  render(createCard({}))
  await press('Approve')
  await press('Approve')
  await act(async () => refuse())
  expect(onError).toHaveBeenLastCalledWith(refusal)
  // One entry in the list proves that the second press made no call while the first was waiting.
  expect(approve.mock.calls).toEqual([[{ wsId: 'w1', threadId: 't1', messageId: 'm1', cardId: 'c1' }]])
})

test('the form for a change closes when it is sent, and opens again with its text if that fails', async () => {
  render(createCard({}))
  await press('Change it')
  expect(document.activeElement).toBe(changeField())
  // The chat can turn a request down in two ways: by resolving to false, or by rejecting. Both
  // must bring the form back with its text as typed, spaces included.
  for (const outcome of [async () => false, () => Promise.reject(new Error('Away.'))]) {
    write(' Shorter ')
    onSay.mockImplementationOnce(outcome)
    await press('Send')
    expect(changeField()?.value).toBe(' Shorter ')
  }
  // Only the rejection reports an error. A result of false stays silent here.
  expect(onError).toHaveBeenCalledExactlyOnceWith(new Error('Away.'))

  onSay.mockResolvedValueOnce(true)
  await press('Send')
  // The text is trimmed for sending, from ' Shorter ' to 'Shorter', while the field kept the
  // spaces.
  expect(onSay).toHaveBeenLastCalledWith('Shorter')
  expect(changeField()).toBeNull()
  await press('Change it')
  // A request that was accepted leaves no text behind for the next one.
  expect(changeField()?.value).toBe('')
  fireEvent.keyDown(changeField() as HTMLElement, { key: 'Escape' })
  expect(changeField()).toBeNull()
})

// The name of the tool is cut from the start of its summary, so 'web_search: hair in Umeå' shows
// as 'hair in Umeå'. A failed call shows its mark instead of its summary, and a tool without a
// text of its own still gets a line.
test('the list of tools shows their names and details', async () => {
  const calls = [
    { tool: 'web_search', ok: true, summary: 'web_search: hair in Umeå' },
    { tool: 'list_calendar', ok: false, summary: '3 posts' },
    { tool: 'newer_tool', ok: true, summary: '' },
  ]
  render(<ToolTrace calls={calls} />, { wrapper: LocaleProvider })
  expect(screen.queryByRole('list')).toBeNull()
  await press('What I used (3)')
  const lines = screen.getAllByRole('listitem')
  expect(lines.map(({ textContent }) => textContent)).toEqual([
    'Searched the web hair in Umeå',
    'Read the calendar',
    'Something else',
  ])
  expect(screen.getAllByRole('img', { name: 'Failed' })).toHaveLength(1)
})
