import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { StrictMode, useSyncExternalStore } from 'react'
import { createMemoryRouter, Outlet, RouterProvider } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NoticeHost } from '../../../components/ui/NoticeHost.tsx'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { storeUnsaved } from '../../../services/unsaved.ts'
import { ManagerChat } from './ManagerChat.tsx'
import { chatDraftKey, storePendingMessage } from './pendingMessages.ts'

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
const NO_RESPONSE = Object.assign(new Error('internal [0]'), { code: 'functions/internal' })

beforeEach(() => {
  // A failed message leaves a timer of two seconds. With fake timers, it ends with the test.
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

const updateLive = (changes: Partial<typeof live>) =>
  act(async () => {
    Object.assign(live, changes, { version: live.version + 1 })
    for (const listener of live.listeners) listener()
  })
const receive = (threadId: string, ...messages: object[]) =>
  updateLive({
    messages: { ...live.messages, [threadId]: [...(live.messages[threadId] ?? []), ...messages] },
  })

const composer = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: /^Ask for a post/ })
const type = (value: string) => fireEvent.change(composer(), { target: { value } })
const send = () => act(async () => fireEvent.keyDown(composer(), { key: 'Enter', ctrlKey: true }))
const listSent = () =>
  managerChat.mock.calls.map(([{ threadId, text, attemptId }]) => [threadId, text, attemptId])
const listAnnouncements = () => screen.getAllByRole('status').map(({ textContent }) => textContent)

function holdNextCall() {
  let settle = { answer: () => {}, fail: (_: Error) => {} }
  managerChat.mockReturnValueOnce(
    new Promise<void>((answer, fail) => {
      settle = { answer, fail }
    }),
  )
  return {
    answer: () => act(async () => settle.answer()),
    fail: () => act(async () => settle.fail(NO_RESPONSE)),
  }
}

test('a message shows once, its answer is announced, and sending the same text again is a new message', async () => {
  open()
  expect(listAnnouncements()).toEqual([''])
  const call = holdNextCall()
  type(' Hej ')
  await send()
  expect([screen.getAllByText('Hej').length, listAnnouncements()]).toEqual([1, ['Reading the workspace…']])

  type('Next')
  await send()
  expect([composer().value, managerChat.mock.calls.length]).toEqual(['Next', 1])

  await receive('today', { id: 'new1', role: 'user', text: 'Hej' })
  expect(screen.getAllByText('Hej')).toHaveLength(1)
  await receive('today', { id: 'b', role: 'assistant', text: 'It is **quiet**.' })
  expect(listAnnouncements()).toEqual(['It is quiet.'])
  const [hello, question] = live.messages.today as object[]
  const changed = { id: 'b', role: 'assistant', text: 'It was quiet.' }
  await updateLive({ messages: { today: [hello, question, changed] as object[] } })
  expect([screen.getByText('It was quiet.').tagName, listAnnouncements()]).toEqual(['P', ['It is quiet.']])

  // The first call is still pending, but the chat already shows its answer. So the next message can be sent.
  type('Hej')
  await send()
  expect(listSent()).toEqual([
    ['today', 'Hej', 'new1'],
    ['today', 'Hej', 'new2'],
  ])
  await call.answer()
})

test('a failed message returns to the composer, and keeps its id until its text changes', async () => {
  open()
  const first = holdNextCall()
  type('Hej')
  await send()
  type('More')
  await first.fail()
  expect(screen.getByRole('alert').textContent).toMatch(/^The server did not answer/)
  expect(composer().value).toBe('Hej\nMore')
  await receive('today', { id: 'new1', role: 'user', text: 'Hej' })
  expect([composer().value, screen.queryByRole('alert')]).toEqual(['More', null])
  type('Hej again')
  await receive('today', { id: 'b', role: 'assistant', text: 'Hi!' })
  expect(composer().value).toBe('Hej again')

  for (const text of ['More', 'More', 'Much more']) {
    managerChat.mockRejectedValueOnce(NO_RESPONSE)
    type(text)
    await send()
  }
  expect(listSent().slice(1)).toEqual([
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
  await receive(
    'today',
    { id: 'new1', role: 'user', text: 'Hej' },
    { id: 'b', role: 'assistant', text: 'Hi!' },
  )
  managerDeleteThread.mockRejectedValueOnce(NO_RESPONSE).mockRejectedValueOnce(NO_RESPONSE)
  fireEvent.click(screen.getByRole('button', { name: 'Chats (1)' }))
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Delete: This week' })))
  expect(screen.getByRole('alert').textContent).toMatch(/^The server did not answer/)
})

test('the error about a lost connection disappears when the device is online again', async () => {
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  open()
  managerChat.mockRejectedValueOnce(NO_RESPONSE)
  type('Hej')
  await send()
  expect(screen.getByRole('alert').textContent).toMatch(/cannot reach the server/)
  isOnline.mockReturnValue(true)
  await act(async () => window.dispatchEvent(new Event('online')))
  expect([composer().value, screen.queryByRole('alert')]).toEqual(['Hej', null])
})

test('after leaving and returning, the chat shows the pending message, or its text in the composer after a failure', async () => {
  const { go } = open()
  const first = holdNextCall()
  type('Hej')
  await send()
  await go('/w/w1/calendar')
  await go('/w/w1/manager')
  expect([screen.getAllByText('Hej').length, listAnnouncements()]).toEqual([1, ['Reading the workspace…']])
  await first.fail()
  expect([composer().value, screen.getAllByRole('alert').length]).toEqual(['Hej', 1])

  const second = holdNextCall()
  await send()
  await go('/w/w1/calendar')
  await second.fail()
  expect(screen.getByRole('alert').textContent).toMatch(/^ ?The server did not answer/)
  await go('/w/w1/manager')
  expect([composer().value, managerChat.mock.calls.length]).toEqual(['Hej', 2])
})

test('a pending message is sent again after a reload', async () => {
  const message = { wsId: 'w1', threadId: null, text: 'Hej', about: null, attemptId: 'old' }
  storePendingMessage('saga', { message, isTyped: true })
  const call = holdNextCall()
  open()
  expect(screen.getAllByText('Hej')).toHaveLength(1)
  await vi.waitFor(() => expect(listSent()).toEqual([[null, 'Hej', 'old']]))
  await receive('old', { id: 'old', role: 'user', text: 'Hej' }, { id: 'b', role: 'assistant', text: 'Hi!' })
  await call.answer()
  expect([listAnnouncements(), localStorage.length]).toEqual([['Hi!'], 0])
})

test('the pending messages of two tabs are sent again, and removed from the composer', async () => {
  const message = { wsId: 'w1', threadId: null, text: 'Hej', about: null, attemptId: 'one' }
  storePendingMessage('saga', { message, isTyped: true })
  storePendingMessage('saga', { message: { ...message, text: 'Hopp', attemptId: 'two' }, isTyped: true })
  storeUnsaved('saga', chatDraftKey('w1'), { text: 'Hej\nMore', tried: { id: 'one', text: 'Hej' } })
  open()
  await vi.waitFor(() =>
    expect(
      listSent()
        .map(([, text]) => text)
        .sort(),
    ).toEqual(['Hej', 'Hopp']),
  )
  expect(composer().value).toBe('More')
})

test("a prompt from another screen is sent once to today's chat, and the composer keeps its draft", async () => {
  live.loading = true
  storeUnsaved('saga', chatDraftKey('w1'), { text: 'Half a mess' })
  const { router } = open({ pathname: '/w/w1/manager', state: { prompt: 'Plan next week' } })
  expect(listSent()).toEqual([])
  managerChat.mockRejectedValueOnce(NO_RESPONSE)
  await updateLive({ loading: false })
  expect(listSent()).toEqual([['today', 'Plan next week', 'new1']])
  expect([router.state.location.state, composer().value]).toEqual([null, 'Half a mess'])
})

test.each([
  { typed: ' Hej ', changes: { loading: false }, sent: [['today', 'Hej', 'new1']], remaining: '' },
  {
    typed: 'Hej, and do n',
    changes: { loading: false },
    sent: [['today', 'Hej', 'new1']],
    remaining: ', and do n',
  },
  { typed: 'Hello', changes: { loading: false }, sent: [], remaining: 'Hello' },
  // If the list of chats does not load in time, the message goes to a new chat.
  { typed: 'Hej', changes: { timedOut: true }, sent: [[null, 'Hej', 'new1']], remaining: '' },
])(
  'a message sent before today’s chat has loaded keeps the text of that moment: $typed $changes',
  async (one) => {
    live.loading = true
    open()
    type(' Hej ')
    await send()
    type(one.typed)
    expect(listSent()).toEqual([])
    await updateLive(one.changes)
    expect([listSent(), composer().value]).toEqual([one.sent, one.remaining])
    type('Hej')
    expect(listSent()).toEqual(one.sent)
  },
)

test('the URL selects a chat; if a colleague deletes it, the next message begins a new one', async () => {
  live.messages.theirs = [{ id: 'c', role: 'assistant', text: 'Good morning' }]
  const { router } = open('/w/w1/manager?t=theirs')
  expect(screen.getByText('Good morning')).toBeTruthy()
  expect(router.state.location.search).toBe('')
  type('Hej')
  await updateLive({ messages: {} })
  expect(screen.getByText(/^Hi, I am Ruvo/)).toBeTruthy()
  await send()
  expect(listSent()).toEqual([[null, 'Hej', 'new1']])
  await act(() => router.navigate('/w/w1/manager?t=..%2Fw2'))
  expect([router.state.location.search, screen.getByText('Hej').textContent]).toEqual(['', 'Hej'])
})

test('a selected chat gets the message even if the server is slow to load it', async () => {
  live.timedOut = true
  open('/w/w1/manager?t=theirs')
  expect(screen.queryByText(/^Hi, I am Ruvo/)).toBeNull()
  type('Hej')
  await send()
  expect(listSent()).toEqual([['theirs', 'Hej', 'new1']])
})

test('a suggestion picked in a new chat is sent once the agent has answered in the other chat', async () => {
  open()
  const first = holdNextCall()
  type('Hej')
  await send()
  fireEvent.click(screen.getByRole('button', { name: 'New chat' }))
  const prompt = await screen.findByRole('button', { name: /^Is anything stuck/ })
  await act(async () => fireEvent.click(prompt))
  expect([prompt.getAttribute('aria-busy'), listSent().length]).toEqual(['true', 1])
  await first.answer()
  expect(listSent()[1]).toEqual([null, 'Is anything stuck in the queue?', 'new2'])
})

test('a change to a card refers to the card, and keeps its id when it is retried', async () => {
  const card = { id: 'k', kind: 'draft', title: 'Thursday', lines: [], status: 'pending' }
  live.messages.today = [{ id: 'a', role: 'assistant', text: 'A draft', cards: [card] }]
  open()
  type('Half a mess')
  fireEvent.click(screen.getByRole('button', { name: 'Change it' }))
  fireEvent.change(screen.getByPlaceholderText(/^Say what to change/), { target: { value: 'Shorter' } })
  managerChat.mockRejectedValueOnce(NO_RESPONSE)
  for (const _ of ['fails', 'works']) {
    await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Send' })[0] as HTMLElement))
  }
  const asked = { about: { messageId: 'a', cardId: 'k' }, text: 'Shorter', attemptId: 'new1' }
  expect(managerChat.mock.calls).toEqual([[expect.objectContaining(asked)], [expect.objectContaining(asked)]])
  expect(composer().value).toBe('Half a mess')
})

test('a change to a card can be sent once the agent has answered another message', async () => {
  const card = { id: 'k', kind: 'draft', title: 'Thursday', lines: [], status: 'pending' }
  live.messages.today = [{ id: 'a', role: 'assistant', text: 'A draft', cards: [card] }]
  open()
  fireEvent.click(screen.getByRole('button', { name: 'Change it' }))
  fireEvent.change(screen.getByPlaceholderText(/^Say what to change/), { target: { value: 'Shorter' } })
  const call = holdNextCall()
  type('Hej')
  await send()
  const [change] = screen.getAllByRole('button', { name: 'Send' }) as [HTMLElement]
  expect(change.getAttribute('aria-busy')).toBe('true')
  await call.answer()
  await act(async () => fireEvent.click(change))
  expect(listSent().map(([, text]) => text)).toEqual(['Hej', 'Shorter'])
})

test('the text of a failed change returns to the card’s form, and disappears if the server did receive it', async () => {
  const card = { id: 'k', kind: 'draft', title: 'Thursday', lines: [], status: 'pending' }
  live.messages.today = [{ id: 'a', role: 'assistant', text: 'A draft', cards: [card] }]
  const { go } = open()
  const change = () => screen.queryByPlaceholderText<HTMLTextAreaElement>(/^Say what to change/)
  fireEvent.click(screen.getByRole('button', { name: 'Change it' }))
  fireEvent.change(change() as HTMLElement, { target: { value: 'Shorter' } })
  const call = holdNextCall()
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Send' })[0] as HTMLElement))
  await go('/w/w1/calendar')
  await go('/w/w1/manager')
  expect(change()).toBeNull()
  await call.fail()
  expect([change()?.value, composer().value]).toEqual(['Shorter', ''])
  await receive('today', { id: 'new1', role: 'user', text: 'Shorter' })
  expect(change()).toBeNull()
})

test('the chat stays open when newer ones push it out of the list, and names the authors of messages', async () => {
  live.messages.today = [
    { id: 'a', role: 'user', text: 'Mine', createdBy: 'saga' },
    { id: 'b', role: 'user', text: 'Theirs', createdBy: 'ove' },
  ]
  open()
  await updateLive({ threads: [{ ...TODAY, id: 'other', createdBy: 'ove' }] })
  expect(screen.getByRole('heading', { name: 'This week' })).toBeTruthy()
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual(['Mine', 'OveTheirs'])
})
