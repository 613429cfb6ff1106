import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { StrictMode, useSyncExternalStore } from 'react'
import { createMemoryRouter, Outlet, RouterProvider } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NoticeHost } from '../../../components/ui/NoticeHost.tsx'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { keepUnsaved } from '../../../services/unsaved.ts'
import { ManagerChat } from './ManagerChat.tsx'
import { chatDraftKey, keepPendingMessage } from './pendingMessages.ts'

const { managerChat, managerDeleteThread, live, ids } = vi.hoisted(() => ({
  managerChat: vi.fn(),
  managerDeleteThread: vi.fn(),
  live: {
    threads: [] as object[],
    members: [] as object[],
    messages: {} as Record<string, object[]>,
    loading: false,
    timedOut: false,
    version: 0,
    listeners: new Set<() => void>(),
  },
  ids: { last: 0 },
}))
vi.mock('../../../services/database.ts', () => ({ db: {}, waitForWrites: async () => {} }))
vi.mock('../../../services/serverOperation.ts', () => ({
  serverOperation: (name: string) =>
    ({ managerChat, managerDeleteThread })[name] ?? (async () => ({ suggestions: [] })),
}))
vi.mock('../../../services/useLiveList.ts', () => ({
  useLiveList: (key: string, _: unknown, { toItem }: { toItem: (stored: object, id: string) => object }) => {
    useSyncExternalStore(
      (listener) => {
        live.listeners.add(listener)
        return () => live.listeners.delete(listener)
      },
      () => live.version,
    )
    const [, threadId, max] = key.split('|')
    const messages = () => (live.messages[threadId ?? ''] ?? []).toReversed()
    const stored = max ? messages() : threadId ? live.threads : live.members
    const items = (key ? stored : []).map((one) => toItem(one, (one as { id: string }).id))
    const { loading, timedOut } = live
    return { items: loading ? [] : items, loading, isKnown: !loading && !timedOut, timedOut, error: null }
  },
}))
vi.mock('../../../data/manager/threads.ts', async (load) => ({
  ...(await load<object>()),
  newAttemptId: () => `new${++ids.last}`,
}))
vi.mock('../../../data/brand/brand.ts', () => ({ useBrand: () => ({ profile: {} }) }))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1' }, canEdit: true }),
}))

const TODAY = { id: 'today', title: 'This week', createdBy: 'saga', lastMessageAt: new Date() }
// The error of a call without a response.
const LOST = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })

beforeEach(() => {
  // A failed message is deleted two seconds later, when the test may be over. Fake timers prevent that.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
  managerChat.mockResolvedValue({})
  ids.last = 0
  const members = [{ id: 'ove', name: 'Ove', email: 'ove@salong.se' }]
  Object.assign(live, { threads: [TODAY], members, loading: false, timedOut: false })
  live.messages = { today: [{ id: 'a', role: 'assistant', text: 'Hello **there**' }] }
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  localStorage.clear()
  vi.resetAllMocks()
  vi.unstubAllGlobals()
})

type Entry = string | { pathname: string; state: unknown }

/** Renders the chat at its address, with an empty screen at every other address. */
function open(entry: Entry = '/w/w1/manager') {
  window.history.replaceState(null, '', '/w/w1/manager')
  const router = createMemoryRouter(
    [
      {
        element: (
          <>
            <NoticeHost />
            <Outlet />
          </>
        ),
        children: [
          { path: '/w/w1/manager', element: <ManagerChat /> },
          { path: '*', element: null },
        ],
      },
    ],
    { initialEntries: [entry] },
  )
  render(
    <StrictMode>
      <LocaleProvider>
        <RouterProvider router={router} />
      </LocaleProvider>
    </StrictMode>,
  )
  const go = (path: string) =>
    act(async () => {
      window.history.replaceState(null, '', path)
      await router.navigate(path)
    })
  return { router, go }
}

/** Changes the live data and notifies the listeners. */
const hear = (news: Partial<typeof live>) =>
  act(async () => {
    Object.assign(live, news, { version: live.version + 1 })
    for (const listener of live.listeners) listener()
  })
const arrive = (threadId: string, ...messages: object[]) =>
  hear({ messages: { ...live.messages, [threadId]: [...(live.messages[threadId] ?? []), ...messages] } })

const box = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: /^Ask for a post/ })
const type = (value: string) => fireEvent.change(box(), { target: { value } })
const send = () => act(async () => fireEvent.keyDown(box(), { key: 'Enter', ctrlKey: true }))
const said = () =>
  managerChat.mock.calls.map(([{ threadId, text, attemptId }]) => [threadId, text, attemptId])
const spoken = () => screen.getAllByRole('status').map(({ textContent }) => textContent)

/** Keeps the next call to the agent pending until `answer` or `fail` is called. */
function thinking() {
  let end = { answer: () => {}, fail: (_: Error) => {} }
  managerChat.mockReturnValueOnce(
    new Promise<void>((answer, fail) => {
      end = { answer, fail }
    }),
  )
  return { answer: () => act(async () => end.answer()), fail: () => act(async () => end.fail(LOST)) }
}

test('a message shows once, its answer is announced, and sending the same text again is a new message', async () => {
  open()
  expect(spoken()).toEqual([''])
  const call = thinking()
  type(' Hej ')
  await send()
  expect([screen.getAllByText('Hej').length, spoken()]).toEqual([1, ['Reading the workspace…']])

  type('Next')
  await send()
  expect([box().value, managerChat.mock.calls.length]).toEqual(['Next', 1])

  await arrive('today', { id: 'new1', role: 'user', text: 'Hej' })
  expect(screen.getAllByText('Hej')).toHaveLength(1)
  await arrive('today', { id: 'b', role: 'assistant', text: 'It is **quiet**.' })
  expect(spoken()).toEqual(['It is quiet.'])
  const [hello, question] = live.messages.today as object[]
  const changed = { id: 'b', role: 'assistant', text: 'It was quiet.' }
  await hear({ messages: { today: [hello, question, changed] as object[] } })
  expect([screen.getByText('It was quiet.').tagName, spoken()]).toEqual(['P', ['It is quiet.']])

  // The call for the first message is still pending.
  type('Hej')
  await send()
  expect(said()).toEqual([
    ['today', 'Hej', 'new1'],
    ['today', 'Hej', 'new2'],
  ])
  await call.answer()
})

test('a failed message returns to the composer, and keeps its id until its text changes', async () => {
  open()
  const first = thinking()
  type('Hej')
  await send()
  type('More')
  await first.fail()
  expect(screen.getByRole('alert').textContent).toMatch(/^The server did not answer/)
  expect(box().value).toBe('Hej\nMore')
  // The message has arrived after all.
  await arrive('today', { id: 'new1', role: 'user', text: 'Hej' })
  expect([box().value, screen.queryByRole('alert')]).toEqual(['More', null])
  type('Hej again')
  await arrive('today', { id: 'b', role: 'assistant', text: 'Hi!' })
  expect(box().value).toBe('Hej again')

  for (const text of ['More', 'More', 'Much more']) {
    managerChat.mockRejectedValueOnce(LOST)
    type(text)
    await send()
  }
  expect(said().slice(1)).toEqual([
    ['today', 'More', 'new2'],
    ['today', 'More', 'new2'],
    ['today', 'Much more', 'new3'],
  ])
})

test('a failed deletion of a chat shows an error', async () => {
  vi.spyOn(window, 'confirm').mockReturnValue(true)
  open()
  type('Hej')
  await send()
  await arrive(
    'today',
    { id: 'new1', role: 'user', text: 'Hej' },
    { id: 'b', role: 'assistant', text: 'Hi!' },
  )
  managerDeleteThread.mockRejectedValueOnce(LOST).mockRejectedValueOnce(LOST)
  fireEvent.click(screen.getByRole('button', { name: 'Chats (1)' }))
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Delete: This week' })))
  expect(screen.getByRole('alert').textContent).toMatch(/^The server did not answer/)
})

test('the error about a lost connection disappears when the device is online again', async () => {
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  open()
  managerChat.mockRejectedValueOnce(LOST)
  type('Hej')
  await send()
  expect(screen.getByRole('alert').textContent).toMatch(/cannot reach the server/)
  isOnline.mockReturnValue(true)
  await act(async () => window.dispatchEvent(new Event('online')))
  expect([box().value, screen.queryByRole('alert')]).toEqual(['Hej', null])
})

test('after leaving and returning, the chat shows the pending message, or its text in the composer after a failure', async () => {
  const { go } = open()
  const first = thinking()
  type('Hej')
  await send()
  await go('/w/w1/calendar')
  await go('/w/w1/manager')
  expect([screen.getAllByText('Hej').length, spoken()]).toEqual([1, ['Reading the workspace…']])
  await first.fail()
  expect([box().value, screen.getAllByRole('alert').length]).toEqual(['Hej', 1])

  const second = thinking()
  await send()
  await go('/w/w1/calendar')
  await second.fail()
  expect(screen.getByRole('alert').textContent).toMatch(/^ ?The server did not answer/)
  await go('/w/w1/manager')
  expect([box().value, managerChat.mock.calls.length]).toEqual(['Hej', 2])
})

test('a pending message is sent again after a reload', async () => {
  const message = { wsId: 'w1', threadId: null, text: 'Hej', about: null, attemptId: 'old' }
  keepPendingMessage('saga', { message, isTyped: true })
  const call = thinking()
  open()
  expect(screen.getAllByText('Hej')).toHaveLength(1)
  await vi.waitFor(() => expect(said()).toEqual([[null, 'Hej', 'old']]))
  await arrive('old', { id: 'old', role: 'user', text: 'Hej' }, { id: 'b', role: 'assistant', text: 'Hi!' })
  await call.answer()
  expect([spoken(), localStorage.length]).toEqual([['Hi!'], 0])
})

test('the pending messages of two tabs are sent again, and removed from the composer', async () => {
  const message = { wsId: 'w1', threadId: null, text: 'Hej', about: null, attemptId: 'one' }
  keepPendingMessage('saga', { message, isTyped: true })
  keepPendingMessage('saga', { message: { ...message, text: 'Hopp', attemptId: 'two' }, isTyped: true })
  keepUnsaved('saga', chatDraftKey('w1'), { text: 'Hej\nMore', tried: { id: 'one', text: 'Hej' } })
  open()
  await vi.waitFor(() =>
    expect(
      said()
        .map(([, text]) => text)
        .sort(),
    ).toEqual(['Hej', 'Hopp']),
  )
  expect(box().value).toBe('More')
})

test("a prompt from another screen is sent once to today's chat, and the composer keeps its draft", async () => {
  live.loading = true
  keepUnsaved('saga', chatDraftKey('w1'), { text: 'Half a mess' })
  const { router } = open({ pathname: '/w/w1/manager', state: { prompt: 'Plan next week' } })
  expect(said()).toEqual([])
  managerChat.mockRejectedValueOnce(LOST)
  await hear({ loading: false })
  expect(said()).toEqual([['today', 'Plan next week', 'new1']])
  expect([router.state.location.state, box().value]).toEqual([null, 'Half a mess'])
})

test.each([
  { typed: ' Hej ', news: { loading: false }, says: [['today', 'Hej', 'new1']], left: '' },
  { typed: 'Hej, and do n', news: { loading: false }, says: [['today', 'Hej', 'new1']], left: ', and do n' },
  { typed: 'Hello', news: { loading: false }, says: [], left: 'Hello' },
  // If the server does not answer, the message goes to a new chat.
  { typed: 'Hej', news: { timedOut: true }, says: [[null, 'Hej', 'new1']], left: '' },
])(
  'a message sent before today’s chat has loaded keeps the text of that moment: $typed $news',
  async (one) => {
    live.loading = true
    open()
    type(' Hej ')
    await send()
    type(one.typed)
    expect(said()).toEqual([])
    await hear(one.news)
    expect([said(), box().value]).toEqual([one.says, one.left])
    type('Hej')
    expect(said()).toEqual(one.says)
  },
)

test('the URL selects a chat; if a colleague deletes it, the next message begins a new one', async () => {
  live.messages.theirs = [{ id: 'c', role: 'assistant', text: 'Good morning' }]
  const { router } = open('/w/w1/manager?t=theirs')
  expect(screen.getByText('Good morning')).toBeTruthy()
  expect(router.state.location.search).toBe('')
  type('Hej')
  await hear({ messages: {} })
  expect(screen.getByText(/^Hi, I am Ruvo/)).toBeTruthy()
  await send()
  expect(said()).toEqual([[null, 'Hej', 'new1']])
  await act(() => router.navigate('/w/w1/manager?t=..%2Fw2'))
  expect([router.state.location.search, screen.getByText('Hej').textContent]).toEqual(['', 'Hej'])
})

test('a selected chat gets the message even if the server is slow to load it', async () => {
  live.timedOut = true
  open('/w/w1/manager?t=theirs')
  expect(screen.queryByText(/^Hi, I am Ruvo/)).toBeNull()
  type('Hej')
  await send()
  expect(said()).toEqual([['theirs', 'Hej', 'new1']])
})

test('a suggestion picked in a new chat is sent once the agent has answered in the other chat', async () => {
  open()
  const first = thinking()
  type('Hej')
  await send()
  fireEvent.click(screen.getByRole('button', { name: 'New chat' }))
  const prompt = await screen.findByRole('button', { name: /^Is anything stuck/ })
  await act(async () => fireEvent.click(prompt))
  expect([prompt.getAttribute('aria-busy'), said().length]).toEqual(['true', 1])
  await first.answer()
  expect(said()[1]).toEqual([null, 'Is anything stuck in the queue?', 'new2'])
})

test('a change to a card refers to the card, and keeps its id when it is retried', async () => {
  const card = { id: 'k', kind: 'draft', title: 'Thursday', lines: [], status: 'pending' }
  live.messages.today = [{ id: 'a', role: 'assistant', text: 'A draft', cards: [card] }]
  open()
  type('Half a mess')
  fireEvent.click(screen.getByRole('button', { name: 'Change it' }))
  fireEvent.change(screen.getByPlaceholderText(/^Say what to change/), { target: { value: 'Shorter' } })
  managerChat.mockRejectedValueOnce(LOST)
  for (const _ of ['fails', 'works']) {
    await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Send' })[0] as HTMLElement))
  }
  const asked = { about: { messageId: 'a', cardId: 'k' }, text: 'Shorter', attemptId: 'new1' }
  expect(managerChat.mock.calls).toEqual([[expect.objectContaining(asked)], [expect.objectContaining(asked)]])
  expect(box().value).toBe('Half a mess')
})

test('a change to a card can be sent once the agent has answered another message', async () => {
  const card = { id: 'k', kind: 'draft', title: 'Thursday', lines: [], status: 'pending' }
  live.messages.today = [{ id: 'a', role: 'assistant', text: 'A draft', cards: [card] }]
  open()
  fireEvent.click(screen.getByRole('button', { name: 'Change it' }))
  fireEvent.change(screen.getByPlaceholderText(/^Say what to change/), { target: { value: 'Shorter' } })
  const call = thinking()
  type('Hej')
  await send()
  const [change] = screen.getAllByRole('button', { name: 'Send' }) as [HTMLElement]
  expect(change.getAttribute('aria-busy')).toBe('true')
  await call.answer()
  await act(async () => fireEvent.click(change))
  expect(said().map(([, text]) => text)).toEqual(['Hej', 'Shorter'])
})

test('a failed change to a card returns to its form, even after leaving, until it has arrived after all', async () => {
  const card = { id: 'k', kind: 'draft', title: 'Thursday', lines: [], status: 'pending' }
  live.messages.today = [{ id: 'a', role: 'assistant', text: 'A draft', cards: [card] }]
  const { go } = open()
  const change = () => screen.queryByPlaceholderText<HTMLTextAreaElement>(/^Say what to change/)
  fireEvent.click(screen.getByRole('button', { name: 'Change it' }))
  fireEvent.change(change() as HTMLElement, { target: { value: 'Shorter' } })
  const call = thinking()
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Send' })[0] as HTMLElement))
  await go('/w/w1/calendar')
  await go('/w/w1/manager')
  expect(change()).toBeNull()
  await call.fail()
  expect([change()?.value, box().value]).toEqual(['Shorter', ''])
  await arrive('today', { id: 'new1', role: 'user', text: 'Shorter' })
  expect(change()).toBeNull()
})

test('the chat stays open when newer ones push it out of the list, and names the authors of messages', async () => {
  live.messages.today = [
    { id: 'a', role: 'user', text: 'Mine', createdBy: 'saga' },
    { id: 'b', role: 'user', text: 'Theirs', createdBy: 'ove' },
  ]
  open()
  await hear({ threads: [{ ...TODAY, id: 'other', createdBy: 'ove' }] })
  expect(screen.getByRole('heading', { name: 'This week' })).toBeTruthy()
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual(['Mine', 'OveTheirs'])
})
