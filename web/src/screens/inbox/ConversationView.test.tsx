import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { StrictMode } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeConversation, normalizeMessage } from '../../../../shared/inbox/conversation.ts'
import { useQueuedReplies } from '../../components/layout/useQueuedReplies.ts'
import { NoticeHost } from '../../components/ui/NoticeHost.tsx'
import '../../i18n/inboxTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { ConversationView } from './ConversationView.tsx'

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
  newMessageId: () => `m${++thread.nextId}`,
}))
vi.mock('../../data/inbox/tags.ts', () => ({ createTag: vi.fn() }))
vi.mock('../../context/AuthContext.tsx')

const { sendInboxMessage, markConversationRead, setConversationStatus } = operations
const replies = [{ id: 'r1', title: 'Hours', text: 'Hi {name}, we open at 9.' }]
/** Each test has its own conversations, because unsent answers stay in memory between tests. */
let testNumber = 0

beforeEach(() => {
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
  sendInboxMessage.mockResolvedValue(null)
  markConversationRead.mockResolvedValue(null)
  thread.items = []
  thread.loading = false
  testNumber += 1
})
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.resetAllMocks()
  vi.unstubAllGlobals()
})

function Frame() {
  useQueuedReplies()
  return <NoticeHost />
}

const view = (name = 'anna', fields: object = {}) => (
  <StrictMode>
    <LocaleProvider>
      <MemoryRouter>
        <Frame />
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
            `${name}${testNumber}`,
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
const addMessage = (id: string, text: string) => {
  thread.items = [...thread.items, normalizeMessage({ text, at: Date.now(), direction: 'out' }, id)]
}

test('Enter sends once, but not while an input method is composing, and empties the box at once', async () => {
  render(view())
  type(' Hej ')
  fireEvent.keyDown(box(), { key: 'Enter', isComposing: true })
  fireEvent.keyDown(box(), { key: 'Enter', keyCode: 229 })
  fireEvent.keyDown(box(), { key: 'Enter', shiftKey: true })
  expect(sent()).toEqual([])
  fireEvent.keyDown(box(), { key: 'Enter' })
  fireEvent.keyDown(box(), { key: 'Enter' })
  type('Next')
  expect(sent()).toEqual([[`anna${testNumber}`, 'Hej', expect.any(String)]])
  expect(screen.getByText('Sending')).toBeTruthy()
  await waitFor(() => expect(screen.queryByText('Sending')).toBeNull())
  expect(box().value).toBe('Next')
})

test('answers are sent in order; if one fails, the later ones wait, and each can be retried', async () => {
  let refuse = (_: Error) => {}
  sendInboxMessage.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)))
  render(view())
  for (const text of ['One', 'Two']) {
    type(text)
    press('Send')
  }
  expect(sent()).toHaveLength(1)
  await act(async () => refuse(new Error('Out of order.')))
  expect(sent()).toHaveLength(1)
  expect(screen.getAllByRole('alert').map(({ textContent }) => textContent)).toEqual([
    expect.stringContaining('Out of order.'),
    expect.stringContaining('Out of order.'),
  ])
  await act(async () =>
    fireEvent.click(screen.getAllByRole('button', { name: 'Send again' })[0] as HTMLElement),
  )
  const [first, second] = sent()
  expect(second).toEqual(first)
})

test('an answer in the thread counts as sent, even if its call has failed', async () => {
  sendInboxMessage.mockRejectedValueOnce(new Error('Lost.'))
  const { rerender } = render(view())
  type('Hej')
  press('Send')
  expect(await screen.findByText('Lost.', { exact: false })).toBeTruthy()
  addMessage(`m${thread.nextId}`, 'Hej')
  rerender(view())
  expect(screen.queryByText('Lost.', { exact: false })).toBeNull()
  expect([screen.getAllByText('Hej').length, localStorage.length]).toEqual([1, 0])
})

test('an unsent answer that is edited keeps its id until its text changes', async () => {
  sendInboxMessage.mockRejectedValue(new Error('Too long.'))
  render(view())
  type('Hej hej')
  press('Send')
  await screen.findByText('Too long.', { exact: false })
  press('Edit')
  expect(box().value).toBe('Hej hej')
  press('Send')
  await screen.findByText('Too long.', { exact: false })
  press('Edit')
  type('Hej')
  press('Send')
  await screen.findByText('Too long.', { exact: false })
  const ids = sent().map(([, , id]) => id)
  expect(ids[1]).toBe(ids[0])
  expect(ids[2]).not.toBe(ids[0])
})

test('each conversation has its own draft, and the notice of a failure links to its conversation', async () => {
  let refuse = (_: Error) => {}
  sendInboxMessage.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)))
  const { rerender } = render(view())
  type('For Anna')
  press('Send')
  type('More for Anna')
  rerender(view('bo'))
  expect(box().value).toBe('')
  type('For Bo')
  await act(async () => refuse(new Error('Out of order.')))
  expect(screen.getByRole('alert').textContent).toContain('anna Berg Your answer was not sent. Out of order.')
  expect(screen.getByRole('link', { name: 'Go there' }).getAttribute('href')).toBe(
    `/w/w1/inbox?c=anna${testNumber}`,
  )
  rerender(view())
  expect(screen.queryByRole('link', { name: 'Go there' })).toBeNull()
  expect(box().value).toBe('More for Anna')
  expect(screen.getByText('For Anna')).toBeTruthy()
  rerender(view('bo'))
  expect([box().value, sent().length]).toEqual(['For Bo', 1])
})

test('without a connection, an answer is retried automatically for 15 minutes', async () => {
  const lost = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })
  const now = vi.spyOn(Date, 'now')
  const begin = Date.now()
  const connect = (minutes: number) =>
    act(async () => {
      now.mockReturnValue(begin + minutes * 60_000)
      window.dispatchEvent(new Event('online'))
    })
  sendInboxMessage.mockRejectedValue(lost)
  thread.loading = true
  const { rerender } = render(view())
  type('One')
  press('Send')
  expect(screen.getByText('One')).toBeTruthy()
  thread.loading = false
  rerender(view())
  expect(await screen.findByText(/goes out by itself/)).toBeTruthy()
  await connect(10)
  now.mockReturnValue(begin + 12 * 60_000)
  type('Two')
  await act(async () => press('Send'))
  expect(sent().map(([, text]) => text)).toEqual(['One', 'One', 'One'])

  sendInboxMessage.mockReset().mockResolvedValue(null)
  await connect(16)
  expect(sent().map(([, text]) => text)).toEqual(['Two'])
  expect(screen.getAllByRole('alert').map(({ textContent }) => textContent)).toEqual([
    expect.stringMatching(/^Not sent\. You were offline for too long/),
  ])
})

test('an error names its button, becomes a notice outside the thread, and disappears after a success', async () => {
  setConversationStatus.mockRejectedValue(new Error('Refused.'))
  const { rerender } = render(view())
  press('Close')
  rerender(view('bo'))
  expect((await screen.findByRole('alert')).textContent).toContain('anna Berg Close: Refused.')
  fireEvent.click(screen.getByRole('link', { name: 'Go there' }))
  rerender(view())
  expect(screen.getAllByText('Close: Refused.')).toHaveLength(1)
  rerender(view('anna', { status: 'closed' }))
  expect(screen.queryByText('Close: Refused.')).toBeNull()
})

test('"/" opens the saved replies only in an empty box, and a chosen reply is inserted', () => {
  render(view())
  type('/')
  expect([box().value, screen.queryByRole('dialog', { name: 'Saved replies' }) !== null]).toEqual(['', true])
  fireEvent.click(screen.getByText('Hours'))
  expect([box().value, document.activeElement]).toEqual(['Hi anna, we open at 9.', box()])
  type('Ok')
  type('/')
  expect(box().value).toBe('/')
})

test('a conversation is marked as read when it becomes visible, then when the member types', async () => {
  const isHidden = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  const { rerender } = render(view('anna', { unread: 1 }))
  expect(markConversationRead).not.toHaveBeenCalled()
  isHidden.mockReturnValue('visible')
  await act(async () => fireEvent(document, new Event('visibilitychange')))
  expect(markConversationRead).toHaveBeenCalledTimes(1)
  rerender(view('anna', { unread: 0 }))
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
  expect([box().disabled, box().placeholder]).toEqual([true, expect.stringMatching(hint)])
})

test('a draft from before the reply window closed can be copied and deleted, but not sent', () => {
  const { rerender } = render(view())
  type('Hej')
  rerender(view('anna', { lastInboundAt: null }))
  fireEvent.keyDown(box(), { key: 'Enter' })
  expect([box().value, box().disabled, sent()]).toEqual(['Hej', false, []])
  type('')
  expect([box().disabled, localStorage.length]).toEqual([true, 0])
})

test.each([
  ['Resume', true],
  ['Switch off', false],
])('paused auto-replies don\'t show as on, and "%s" sets `enabled` to %s', async (name, enabled) => {
  render(view('anna', { automationPausedUntil: Date.now() + 60_000 }))
  screen.getByText(/^Auto-replies paused until/)
  expect(screen.queryByText('Auto-replies on')).toBeNull()
  await act(async () => fireEvent.click(screen.getByRole('button', { name })))
  expect(operations.setConversationAutomation).toHaveBeenCalledWith(expect.objectContaining({ enabled }))
})
