/*
 * Runs `PlanScreen` in a memory router, with its data hooks, contexts and media picker replaced,
 * and works it through roles and labels as a member would. The plan sits in a store that the
 * mocked `usePlan` subscribes to, so `show` can set the starting plan as well as change it under
 * an open screen. What would be sent is read from the last call of the `applyPlan` mock.
 */
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { useSyncExternalStore } from 'react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizePlan, type WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { ConfirmHost } from '../../../components/dialogs/ConfirmHost.tsx'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { createStore } from '../../../utils/createStore.ts'
import { PlanScreen } from './PlanScreen.tsx'

/**
 * An `item` of `null` means that there is no such plan. A missing one means that nothing has
 * arrived, or that loading failed.
 */
interface LivePlan {
  item?: WeekPlan | null
  loading: boolean
  error?: Error
}

/**
 * Vitest moves `vi.mock` calls above the imports, so values their factories use have to be created
 * in `vi.hoisted`. `createStore` is imported and not available yet here, which is why the store is
 * filled in by `beforeEach`.
 */
const { live, applyPlan, channels, workspace } = vi.hoisted(() => ({
  live: { store: undefined as unknown as ReturnType<typeof createStore<LivePlan>> },
  applyPlan: vi.fn(),
  channels: {
    ig: { id: 'ig', platform: 'instagram', name: 'Salong Saga' },
    fb: { id: 'fb', platform: 'facebook', name: 'Saga' },
    old: { id: 'old', platform: 'facebook', name: 'Sagas gamla', status: 'expired' },
  },
  workspace: { current: { id: 'w1' }, canEdit: true },
}))
vi.mock('../../../data/manager/plans.ts', () => ({
  applyPlan,
  // Reads `live.store` when called, so each test gets its own new store.
  usePlan: () => useSyncExternalStore(live.store.subscribe, live.store.get),
}))
// Without a factory, Vitest uses the module's `__mocks__` file, or mocks it automatically if there
// is none. The test about discarded plans needs the user's `uid` to be `saga`.
vi.mock('../../../context/AuthContext.tsx')
// Returns the shared object itself, so a test can change `canEdit` before it opens the screen.
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => workspace }))
vi.mock('../../../utils/useMediaQuery.ts', () => ({ useMediaQuery: () => true }))
vi.mock('../../../data/channels/channels.ts', () => ({
  useChannels: () => ({ items: Object.values(channels), byId: channels, loading: false, error: null }),
}))
// Media count as loaded although none are found. Warnings would not be shown if `isComplete` were
// false.
vi.mock('../../../data/media/media.ts', () => ({ useAttachedMedia: () => ({ byId: {}, isComplete: true }) }))
// One click stands for choosing the medium `m1`.
vi.mock('../../../components/media/MediaPicker.tsx', () => ({
  MediaPicker: ({ onDone }: { onDone: (ids: string[]) => void }) => (
    <button type="button" onClick={() => onDone(['m1'])}>
      Choose
    </button>
  ),
}))

const IDS = ['a', 'b', 'c', 'd', 'e', 'f']
const itemOf = (id: string) => ({
  id,
  weekday: 'monday',
  date: '2026-12-28',
  time: '10:00',
  channelIds: ['ig'],
  text: `Post ${id}`,
})

/**
 * `fields` come last and replace the defaults, including all the items if given. `normalizePlan`
 * fills in what they lack, such as the empty `mediaIds` checked in the first test.
 */
const show = (fields: object) => {
  const plan = { weekStart: '2026-12-28', status: 'proposed', items: IDS.map(itemOf), ...fields }
  live.store.set({ item: normalizePlan(plan, 'p1'), loading: false })
}

// The store has to exist before `show` writes to it. `mockReset` also removes an unused one-time
// rejection, so it can't reach the next test.
beforeEach(() => {
  applyPlan.mockReset().mockResolvedValue({})
  workspace.canEdit = true
  window.scrollTo = () => undefined
  live.store = createStore<LivePlan>({ loading: true })
  show({})
})
// The Swedish test stores its locale, which would otherwise change the texts in the tests after
// it.
afterEach(() => {
  cleanup()
  localStorage.clear()
})

/**
 * A memory router leaves `window.location` alone, so the path is set there too, for code that
 * reads it. The catch-all route gives the navigation to the calendar somewhere to land.
 */
async function open() {
  const path = '/w/w1/plans/p1'
  window.history.replaceState(null, '', path)
  const routes = [
    { path: '/w/:wsId/plans/:planId', element: <PlanScreen /> },
    { path: '*', element: null },
  ]
  const router = createMemoryRouter(routes, { initialEntries: [path] })
  // The async `act` lets effects and promises that are already due finish before the first check.
  await act(async () =>
    render(
      <LocaleProvider>
        <RouterProvider router={router} />
        <ConfirmHost />
      </LocaleProvider>,
    ),
  )
  return router
}

/**
 * Posts are found by their position on the screen, which follows the order of the plan's items.
 */
const post = (index: number) => within(screen.getAllByRole('article')[index] as HTMLElement)
const press = (name: string, index: number) => fireEvent.click(post(index).getByRole('button', { name }))
const textOf = (index: number) => post(index).getByLabelText<HTMLTextAreaElement>('Text')

/**
 * The button on the page and the one in the dialog have the same name, so the second is looked up
 * inside the dialog.
 */
async function confirm(name: string) {
  fireEvent.click(screen.getByRole('button', { name }))
  fireEvent.click(within(await screen.findByRole('alertdialog')).getByRole('button', { name }))
}

const getSentDecisions = () => applyPlan.mock.lastCall?.[0].decisions

test('applying sends the decisions and edits of all posts, and opens the calendar at their week', async () => {
  const router = await open()
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Apply 0 approved' }).disabled).toBe(true)
  // Post 3 is approved and then skipped. The later choice has to win, which leaves three approved
  // and three skipped.
  for (const index of [0, 1, 2, 3]) press('Approve', index)
  for (const index of [3, 4, 5]) press('Skip', index)
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  const time = post(0).getByLabelText('Time')
  fireEvent.change(time, { target: { value: '14:30' } })
  // Clearing the field must not count as a change: 14:30 is still expected in what is sent.
  fireEvent.change(time, { target: { value: '' } })
  press('Add media', 0)
  fireEvent.click(screen.getByText('Choose'))

  await confirm('Apply 3 approved')
  await waitFor(() => expect(router.state.location.pathname).toBe('/w/w1/calendar'))
  expect(new Date(router.state.location.state.at).toISOString()).toMatch(/^2026-12-28/)
  expect(IDS.map((id) => getSentDecisions()[id].decision)).toEqual([
    ...Array(3).fill('approved'),
    ...Array(3).fill('skipped'),
  ])
  // Compares the whole decision, so fields that nobody touched, such as the date and channels,
  // must be sent too.
  expect(getSentDecisions().a).toEqual({
    decision: 'approved',
    text: 'Mine',
    time: '14:30',
    date: '2026-12-28',
    channelIds: ['ig'],
    mediaIds: ['m1'],
  })
  expect(getSentDecisions().b.mediaIds).toEqual([])
})

test('a failure keeps the edits; discarding the plan skips every post', async () => {
  // Only the first call fails. Discarding afterwards gets the normal answer from `beforeEach`.
  applyPlan.mockRejectedValueOnce(new Error('Try again.'))
  await open()
  press('Approve', 0)
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  await confirm('Apply 1 approved')
  expect(await screen.findByText('Try again.')).toBeTruthy()
  await confirm('Discard plan')
  // Post a was approved, but discarding overrules that. Its edited text is sent all the same,
  // which shows that the failure didn't lose it.
  await waitFor(() => expect(getSentDecisions().a).toMatchObject({ decision: 'skipped', text: 'Mine' }))
})

test('a closed plan shows what became of its posts, and can no longer be edited', async () => {
  await open()
  press('Approve', 0)
  fireEvent.change(textOf(1), { target: { value: 'Mine' } })
  const results = [
    { itemId: 'a', postId: 'p7', status: 'draft', problems: ['No picture.'] },
    { itemId: 'b', postId: 'p8', status: 'scheduled' },
  ]
  // Closes the plan while the screen is open and has unsaved edits. Post b then shows its stored
  // text again instead of "Mine".
  await act(async () => show({ status: 'applied', results }))
  expect([textOf(1).value, textOf(1).matches(':disabled')]).toEqual(['Post b', true])
  expect(post(0).getByText('Draft').className).toContain('warn')
  expect(post(0).getByText('No picture.')).toBeTruthy()
  expect(post(0).getByRole('link', { name: 'Open' }).getAttribute('href')).toBe('/w/w1/compose/p7')
  expect(post(1).getByText('Scheduled').className).toContain('ok')
  expect(screen.getByText(/are in your calendar/)).toBeTruthy()
  // Disabled buttons would be found as well, so this demands that none are rendered.
  expect(screen.queryAllByRole('button')).toEqual([])
})

test('posts that would become drafts show the reason before applying, in the language of the interface', async () => {
  localStorage.setItem('bm.locale', 'sv')
  const items = [
    { text: 'Färg i [ort]! [svaret]' },
    { text: 'Färg! [Fråga Saga] om priset.' },
    { channelIds: ['old'] },
    { channelIds: [] },
    { date: '2020-01-01' },
    { channelIds: ['ig'] },
    { channelIds: ['ig', 'fb'] },
  ]
  // The defaults, a date far ahead and a Facebook channel, cause no warning. Each case therefore
  // shows just what its own fields bring about.
  show({
    items: items.map((item, index) => ({
      ...itemOf(`${index}`),
      date: '2999-01-01',
      channelIds: ['fb'],
      ...item,
    })),
  })
  await open()
  // Compares the lists post by post, so the empty one for the second post also proves that its two
  // bracketed words are not taken for a gap to fill in.
  expect(
    items.map((_, index) =>
      post(index)
        .queryAllByRole('listitem')
        .map(({ textContent }) => textContent),
    ),
  ).toEqual([
    ['Fyll i [ort] i texten.', 'Fyll i [svaret] i texten.'],
    [],
    [expect.stringMatching(/^Facebook låter inte .* Sagas gamla\. Tryck på Anslut igen/)],
    [expect.stringMatching(/^Ingen kanal/)],
    [expect.stringMatching(/^Tiden har passerat/)],
    [expect.stringMatching(/^Instagram kräver/)],
    ['Instagram väntar som utkast: där behövs en bild.'],
  ])
})

test.each([
  ['saga', true],
  ['ove', false],
])(
  'a plan discarded by %s shows a message only to the member who discarded it',
  async (decidedBy, isShown) => {
    // Both cases differ only in `decidedBy`, which is compared with the id of the signed-in user.
    show({ status: 'rejected', decidedBy })
    await open()
    expect(screen.queryByText(/^You threw this plan away/) !== null).toBe(isShown)
  },
)

test("viewers can't edit anything", async () => {
  workspace.canEdit = false
  await open()
  expect(textOf(0).matches(':disabled')).toBe(true)
  expect(screen.queryAllByRole('button')).toEqual([])
})

test.each<[string, LivePlan, string]>([
  ['nothing yet', { loading: true }, 'Loading'],
  ['no such plan', { item: null, loading: false }, 'Plan not found.'],
  ['a refusal', { loading: false, error: new Error('Not for you.') }, 'This could not be loaded'],
])('with %s, the screen shows a matching message', async (_, answer, text) => {
  // Replaces the plan that `beforeEach` has put in the store, before anything is rendered.
  live.store.set(answer)
  await open()
  expect(document.body.textContent).toContain(text)
})
