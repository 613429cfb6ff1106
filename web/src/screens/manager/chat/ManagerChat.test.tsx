/*
 * Tests the whole chat with its real hooks, while the server calls and the live lists are mocked.
 * The tests change the shared `live` object through updateLive or receive, which plays the part of
 * the database, and hold or refuse calls to managerChat to check the time in between. Messages
 * from the live list and answers of calls are separate events here, so each test decides which
 * comes first. Most steps check three places: the log, the composer and the announcements.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { StrictMode, useSyncExternalStore } from 'react'
import { createMemoryRouter, Outlet, RouterProvider } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NoticeHost } from '../../../components/ui/NoticeHost.tsx'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { ManagerChat } from './ManagerChat.tsx'

/**
 * Hoisted together with the mocks that read it. Tests may change `live` directly before they open
 * the chat, but afterwards the version has to rise and the listeners have to be called, which
 * updateLive does.
 */
const { managerChat, managerDeleteThread, live } = vi.hoisted(() => ({
  managerChat: vi.fn(),
  managerDeleteThread: vi.fn(),
  live: {
    threads: [] as object[],
    members: [] as object[],
    messages: {} as Record<string, object[]>,
    loading: false,
    isUnreachable: false,
    version: 0,
    listeners: new Set<() => void>(),
  },
}))
vi.mock('../../../services/database.ts', () => ({ db: {}, waitForWrites: async () => {} }))
vi.mock('../../../services/reachability.ts', () => ({
  useIsUnreachable: () => live.isUnreachable,
  useReconnectCount: () => 0,
}))
// Operations other than the two under test answer with no suggestions, so the greeting shows its
// fixed prompts.
vi.mock('../../../services/serverOperation.ts', () => ({
  serverOperation: (name: string) =>
    ({ managerChat, managerDeleteThread })[name] ?? (async () => ({ suggestions: [] })),
}))
vi.mock('../../../services/useLiveList.ts', () => ({
  useLiveList: (key: string, _: unknown, { toItem }: { toItem: (stored: object, id: string) => object }) => {
    // The snapshot is the version number, so React renders again only if the version has changed,
    // not because a field of `live` has.
    useSyncExternalStore(
      (listener) => {
        live.listeners.add(listener)
        return () => live.listeners.delete(listener)
      },
      () => live.version,
    )
    // The parts of the key tell which list is wanted: three parts mean the messages of the chat in
    // the second part, two parts the chats, and one part the members.
    const [, threadId, max] = key.split('|')
    // The tests write messages oldest first, but the list delivers them newest first. The copy
    // made by toReversed leaves the stored order alone.
    const messages = () => (live.messages[threadId ?? ''] ?? []).toReversed()
    const stored = max ? messages() : threadId ? live.threads : live.members
    // An empty key stands for a list that is not wanted yet, and gives no items.
    const items = (key ? stored : []).map((one) => toItem(one, (one as { id: string }).id))
    const { loading } = live
    return { items: loading ? [] : items, loading, error: null }
  },
}))
vi.mock('../../../data/brand/brand.ts', () => ({ useBrand: () => ({ profile: {} }) }))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1' }, canEdit: true }),
}))

/**
 * Its last message is from the moment the tests start, so it counts as today's chat and opens
 * without being chosen.
 */
const TODAY = { id: 'today', title: 'This week', createdBy: 'saga', lastMessageAt: new Date() }

beforeEach(() => {
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }))
  managerChat.mockResolvedValue({ threadId: 'today' })
  const members = [{ id: 'ove', name: 'Ove', email: 'ove@salong.se' }]
  // The version and the listeners are not reset: the version only has to differ from the last one,
  // and unmounting removes the listeners.
  Object.assign(live, { threads: [TODAY], members, loading: false, isUnreachable: false })
  live.messages = { today: [{ id: 'a', role: 'assistant', text: 'Hello **there**' }] }
})
// The reset also removes the implementations, including that of managerChat, so beforeEach has to
// set it again for each test.
afterEach(() => {
  cleanup()
  vi.resetAllMocks()
  vi.unstubAllGlobals()
})

type Entry = string | { pathname: string; state: unknown }

/**
 * Renders the chat inside a router in memory, with the notices above it. StrictMode runs effects
 * twice on mounting, so a prompt that an effect sends twice would show up in the list of calls.
 */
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
  return { router }
}

/**
 * The version is taken from the last source of the assignment, so it rises by one whatever
 * `changes` contains. The listeners run after that, as they compare the new version with the old.
 */
const updateLive = (changes: Partial<typeof live>) =>
  act(async () => {
    Object.assign(live, changes, { version: live.version + 1 })
    for (const listener of live.listeners) listener()
  })
/**
 * Adds messages to the end of a chat, or begins the chat if it has none.
 */
const receive = (threadId: string, ...messages: object[]) =>
  updateLive({
    messages: { ...live.messages, [threadId]: [...(live.messages[threadId] ?? []), ...messages] },
  })

/**
 * Found by its label, because an open form on a card is a textbox as well.
 */
const composer = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: /^Ask for a post/ })
const type = (value: string) => fireEvent.change(composer(), { target: { value } })
const send = () => act(async () => fireEvent.keyDown(composer(), { key: 'Enter', ctrlKey: true }))
/**
 * Reduces each call to the chat and the text. A null means that the server is asked to begin a new
 * chat.
 */
const listSent = () => managerChat.mock.calls.map(([{ threadId, text }]) => [threadId, text])
/**
 * Lists the text of each status region. Without cards there is one, so a quiet chat gives a list
 * with one empty text.
 */
const listAnnouncements = () => screen.getAllByRole('status').map(({ textContent }) => textContent)

/** The next call waits until the returned function ends it. */
function holdNextCall(threadId = 'today') {
  let answer = (_: object) => {}
  managerChat.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  return () => act(async () => answer({ threadId }))
}

test('a message shows once, and its answer is announced', async () => {
  open()
  expect(listAnnouncements()).toEqual([''])
  const answer = holdNextCall()
  type(' Hej ')
  await send()
  // The message is on the page before the live list has it, already trimmed from ' Hej ' to 'Hej'.
  expect([screen.getAllByText('Hej').length, listAnnouncements()]).toEqual([1, ['Reading the workspace…']])

  // While an answer is awaited, sending does nothing and the text stays in the composer.
  type('Next')
  await send()
  expect([composer().value, listSent()]).toEqual(['Next', [['today', 'Hej']]])

  // The stored question takes the place of the pending copy. Two matches would mean that both are
  // shown.
  await receive('today', { id: 'q1', role: 'user', text: 'Hej' })
  expect(screen.getAllByText('Hej')).toHaveLength(1)
  await receive('today', { id: 'a1', role: 'assistant', text: 'It is **quiet**.' })
  expect(screen.getAllByText('Hej')).toHaveLength(1)
  // The answer was already visible, but it is announced only now that the call has ended.
  await answer()
  expect(listAnnouncements()).toEqual(['It is quiet.'])
  // Replaces the answer under the same id. The page shows the new text, while the announcement
  // keeps the old one and is not read out again.
  const [hello, question] = live.messages.today as object[]
  const changed = { id: 'a1', role: 'assistant', text: 'It was quiet.' }
  await updateLive({ messages: { today: [hello, question, changed] as object[] } })
  expect([screen.getByText('It was quiet.').tagName, listAnnouncements()]).toEqual(['P', ['It is quiet.']])
})

test('a failed message returns to the composer, unless something new is typed there', async () => {
  open()
  managerChat.mockRejectedValueOnce(new Error('Not now.'))
  type('Hej')
  await send()
  expect([composer().value, screen.getByRole('alert').textContent]).toEqual(['Hej', 'Not now.'])

  // This refusal comes late, which leaves time to type. The composer is empty and the old error is
  // gone as soon as the message is on its way.
  let refuse = () => {}
  managerChat.mockReturnValueOnce(new Promise((_, reject) => (refuse = () => reject(new Error('Not now.')))))
  await send()
  expect([composer().value, screen.queryByRole('alert')]).toEqual(['', null])
  type('Something else')
  await act(async () => refuse())
  // The newer text wins over the failed message, which also disappears from the log.
  expect(composer().value).toBe('Something else')
  expect(screen.queryByText('Hej')).toBeNull()
})

test('a new chat shows its first message until the answer has loaded', async () => {
  live.threads = []
  live.messages = {}
  open()
  expect(screen.getByText(/^Hi, I am Ruvo/)).toBeTruthy()
  const answer = holdNextCall('new')
  const prompt = await screen.findByRole('button', { name: /^Is anything stuck/ })
  await act(async () => fireEvent.click(prompt))
  const question = 'Is anything stuck in the queue?'
  expect(listSent()).toEqual([[null, question]])
  // The call has ended and the chat 'new' is selected, but its messages have not arrived. The
  // question must neither vanish nor give way to the greeting.
  await answer()
  expect(screen.getAllByText(question)).toHaveLength(1)
  await receive(
    'new',
    { id: 'q1', role: 'user', text: question },
    { id: 'a1', role: 'assistant', text: 'No.' },
  )
  expect([screen.getAllByText(question).length, listAnnouncements()]).toEqual([1, ['No.']])

  // The button returns to the greeting, although the chat 'new' still has its messages.
  fireEvent.click(screen.getByRole('button', { name: 'New chat' }))
  expect(screen.getByText(/^Hi, I am Ruvo/)).toBeTruthy()
})

test('after the shown chat was deleted, the next message begins a new one', async () => {
  vi.spyOn(window, 'confirm').mockReturnValue(true)
  open()
  // Expects the list of chats to be closed, since its first press opens it.
  const remove = async () => {
    fireEvent.click(screen.getByRole('button', { name: 'Chats (1)' }))
    await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Delete: This week' })))
  }
  managerDeleteThread.mockRejectedValueOnce(new Error('Not now.'))
  await remove()
  expect(screen.getByRole('alert').textContent).toBe('Not now.')
  // The failed deletion left the list open. This press closes it, so that `remove` can open it
  // again.
  fireEvent.click(screen.getByRole('button', { name: 'Chats (1)' }))
  await remove()
  type('Hej')
  await send()
  // The mocked list still contains the deleted chat. The null shows that the next message does not
  // fall back to it.
  expect(listSent()).toEqual([[null, 'Hej']])
})

test("a prompt from another screen is sent once to today's chat, as soon as that is known", async () => {
  // While the chats load, it is unknown which one is today's. Neither the prompt nor a typed
  // message may be sent yet, and the typed text stays.
  live.loading = true
  const { router } = open({ pathname: '/w/w1/manager', state: { prompt: 'Plan next week' } })
  type('Hej')
  await send()
  expect([listSent(), composer().value]).toEqual([[], 'Hej'])
  managerChat.mockRejectedValueOnce(new Error('Not now.'))
  await updateLive({ loading: false })
  expect(listSent()).toEqual([['today', 'Plan next week']])
  // The prompt is removed from the history entry, so it can not be sent again from there. As the
  // call failed, its text is in the composer for another try.
  expect([router.state.location.state, composer().value]).toEqual([null, 'Plan next week'])
})

test('if the server can not be reached, a message goes to a new chat', async () => {
  // The list still counts as loading, which would normally hold the message back. Being
  // unreachable ends that wait.
  Object.assign(live, { loading: true, isUnreachable: true })
  live.threads = []
  open()
  type('Hej')
  await send()
  expect(listSent()).toEqual([[null, 'Hej']])
})

test('the URL selects a chat, which gets the message even if the server is slow to load it', async () => {
  live.loading = true
  const { router } = open('/w/w1/manager?t=theirs')
  // The parameter is taken out of the URL once it is read, and the greeting stays away because the
  // chat may have messages that are still loading.
  expect([router.state.location.search, screen.queryByText(/^Hi, I am Ruvo/)]).toEqual(['', null])
  type('Hej')
  await send()
  expect(listSent()).toEqual([['theirs', 'Hej']])
  // The parameter decodes to '../w2', which contains a slash. It is removed from the URL like any
  // other.
  await act(() => router.navigate('/w/w1/manager?t=..%2Fw2'))
  expect(router.state.location.search).toBe('')
})

test('a request to change a card refers to the card, and does not return to the composer', async () => {
  const card = { id: 'k', kind: 'draft', title: 'Thursday', lines: [], status: 'pending' }
  live.messages.today = [{ id: 'a', role: 'assistant', text: 'A draft', cards: [card] }]
  open()
  fireEvent.click(screen.getByRole('button', { name: 'Change it' }))
  const change = screen.getByPlaceholderText(/^Say what to change/)
  fireEvent.change(change, { target: { value: 'Shorter' } })
  managerChat.mockRejectedValueOnce(new Error('Not now.'))
  // Both the form on the card and the composer have a button 'Send'. The card comes first on the
  // page.
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Send' })[0] as HTMLElement))
  expect(managerChat).toHaveBeenCalledExactlyOnceWith({
    wsId: 'w1',
    threadId: 'today',
    text: 'Shorter',
    about: { messageId: 'a', cardId: 'k' },
  })
  // The form on the card keeps the failed text itself, so the composer stays empty and only the
  // error shows.
  expect([composer().value, screen.getByRole('alert').textContent]).toEqual(['', 'Not now.'])
})

test('messages name the colleagues who wrote them', () => {
  live.messages.today = [
    { id: 'a', role: 'user', text: 'Mine', createdBy: 'saga' },
    { id: 'b', role: 'user', text: 'Theirs', createdBy: 'ove' },
  ]
  open()
  // The name and the text follow each other without a space in textContent. The message by 'saga'
  // has no name, as this is the signed-in member.
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual(['Mine', 'OveTheirs'])
})
