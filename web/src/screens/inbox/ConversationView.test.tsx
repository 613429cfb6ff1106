/*
 * Tests how a conversation is answered, marked as read and changed, with the server operations and
 * the message thread replaced by mocks. Tests set the outcome of a call, act on the view, and
 * check the calls, the answer box and `localStorage`, where unsent text is kept. Rendering `view`
 * again with another name stands for switching to another conversation.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { StrictMode } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeConversation, normalizeMessage } from '../../../../shared/inbox/conversation.ts'
import { NoticeHost } from '../../components/ui/NoticeHost.tsx'
import '../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { ConversationView } from './ConversationView.tsx'

/**
 * Hoisted so that the mock factories below can use them. `thread` is a plain object, so a change
 * to it shows only after the next render.
 */
const { operations, thread } = vi.hoisted(() => ({
  operations: {
    sendInboxMessage: vi.fn(),
    markConversationRead: vi.fn(),
    setConversationStatus: vi.fn(),
    setConversationAutomation: vi.fn(),
  },
  thread: { items: [] as object[], loading: false, nextId: 0 },
}))
vi.mock('../../services/serverOperation.ts', () => ({
  serverOperation: (name: keyof typeof operations) => operations[name],
}))
vi.mock('../../data/inbox/conversations.ts', () => ({
  useMessages: () => thread,
  // The counter is not reset between tests, so a test that needs the last id reads
  // `thread.nextId`.
  newMessageId: () => `m${++thread.nextId}`,
}))
vi.mock('../../data/inbox/tags.ts', () => ({ createTag: vi.fn() }))
vi.mock('../../context/AuthContext.tsx')

const { sendInboxMessage, markConversationRead, setConversationStatus } = operations
const replies = [{ id: 'r1', title: 'Hours', text: 'Hi {name}, we open at 9.' }]

beforeEach(() => {
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
  // `afterEach` resets the mocks and with them their results, so these are set again for each
  // test.
  sendInboxMessage.mockResolvedValue(null)
  markConversationRead.mockResolvedValue(null)
  thread.items = []
  thread.loading = false
})
afterEach(() => {
  cleanup()
  // Text left in storage would otherwise fill the box in the next test.
  localStorage.clear()
  vi.resetAllMocks()
  vi.unstubAllGlobals()
})

/**
 * `name` is both the React key and the conversation's id, so another name unmounts the view and
 * mounts a new one. `StrictMode` runs effects twice on mount, so counts of calls also show that
 * this causes no repeats.
 */
const view = (name = 'anna', fields: object = {}) => (
  <StrictMode>
    <LocaleProvider>
      <MemoryRouter>
        <NoticeHost />
        <ConversationView
          key={name}
          wsId="w1"
          conv={normalizeConversation(
            {
              platform: 'instagram',
              participant: { name: `${name} Berg` },
              lastInboundAt: Date.now(),
              ...fields,
            },
            name,
          )}
          tz="Europe/Stockholm"
          canEdit
          uid="saga"
          members={[]}
          tags={[]}
          replies={replies}
          showContact={false}
          onToggleContact={() => {}}
        />
      </MemoryRouter>
    </LocaleProvider>
  </StrictMode>
)

const box = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Write an answer' })
const type = (value: string) => fireEvent.change(box(), { target: { value } })
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const sent = () =>
  sendInboxMessage.mock.calls.map(([{ conversationId, text, attemptId }]) => [
    conversationId,
    text,
    attemptId,
  ])

test('Enter sends once, but not while an input method is composing', async () => {
  // Keeps the function that resolves the call, so the sending stays unfinished until the test
  // calls `answer`.
  let answer = () => {}
  sendInboxMessage.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)))
  render(view())
  type(' Hej ')
  // Composition shows either as `isComposing` or as key code 229, and both must hold the answer
  // back, as must Shift.
  fireEvent.keyDown(box(), { key: 'Enter', isComposing: true })
  fireEvent.keyDown(box(), { key: 'Enter', keyCode: 229 })
  fireEvent.keyDown(box(), { key: 'Enter', shiftKey: true })
  expect(sent()).toEqual([])
  fireEvent.keyDown(box(), { key: 'Enter' })
  // The first call is still running, so a second Enter sends nothing.
  fireEvent.keyDown(box(), { key: 'Enter' })
  expect(sent()).toEqual([['anna', 'Hej', expect.any(String)]])
  // The trimmed text was sent, but the box keeps its spaces and is read-only until the call
  // succeeds. Then both the box and the storage are emptied.
  expect([box().value, box().readOnly]).toEqual([' Hej ', true])
  await act(async () => answer())
  expect([box().value, box().readOnly, localStorage.length]).toEqual(['', false, 0])
})

test('an answer that fails stays in its box, also after a reload, and keeps its id until its text changes', async () => {
  sendInboxMessage.mockRejectedValue(new Error('Out of order.'))
  const { unmount } = render(view())
  type('Hej hej')
  await act(async () => press('Send'))
  expect(screen.getByRole('alert').textContent).toBe('Out of order.')
  unmount()

  // A new mount stands for the reload. It restores the text from storage but doesn't send it again
  // by itself.
  render(view())
  expect(box().value).toBe('Hej hej')
  expect(sent()).toHaveLength(1)
  // The space at the end is trimmed, so this is the same answer and the retry keeps its id.
  // Emptying the box and typing the same words again starts a new answer with a new id.
  type('Hej hej ')
  await act(async () => press('Send'))
  type('')
  type('Hej hej')
  await act(async () => press('Send'))
  const ids = sent().map(([, , id]) => id)
  expect([ids[1] === ids[0], ids[2] === ids[0]]).toEqual([true, false])
})

test('an answer that is in the thread leaves its box, even if its call has failed', async () => {
  sendInboxMessage.mockRejectedValueOnce(new Error('Lost.'))
  const { rerender } = render(view())
  type('Hej')
  await act(async () => press('Send'))
  expect(box().value).toBe('Hej')
  // The message has the id that was handed out last, which identifies it as the answer whose call
  // failed. The text, its stored copy and the error all go.
  thread.items = [normalizeMessage({ text: 'Hej', at: Date.now(), direction: 'out' }, `m${thread.nextId}`)]
  rerender(view())
  expect([box().value, localStorage.length]).toEqual(['', 0])
  expect(screen.queryByRole('alert')).toBeNull()
})

test('an answer that arrives late leaves what was written meanwhile', async () => {
  let answer = () => {}
  sendInboxMessage.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)))
  const { rerender } = render(view())
  type('Yes')
  press('Send')
  // Switching away and back mounts a new view while the first call is still running.
  rerender(view('bo'))
  rerender(view())
  type('Yes, at 9')
  // The success belongs to "Yes" and must not clear the longer text. The switch that follows shows
  // that the stored copy survived as well.
  await act(async () => answer())
  rerender(view('bo'))
  rerender(view())
  expect(box().value).toBe('Yes, at 9')
})

test('each conversation has its own text, and the notice of a failure links to its conversation', async () => {
  let refuse = (_: Error) => {}
  sendInboxMessage.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)))
  const { rerender } = render(view())
  type('For Anna')
  press('Send')
  rerender(view('bo'))
  expect(box().value).toBe('')
  type('For Bo')
  // The failure arrives while the other conversation is open, so the notice has to name the one it
  // belongs to and link to it.
  await act(async () => refuse(new Error('Out of order.')))
  expect(screen.getByRole('alert').textContent).toContain('anna Berg Out of order.')
  const link = screen.getByRole('link', { name: 'Go there' })
  expect(link.getAttribute('href')).toBe('/w/w1/inbox?c=anna')
  fireEvent.click(link)
  // The link changes only the router's location, so the test opens the conversation itself.
  rerender(view())
  expect(box().value).toBe('For Anna')
  rerender(view('bo'))
  expect([box().value, sent().length]).toEqual(['For Bo', 1])
})

test('the last error stays under the messages until the next answer is sent', async () => {
  setConversationStatus.mockRejectedValue(new Error('Refused.'))
  const { rerender } = render(view())
  await act(async () => press('Close'))
  // A new status from outside doesn't remove the error. Sending the next answer does.
  rerender(view('anna', { status: 'closed' }))
  expect(screen.getByRole('alert').textContent).toBe('Refused.')
  type('Hej')
  await act(async () => press('Send'))
  expect(screen.queryByRole('alert')).toBeNull()
})

test('"/" opens the saved replies only in an empty box, and a chosen reply is inserted', () => {
  render(view())
  // In an empty box the slash is a command, so it opens the dialog and is not written.
  type('/')
  expect([box().value, screen.queryByRole('dialog', { name: 'Saved replies' }) !== null]).toEqual(['', true])
  fireEvent.click(screen.getByText('Hours'))
  // `{name}` becomes "anna", the first word of the participant's name, and the focus returns to
  // the box.
  expect([box().value, document.activeElement]).toEqual(['Hi anna, we open at 9.', box()])
  type('Ok')
  // The box held "Ok" before this change, so the slash is ordinary text.
  type('/')
  expect(box().value).toBe('/')
})

test('a conversation is marked as read when it becomes visible, then when the member types', async () => {
  // Simulates a tab in the background, where an unread message must not count as read.
  const isHidden = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  const { rerender } = render(view('anna', { unread: 1 }))
  expect(markConversationRead).not.toHaveBeenCalled()
  isHidden.mockReturnValue('visible')
  await act(async () => fireEvent(document, new Event('visibilitychange')))
  expect(markConversationRead).toHaveBeenCalledTimes(1)
  rerender(view('anna', { unread: 0 }))
  // New messages in an open, visible conversation don't mark it as read by themselves. The first
  // key does, and the second adds no further call.
  rerender(view('anna', { unread: 2 }))
  expect(markConversationRead).toHaveBeenCalledTimes(1)
  fireEvent.keyDown(box(), { key: 'a' })
  fireEvent.keyDown(box(), { key: 'b' })
  expect(markConversationRead).toHaveBeenCalledTimes(2)
})

test.each([
  ['it is too late', { lastInboundAt: Date.now() - 86_400_001 }, /^More than 24 hours/],
  ['they have never written', { lastInboundAt: null }, /^You can answer once/],
])('nothing can be sent when %s', (_, fields, hint) => {
  render(view('anna', fields))
  // The placeholder gives the reason why the box is disabled.
  expect([box().disabled, box().placeholder]).toEqual([true, expect.stringMatching(hint)])
})

test('a draft from before the reply window closed can be copied and deleted, but not sent', () => {
  const { rerender } = render(view())
  type('Hej')
  // The reply window closes while there is a draft. The box stays enabled so that its text can be
  // reached, but Enter sends nothing.
  rerender(view('anna', { lastInboundAt: null }))
  fireEvent.keyDown(box(), { key: 'Enter' })
  expect([box().value, box().disabled, sent()]).toEqual(['Hej', false, []])
  // Once the draft is gone there is nothing left to keep, so the box is disabled and the storage
  // is empty.
  type('')
  expect([box().disabled, localStorage.length]).toEqual([true, 0])
})

test.each([
  ['Resume', true],
  ['Switch off', false],
])('paused auto-replies don\'t show as on, and "%s" sets `enabled` to %s', async (name, enabled) => {
  // The pause ends a minute from now, so it is still in force.
  render(view('anna', { automationPausedUntil: Date.now() + 60_000 }))
  // `getByText` throws if nothing matches, so this line is a check in itself.
  screen.getByText(/^Auto-replies paused until/)
  expect(screen.queryByText('Auto-replies on')).toBeNull()
  await act(async () => fireEvent.click(screen.getByRole('button', { name })))
  expect(operations.setConversationAutomation).toHaveBeenCalledWith(expect.objectContaining({ enabled }))
})
