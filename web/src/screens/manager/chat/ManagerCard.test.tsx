import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { normalizePlan } from '../../../../../shared/manager/weekPlan.ts'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ManagerCard } from './ManagerCard.tsx'
import { ToolTrace } from './ToolTrace.tsx'

const approve = vi.hoisted(() => vi.fn())
const readCard = vi.hoisted(() => vi.fn())
const week = vi.hoisted(() => ({ plan: undefined as object | undefined }))
vi.mock('../../../services/serverOperation.ts', () => ({ serverOperation: () => approve }))
vi.mock('../../../services/database.ts', () => ({ db: {}, waitForWrites: async () => {} }))
vi.mock('../../../data/manager/threads.ts', async (load) => ({ ...(await load<object>()), readCard }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => ({ current: { id: 'w1' } }) }))
vi.mock('../../../data/manager/plans.ts', () => ({
  usePlan: (wsId: string) => ({ item: wsId ? week.plan : null }),
}))
vi.mock('../../../data/posts/usePostStates.ts', () => ({
  usePostStates: (_: string, ids: string[]) => Object.fromEntries(ids.map((id) => [id, id])),
}))
vi.mock('../../../data/media/media.ts', () => ({ useAttachedMedia: () => ({ byId: {}, isComplete: true }) }))
vi.mock('../../../data/channels/channels.ts', () => ({
  useChannels: () => ({ byId: { fb: { id: 'fb', platform: 'facebook' } }, isKnown: true }),
}))
vi.mock('../../../context/AuthContext.tsx')

afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.clearAllMocks()
})

const onError = vi.fn()
const onSay = vi.fn()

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
          messages={[]}
          canEdit={canEdit}
          isThinking={false}
          onError={onError}
          onSay={onSay}
        />
      </MemoryRouter>
    </LocaleProvider>
  )
}

const actions = () =>
  [...screen.queryAllByRole('button'), ...screen.queryAllByRole('link')].map(({ textContent }) => textContent)
const press = async (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))
const changeField = () => screen.queryByRole<HTMLTextAreaElement>('textbox')
const write = (text: string) => fireEvent.change(changeField() as HTMLElement, { target: { value: text } })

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

test.each([
  ['pending', 'draft', ['Approve', 'Change it', 'Open'], 'The draft is in your calendar'],
  ['pending', 'scheduled', ['Approve', 'Change it', 'Open'], 'Scheduled'],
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

test('a week shows the edits of its members, and its button says how many posts it would apply', async () => {
  const item = (id: string, fields: object) => ({
    ...{ id, weekday: 'monday', date: '2999-01-07', time: '10:00', channelIds: ['fb'], text: `Post ${id}` },
    ...fields,
  })
  const show = (items: object[], fields = {}) => {
    cleanup()
    week.plan = normalizePlan({ weekStart: '2999-01-07', items, ...fields }, 'p1')
    const link = { screen: 'plans', id: 'p1' }
    render(
      createCard({ kind: 'plan', title: 'A week', lines: ['Old words'], confirm: 'Schedule the week', link }),
    )
    const lines = screen.getByRole('article').querySelectorAll(':scope > p:not([role])')
    return [
      [...lines].map(({ textContent }) => textContent),
      actions()[0],
      screen.getByRole('status').textContent,
    ]
  }
  const edits = { a: { text: 'New words' }, b: { decision: 'skipped' } }
  expect(show([item('a', {}), item('b', {})], { edits })).toEqual([
    ['Monday 10:00: New words', 'Monday 10:00: Post b (skipped)'],
    'Schedule the week',
    expect.stringMatching(/^Nothing has happened/),
  ])
  const begun = [
    item('a', { decision: 'approved' }),
    item('b', {}),
    item('c', { text: '[Price or discount] off' }),
  ]
  const shown = show(begun, { edits: { c: { decision: 'approved' } } })
  expect(shown).toEqual([
    [
      'Monday 10:00: Post a',
      'Monday 10:00: Post b (not decided yet)',
      expect.stringContaining('(Fill in [Price or discount]'),
    ],
    'Apply 2 approved',
    expect.stringMatching(/^1 not decided yet/),
  ])
  const results = [{ itemId: 'a', status: 'scheduled' }]
  expect(show(begun.slice(0, 2), { results }).slice(0, 2)).toEqual([
    ['Monday 10:00: Post a (Scheduled)', 'Monday 10:00: Post b (not decided yet)'],
    'Change it',
  ])
})

test('after an approval, the card shows the result and gets the focus', async () => {
  const { rerender } = render(createCard({ title: 'Schedule for Thursday' }))
  screen.getByRole('button', { name: 'Approve' }).focus()
  await press('Approve')
  rerender(createCard({ title: 'Scheduled for Thursday', status: 'done' }))
  expect(screen.getByRole('status').textContent).toBe('Scheduled for Thursday')
  expect(document.activeElement).toBe(screen.getByRole('article', { name: 'Scheduled for Thursday' }))
})

test('the focus of other members does not move when a colleague approves a card', () => {
  const { rerender } = render(createCard({}))
  screen.getByRole('button', { name: 'Approve' }).focus()
  fireEvent.click(document.body)
  screen.getByRole('button', { name: 'Approve' }).blur()
  rerender(createCard({ status: 'done' }))
  expect(document.activeElement).toBe(document.body)
})

test('a refused approval shows its error on the card, and a second press does nothing meanwhile', async () => {
  let refuse = () => {}
  approve.mockReturnValue(new Promise((_, reject) => (refuse = () => reject(new Error('Paused.')))))
  readCard.mockResolvedValue({ status: 'pending' })
  render(createCard({}))
  await press('Approve')
  await press('Approve')
  await act(async () => refuse())
  expect(screen.getByRole('alert').textContent).toBe('Paused.')
  expect(approve.mock.calls).toEqual([[{ wsId: 'w1', threadId: 't1', messageId: 'm1', cardId: 'c1' }]])
})

test('after a lost answer, the card reads from the server whether it was approved', async () => {
  vi.useFakeTimers()
  // The error of a call without a response.
  approve.mockRejectedValue(Object.assign(new Error('internal [0]'), { code: 'functions/internal' }))
  const alertText = () => screen.queryByRole('alert')?.textContent
  render(createCard({}))
  readCard.mockResolvedValue({ status: 'done' })
  await press('Approve')
  expect(alertText()).toBeUndefined()

  readCard.mockResolvedValue({ status: 'pending' })
  await press('Approve')
  expect(alertText()).toMatch(/nobody knows yet whether this was done/)
  await act(() => vi.advanceTimersByTimeAsync(30_000))
  expect(alertText()).toBe('The server did not answer, and this was not done. Try again.')
  vi.useRealTimers()
})

test('the text of a change is kept until it is sent, even if the status of the card changes', async () => {
  const { rerender, unmount } = render(createCard({}))
  await press('Change it')
  expect(document.activeElement).toBe(changeField())
  write(' Shorter ')
  rerender(createCard({ status: 'running' }))
  expect(changeField()?.value).toBe(' Shorter ')
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Send' }).disabled).toBe(true)
  unmount()
  render(createCard({ status: 'done' }))
  expect(changeField()?.value).toBe(' Shorter ')

  onSay.mockResolvedValueOnce(false)
  await press('Send')
  expect([changeField()?.value, onError.mock.calls]).toEqual([' Shorter ', []])

  onSay.mockResolvedValueOnce(true)
  await press('Send')
  expect(onSay.mock.calls).toEqual([[{ text: 'Shorter' }], [{ text: 'Shorter' }]])
  expect([changeField(), document.activeElement?.textContent, localStorage.length]).toEqual([
    null,
    'Change it',
    0,
  ])
  await press('Change it')
  expect(changeField()?.value).toBe('')
})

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
