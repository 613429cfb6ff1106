import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizePlan, type PlanEdits, type WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { ConfirmHost } from '../../../components/dialogs/ConfirmHost.tsx'
import { NoticeHost } from '../../../components/ui/NoticeHost.tsx'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { hasUnsaved } from '../../../services/unsaved.ts'
import type { WatchFlags } from '../../../services/watchDocument.ts'
import { wait } from '../../../utils/wait.ts'
import { PlanScreen } from './PlanScreen.tsx'

type SnapshotListener = (plan: WeekPlan | null, flags: WatchFlags) => void

const FROM_SERVER: WatchFlags = { fromCache: false, hasPendingWrites: false }
const FROM_CACHE: WatchFlags = { fromCache: true, hasPendingWrites: false }

const { listeners, firstSnapshot, applyPlan, changePlan, channels, workspace } = vi.hoisted(() => ({
  listeners: new Set<SnapshotListener>(),
  firstSnapshot: { answer: (_listener: SnapshotListener, _fail: (error: Error) => void) => {} },
  applyPlan: vi.fn(),
  changePlan: vi.fn(),
  channels: {
    ig: { id: 'ig', platform: 'instagram', name: 'Salong Saga' },
    fb: { id: 'fb', platform: 'facebook', name: 'Saga' },
    old: { id: 'old', platform: 'facebook', name: 'Sagas gamla', status: 'expired' },
  },
  workspace: { current: { id: 'w1' }, canEdit: true },
}))
vi.mock('../../../services/database.ts')
vi.mock('../../../data/manager/plans.ts', () => ({
  applyPlan,
  changePlan,
  readPlan: async () => planNow(),
  useCurrentResults: (_wsId: string, plan: WeekPlan | null) => plan,
  watchPlan(_wsId: string, _planId: string, listener: SnapshotListener, fail: (error: Error) => void) {
    listeners.add(listener)
    firstSnapshot.answer(listener, fail)
    return () => listeners.delete(listener)
  },
}))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => workspace }))
vi.mock('../../../utils/useMediaQuery.ts', () => ({ useMediaQuery: () => true }))
vi.mock('../../../data/channels/channels.ts', () => ({
  useChannels: () => ({ items: Object.values(channels), byId: channels, isKnown: true }),
}))
vi.mock('../../../data/media/media.ts', () => ({ useAttachedMedia: () => ({ byId: {}, isComplete: true }) }))
vi.mock('../../../components/media/MediaPicker.tsx', () => ({
  MediaPicker: ({ onDone }: { onDone: (ids: string[]) => void }) => (
    <button type="button" onClick={() => onDone(['m1'])}>
      Choose
    </button>
  ),
}))

const AUTOSAVE_TIMEOUT = { timeout: 5000 }

const IDS = ['a', 'b', 'c', 'd', 'e', 'f']
const itemOf = (id: string) => ({
  id,
  weekday: 'monday',
  date: '2026-12-28',
  time: '10:00',
  channelIds: ['ig'],
  text: `Post ${id}`,
})

let stored: { edits?: PlanEdits } = {}
let clock = 0

const planNow = () => normalizePlan(stored, 'p1')

function write(fields: object) {
  stored = { ...stored, ...fields, updatedAt: new Date(++clock) } as typeof stored
  for (const listener of listeners) listener(planNow(), FROM_SERVER)
}

async function saveChange(_wsId: string, _planId: string, change: (plan: WeekPlan) => PlanEdits) {
  write({ edits: change(planNow()) })
}

beforeEach(() => {
  applyPlan.mockReset().mockResolvedValue({ drafts: 0 })
  changePlan.mockReset().mockImplementation(saveChange)
  firstSnapshot.answer = (listener) => listener(planNow(), FROM_SERVER)
  workspace.canEdit = true
  window.scrollTo = () => undefined
  stored = {}
  write({ weekStart: '2026-12-28', status: 'proposed', items: IDS.map(itemOf) })
})
afterEach(async () => {
  cleanup()
  await wait(0)
  localStorage.clear()
})

async function open() {
  const path = '/w/w1/plans/p1'
  window.history.replaceState(null, '', path)
  const routes = [
    { path: '/w/:wsId/plans/:planId', element: <PlanScreen /> },
    { path: '*', element: null },
  ]
  const router = createMemoryRouter(routes, { initialEntries: [path] })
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

const updateStored = (fields: object) => act(async () => write(fields))
const post = (index: number) => within(screen.getAllByRole('article')[index] as HTMLElement)
const press = (name: string, index: number) => fireEvent.click(post(index).getByRole('button', { name }))
const textOf = (index: number) => post(index).getByLabelText<HTMLTextAreaElement>('Text')

async function confirm(name: string) {
  fireEvent.click(screen.getByRole('button', { name }))
  fireEvent.click(within(await screen.findByRole('alertdialog')).getByRole('button', { name }))
}

const getSentDecisions = () => applyPlan.mock.lastCall?.[0].decisions

test('applying sends the decisions and edits of all posts, and opens the calendar at their week', async () => {
  const router = await open()
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Apply 0 approved' }).disabled).toBe(true)
  for (const index of [0, 1, 2, 3]) press('Approve', index)
  for (const index of [3, 4, 5]) press('Skip', index)
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  const time = post(0).getByLabelText('Time')
  fireEvent.change(time, { target: { value: '14:30' } })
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
  expect(getSentDecisions().a).toEqual({
    decision: 'approved',
    text: 'Mine',
    time: '14:30',
    date: '2026-12-28',
    channelIds: ['ig'],
    mediaIds: ['m1'],
  })
  expect(getSentDecisions().b.mediaIds).toEqual([])
  await waitFor(() => expect(hasUnsaved('saga')).toBe(false))
})

test('the calendar opens at the approved posts, and a notice mentions one before the week', async () => {
  const sunday = { ...itemOf('a'), weekday: 'sunday', date: '2026-12-27' }
  const applyAndReadDay = async (approved: string[]) => {
    cleanup()
    const items = [sunday, itemOf('b')].map((item) => ({
      ...item,
      decision: approved.includes(item.id) ? 'approved' : 'skipped',
    }))
    write({ items })
    const router = await open()
    await confirm(`Apply ${approved.length} approved`)
    await waitFor(() => expect(router.state.location.pathname).toBe('/w/w1/calendar'))
    return new Date(router.state.location.state.at).toISOString().slice(0, 10)
  }
  expect(await applyAndReadDay(['a'])).toBe('2026-12-27')
  render(<NoticeHost />, { wrapper: LocaleProvider })
  expect(screen.queryByRole('status')).toBeNull()
  expect(await applyAndReadDay(['a', 'b'])).toBe('2026-12-28')
  render(<NoticeHost />, { wrapper: LocaleProvider })
  expect(screen.getByRole('status').textContent).toMatch(/before this week: Sunday 2026-12-27/)
})

test('edits are saved automatically and merged with the edits of a colleague', async () => {
  await open()
  fireEvent.change(textOf(0), { target: { value: 'Min' } })
  await updateStored({ edits: { a: { decision: 'skipped' }, b: { text: 'Theirs' } } })
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  expect([textOf(0).value, textOf(1).value]).toEqual(['Mine', 'Theirs'])
  await waitFor(() => expect(changePlan).toHaveBeenCalled(), AUTOSAVE_TIMEOUT)
  press('Approve', 2)
  cleanup()
  await waitFor(() => expect(changePlan).toHaveBeenCalledTimes(2))
  expect(planNow().items).toMatchObject([
    { text: 'Mine', decision: 'skipped' },
    { text: 'Theirs' },
    { decision: 'approved' },
    ...Array(3).fill({}),
  ])
})

test('unsaved text is kept on the device, and does not overwrite newer text without asking', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  changePlan.mockRejectedValue(new Error('Not now.'))
  await open()
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  expect(await screen.findByText('Saved on this device', {}, AUTOSAVE_TIMEOUT)).toBeTruthy()
  cleanup()
  await wait(0)

  const old = planNow()
  firstSnapshot.answer = (listener) => listener(old, FROM_CACHE)
  changePlan.mockImplementation(saveChange)
  await open()
  expect(textOf(0).value).toBe('Mine')
  press('Approve', 0)
  // A colleague's text, which the listener hasn't reported yet.
  stored = { ...stored, edits: { a: { text: 'Theirs' } } }
  await confirm('Apply 1 approved')
  await updateStored({})
  expect(await screen.findByText(/^This has just changed/)).toBeTruthy()
  expect(applyPlan).not.toHaveBeenCalled()
  fireEvent.click(screen.getByRole('button', { name: 'Use mine' }))
  await waitFor(() => expect(planNow().items[0]).toMatchObject({ text: 'Mine', decision: 'approved' }))
  expect(hasUnsaved('saga')).toBe(false)
})

test('the confirmation counts undecided posts, which stay in the plan for later', async () => {
  const router = await open()
  press('Approve', 0)
  press('Skip', 1)
  fireEvent.click(screen.getByRole('button', { name: 'Apply 1 approved' }))
  const question = within(await screen.findByRole('alertdialog'))
  expect(question.getByText(/^Create 1 .* 4 not decided yet\. They stay in the plan/)).toBeTruthy()
  await updateStored({ edits: { ...stored.edits, c: { decision: 'skipped' } } })
  fireEvent.click(question.getByRole('button', { name: 'Apply 1 approved' }))
  await waitFor(() => expect(applyPlan).toHaveBeenCalled())
  expect(IDS.map((id) => getSentDecisions()[id].decision)).toEqual([
    'approved',
    'skipped',
    'skipped',
    ...Array(3).fill('pending'),
  ])

  await updateStored({ results: [{ itemId: 'a', postId: 'p7', status: 'scheduled' }] })
  expect(router.state.location.pathname).toBe('/w/w1/plans/p1')
  expect(textOf(0).disabled).toBe(true)
  expect(post(0).queryByRole('button', { name: 'Skip' })).toBeNull()
  expect(post(0).getByText('Scheduled')).toBeTruthy()
  expect(textOf(3).disabled).toBe(false)

  await confirm('Discard the rest')
  await waitFor(() => expect(applyPlan).toHaveBeenCalledTimes(2))
  expect(IDS.map((id) => getSentDecisions()[id].decision)).toEqual(['approved', ...Array(5).fill('skipped')])
})

test('a failure keeps the edits; discarding the plan skips every post', async () => {
  applyPlan.mockRejectedValueOnce(new Error('Try again.'))
  await open()
  press('Approve', 0)
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  await confirm('Apply 1 approved')
  expect(await screen.findByText('Try again.')).toBeTruthy()
  await confirm('Discard plan')
  await waitFor(() => expect(getSentDecisions().a).toMatchObject({ decision: 'skipped', text: 'Mine' }))
})

test('a plan closed by a colleague shows its results, and the unsaved text of this member', async () => {
  await open()
  press('Approve', 0)
  fireEvent.change(textOf(1), { target: { value: 'My own words' } })
  await updateStored({
    status: 'applied',
    results: [{ itemId: 'a', status: 'draft', problems: ['No picture.'] }],
  })
  expect(textOf(1).value).toBe('Post b')
  expect(post(0).getByText('Draft').className).toContain('warn')
  expect(post(0).getByText('No picture.')).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Approve' })).toBeNull()
  expect(screen.getByText('My own words')).toBeTruthy()
  fireEvent.click(screen.getByRole('button', { name: 'Discard' }))
  expect(screen.queryByText('My own words')).toBeNull()
  expect(hasUnsaved('saga')).toBe(false)
})

test('a decision made too late is dropped instead of kept as unsaved', async () => {
  await open()
  press('Skip', 0)
  await updateStored({ status: 'applied', results: [{ itemId: 'a', status: 'scheduled' }] })
  cleanup()
  expect(hasUnsaved('saga')).toBe(false)
})

test('posts that would become drafts show the reason before applying, in the language of the interface', async () => {
  localStorage.setItem('bm.locale', 'sv')
  const items = [
    { text: 'Färg! [Pris eller rabatt] till och med [datum].' },
    { text: 'Färg! [Fråga Saga] om priset.' },
    { channelIds: ['old'] },
    { channelIds: [] },
    { date: '2020-01-01' },
    { channelIds: ['ig'] },
    { channelIds: ['ig', 'fb'] },
  ]
  write({
    items: items.map((item, index) => ({
      ...itemOf(`${index}`),
      date: '2999-01-01',
      channelIds: ['fb'],
      ...item,
    })),
  })
  await open()
  expect(
    items.map((_, index) =>
      post(index)
        .queryAllByRole('listitem')
        .map(({ textContent }) => textContent),
    ),
  ).toEqual([
    ['Fyll i [Pris eller rabatt] i texten.', 'Fyll i [datum] i texten.'],
    [],
    [expect.stringMatching(/^Facebook låter inte .* Sagas gamla\. Tryck på Anslut igen/)],
    [expect.stringMatching(/^Ingen kanal/)],
    [expect.stringMatching(/^Tiden har passerat/)],
    [expect.stringMatching(/^Instagram kräver/)],
    ['Instagram väntar som utkast: där behövs en bild.'],
  ])
})

test('if some posts became drafts, the plan stays open and links to them', async () => {
  applyPlan.mockResolvedValue({ drafts: 1 })
  const router = await open()
  press('Approve', 0)
  await confirm('Apply 1 approved')
  const results = [{ itemId: 'a', postId: 'p7', status: 'draft', problems: ['No picture.'] }]
  await updateStored({ status: 'applied', results })
  expect(router.state.location.pathname).toBe('/w/w1/plans/p1')
  expect(screen.queryByText(/are in your calendar/)).toBeNull()
  expect(screen.getByText(/became drafts/)).toBeTruthy()
  expect(post(0).getByRole('link', { name: 'Open' }).getAttribute('href')).toBe('/w/w1/compose/p7')
})

test('a lost answer shows no error once the plan is closed', async () => {
  applyPlan.mockRejectedValueOnce(new Error('Try again.'))
  await open()
  press('Approve', 0)
  await confirm('Apply 1 approved')
  await screen.findByText('Try again.')
  await updateStored({ status: 'applied', results: [{ itemId: 'a', status: 'scheduled' }] })
  expect(screen.getByText(/are in your calendar/)).toBeTruthy()
  expect(screen.queryByText('Try again.')).toBeNull()
})

test.each([
  ['saga', true],
  ['ove', false],
])(
  'a plan discarded by %s shows a message only to the member who discarded it',
  async (decidedBy, isShown) => {
    write({ status: 'rejected', decidedBy })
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

test.each([
  ['nothing yet', () => {}, 'Loading'],
  ['no server', (listener: SnapshotListener) => listener(null, FROM_CACHE), 'We cannot reach the server'],
  ['no such plan', (listener: SnapshotListener) => listener(null, FROM_SERVER), 'Plan not found.'],
  [
    'a refusal',
    (_: SnapshotListener, fail: (error: Error) => void) => fail(new Error('Not for you.')),
    'Not for you.',
  ],
])('with %s, the screen shows a matching message', async (_, answer, text) => {
  firstSnapshot.answer = answer
  await open()
  expect(document.body.textContent).toContain(text)
})
