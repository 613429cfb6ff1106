/*
 * Checks that lists refused by the server are shown as errors and not as empty lists or zeros.
 * Firestore is replaced by a mock whose queries are plain text and whose `onSnapshot` fails unless
 * `answers` has an entry that matches the query. `renderScreen` mounts a screen inside a workspace
 * route and waits for these answers. A test that needs a list to succeed must fill `answers`
 * before it renders, and the entries are cleared after each test.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import type { ReactElement } from 'react'
import { MemoryRouter, Route, Routes } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { newTarget } from '../../../shared/posts/post.ts'
import { LocaleProvider } from '../i18n/LocaleProvider.tsx'
import '../i18n/brandTexts.ts'
import '../i18n/channelTexts.ts'
import '../i18n/dashboardTexts.ts'
import '../i18n/flowTexts.ts'
import '../i18n/inboxTexts.ts'
import '../i18n/mailTexts.ts'
import '../i18n/managerTexts.ts'
import '../i18n/pagesTexts.ts'
import '../i18n/postTexts.ts'
import { ApiKeyList } from './apps/agents/ApiKeyList.tsx'
import { AnalyticsScreen } from './channels/analytics/AnalyticsScreen.tsx'
import { ChannelsScreen } from './channels/ChannelsScreen.tsx'
import { FlowsScreen } from './flows/FlowsScreen.tsx'
import { ContactsScreen } from './inbox/contacts/ContactsScreen.tsx'
import { InboxScreen } from './inbox/InboxScreen.tsx'
import { AutomationsScreen } from './mail/automations/AutomationsScreen.tsx'
import { CampaignsScreen } from './mail/CampaignsScreen.tsx'
import { IdeasPanel } from './manager/ideas/IdeasPanel.tsx'
import { RoutinesPanel } from './manager/routines/RoutinesPanel.tsx'
import { MediaScreen } from './media/MediaScreen.tsx'
import { PagesScreen } from './pages/PagesScreen.tsx'
import { CalendarScreen } from './posts/calendar/CalendarScreen.tsx'
import { PostAutomationSlot } from './posts/composer/automation/PostAutomationSlot.tsx'
import { Composer } from './posts/composer/Composer.tsx'
import { QueueScreen } from './posts/queue/QueueScreen.tsx'
import { AnalyticsCard } from './workspaces/dashboard/cards/AnalyticsCard.tsx'
import { AttentionCard } from './workspaces/dashboard/cards/AttentionCard.tsx'
import { GlanceCard } from './workspaces/dashboard/cards/GlanceCard.tsx'
import { ResultsCard } from './workspaces/dashboard/cards/ResultsCard.tsx'
import { UpcomingCard } from './workspaces/dashboard/cards/UpcomingCard.tsx'
import { MembersCard } from './workspaces/settings/MembersCard.tsx'

/**
 * The mocked server refuses every list except these. The key is a word from the list's query, such as "channels", and
 * the value has the list's records.
 */
const answers = vi.hoisted(() => new Map<string, Record<string, unknown>[]>())

// Vitest moves `vi.mock` calls above the imports, so the factory can only use `answers` because
// that is created in `vi.hoisted`.
vi.mock('firebase/firestore', async (original) => {
  // Stands in for the functions that build queries. Each result carries its arguments as text, and
  // a nested result is serialized again with the outer one, so a collection name or a filter field
  // can still be found in the final query.
  const target = (...parts: unknown[]) => ({ type: 'query', queryText: JSON.stringify(parts) })
  const refusal = () =>
    Object.assign(new Error('The query requires an index.'), { code: 'failed-precondition' })
  return {
    ...(await original<object>()),
    ...{ collection: target, doc: target, query: target, where: target, orderBy: target, limit: target },
    onSnapshot: (
      { queryText }: ReturnType<typeof target>,
      _options: unknown,
      next: (answer: unknown) => void,
      fail: (error: Error) => void,
    ) => {
      // The first entry whose name occurs anywhere in the query text wins, in the order in which
      // the entries were set. Without a match, `stored` is undefined.
      const [, stored] = [...answers].find(([name]) => queryText.includes(name)) ?? []
      const docs = stored?.map((data) => ({ id: data.id, data: () => data }))
      const answer = { docs, size: docs?.length, empty: !docs?.length, docChanges: () => [], metadata: {} }
      // An empty array is truthy, so an entry with no records is answered as an empty list, and
      // only a missing entry is refused. The microtask delays the answer until the caller has
      // received its unsubscribe function, as a listener may need it.
      queueMicrotask(() => (docs ? next(answer) : fail(refusal())))
      return () => {}
    },
  }
})
vi.mock('../services/database.ts')
vi.mock('../services/firebase.ts', () => ({ auth: {}, functions: {}, storage: {} }))
// Calls to cloud functions stay pending forever, so they can cause neither data nor an error. The
// errors that the tests look for therefore come from the refused lists.
vi.mock('firebase/functions', () => ({ httpsCallable: () => () => new Promise(() => {}) }))
vi.mock('../context/AuthContext.tsx')
vi.mock('../context/WorkspaceContext.tsx', () => {
  const current = { id: 'w1', name: 'Salong Saga', role: 'owner', brindlemail: true, pages: true }
  return { useWorkspace: () => ({ current, workspaces: [current], canEdit: true, isOwner: true }) }
})
vi.mock('../utils/useMediaQuery.ts', () => ({ useMediaQuery: () => true }))

// `answers` is shared by all tests here. A leftover entry would let a list succeed in a later test
// that expects a refusal.
afterEach(() => {
  cleanup()
  answers.clear()
})

const CARD = { wsId: 'w1', uid: 'saga', now: Date.now(), tz: 'UTC', canEdit: true }

async function renderScreen(shown: ReactElement): Promise<HTMLElement> {
  // Refused lists are expected here, so errors written to the console would only clutter the test
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { container } = render(
    <MemoryRouter initialEntries={['/w/w1']}>
      <Routes>
        <Route path="/w/:wsId" element={shown} />
      </Routes>
    </MemoryRouter>,
    { wrapper: LocaleProvider },
  )
  // Gives the mocked answers and the effects that follow them time to finish. `act` makes React
  // apply the resulting updates before the container is returned.
  await act(() => new Promise((resolve) => setTimeout(resolve, 10)))
  return container
}

test.each<[name: string, shown: ReactElement]>([
  ['queue', <QueueScreen key="" />],
  ['calendar', <CalendarScreen key="" />],
  ['channels of a post', <Composer key="" arrival="a1" />],
  ['library', <MediaScreen key="" />],
  ['accounts', <ChannelsScreen key="" />],
  ['auto-replies', <FlowsScreen key="" />],
  ['inbox', <InboxScreen key="" />],
  ['contacts', <ContactsScreen key="" />],
  ['e-mails', <CampaignsScreen key="" />],
  ['automations of e-mails', <AutomationsScreen key="" />],
  ['ideas', <IdeasPanel key="" />],
  ['routines', <RoutinesPanel key="" />],
  ['pages', <PagesScreen key="" />],
  ['keys', <ApiKeyList key="" />],
  ['statistics', <AnalyticsScreen key="" />],
  ['members', <MembersCard key="" wsId="w1" />],
  ['what sells', <ResultsCard key="" {...CARD} />],
  ['followers', <AnalyticsCard key="" {...CARD} />],
  ['what needs attention', <AttentionCard key="" {...CARD} />],
  ['what comes next', <UpcomingCard key="" {...CARD} />],
])('a refused list is never shown as empty: %s', async (_name, shown) => {
  const container = await renderScreen(shown)
  // Must come before the check below: a screen that is still loading has no empty state either and
  // would pass without proving anything. `findAll` is used because a screen can show the error
  // more than once.
  await screen.findAllByText(/^This could not be loaded/)
  expect(container.querySelector('.bm-empty')).toBeNull()
})

test('no number is computed from a refused list', async () => {
  const { textContent } = await renderScreen(<GlanceCard {...CARD} />)
  // Expects at least six dashes in place of numbers. The next check forbids the digit 0 anywhere
  // in the text, so even a 10 would fail.
  expect(textContent).toMatch(/–.*–.*–.*–.*–.*–/)
  expect(textContent).not.toMatch(/0/)
})

test.each<[name: string, shown: ReactElement]>([
  ['screen', <AnalyticsScreen key="" />],
  ['card', <AnalyticsCard key="" {...CARD} />],
])('statistics show an error if only their daily numbers are refused: %s', async (_name, shown) => {
  // The channels load with one record, and queries that mention `kind` get an empty but valid
  // answer. Other lists are still refused, so the error must come from those. `channels` is set
  // first and would win for a query that contains both words.
  answers.set('channels', [{ id: 'ig', platform: 'instagram', name: 'Saga' }]).set('kind', [])
  const container = await renderScreen(shown)
  await screen.findByText(/^This could not be loaded/)
  expect(container.textContent).not.toMatch(/Loading|yet/)
})

// The accounts are refused in both cases, since `answers` stays empty. Only the list of deleted
// channels differs: the post's own channel `ig` is absent from it in the first case and present in
// the second.
test.each([
  ['while the accounts are refused', [], false],
  ['once it is known to be gone', [{ id: 'ig' }], true],
])(
  'a post with an auto-reply asks for a channel only if its own is deleted: %s',
  async (_when, gone, isAsked) => {
    const targets = { ig: newTarget({ platform: 'instagram' }) }
    const automation = { flowId: 'f1', name: 'Priser' }
    const nothing = () => {}
    const { textContent } = await renderScreen(
      <PostAutomationSlot
        {...{ wsId: 'w1', disconnected: gone, targets, automation, editable: true, disabled: false }}
        {...{ onChange: nothing, onCreated: nothing, onBusy: nothing }}
      />,
    )
    expect(textContent?.includes('Pick an Instagram or Facebook channel first.')).toBe(isAsked)
  },
)
