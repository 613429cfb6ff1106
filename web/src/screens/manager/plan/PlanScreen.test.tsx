import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { useSyncExternalStore } from 'react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizePlan, type PlanEdits } from '../../../../../shared/manager/weekPlan.ts'
import '../../../i18n/managerTexts.ts'
import '../../../i18n/postTexts.ts'
import { ConfirmHost } from '../../../components/dialogs/ConfirmHost.tsx'
import { NoticeHost } from '../../../components/ui/NoticeHost.tsx'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { hasUnsaved } from '../../../services/unsaved.ts'
import { PlanScreen } from './PlanScreen.tsx'

const { answer, listeners, applyPlan, savePlanEdits, channels, workspace } = vi.hoisted(() => ({
  answer: {} as { item?: object | null; error?: Error; timedOut?: boolean },
  listeners: new Set<() => void>(),
  applyPlan: vi.fn(),
  savePlanEdits: vi.fn(),
  channels: {
    ig: { id: 'ig', platform: 'instagram', name: 'Salong Saga' },
    fb: { id: 'fb', platform: 'facebook', name: 'Saga' },
    old: { id: 'old', platform: 'facebook', name: 'Sagas gamla', status: 'expired' },
  },
  workspace: { current: { id: 'w1' }, canEdit: true },
}))
vi.mock('../../../services/database.ts', () => ({ writesKept: async () => {} }))
vi.mock('../../../data/manager/plans.ts', () => ({
  applyPlan,
  savePlanEdits,
  usePlan() {
    useSyncExternalStore(
      (listener) => {
        listeners.add(listener)
        return () => listeners.delete(listener)
      },
      () => answer.item,
    )
    return answer
  },
}))
vi.mock('../../../context/AuthContext.tsx', () => ({ useAuth: () => ({ user: { uid: 'saga' } }) }))
vi.mock('../../../context/WorkspaceContext.tsx', () => ({ useWorkspace: () => workspace }))
vi.mock('../../../utils/useMediaQuery.ts', () => ({ useMediaQuery: () => true }))
vi.mock('../../../data/channels/channels.ts', () => ({
  useChannels: () => ({ items: Object.values(channels), byId: channels, loading: false }),
}))
vi.mock('../../../data/media/media.ts', () => ({ useAttachedMedia: () => ({ byId: {}, isComplete: true }) }))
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

let stored: { edits?: PlanEdits } = {}

function answerWith(fields: object = {}) {
  stored = { ...stored, ...fields }
  Object.assign(answer, { item: normalizePlan(stored, 'p1'), error: undefined, timedOut: false })
  for (const listener of listeners) listener()
}

/** Edits come into the record field by field. */
function takeEdits(_wsId: string, _planId: string, news: PlanEdits) {
  const edits = { ...stored.edits }
  for (const [id, edit] of Object.entries(news)) edits[id] = { ...edits[id], ...edit }
  const shown = Promise.resolve().then(() => answerWith({ edits }))
  return { written: shown, shown }
}

beforeEach(() => {
  applyPlan.mockReset().mockResolvedValue({ drafts: 0 })
  savePlanEdits.mockReset().mockImplementation(takeEdits)
  workspace.canEdit = true
  window.scrollTo = () => undefined
  stored = { edits: {} }
  answerWith({ weekStart: '2026-12-28', status: 'proposed', items: IDS.map(itemOf) })
})
afterEach(() => {
  cleanup()
  localStorage.clear()
})

function open() {
  const path = '/w/w1/plans/p1'
  window.history.replaceState(null, '', path)
  const routes = [
    { path: '/w/:wsId/plans/:planId', element: <PlanScreen /> },
    { path: '*', element: null },
  ]
  const router = createMemoryRouter(routes, { initialEntries: [path] })
  render(
    <LocaleProvider>
      <RouterProvider router={router} />
      <ConfirmHost />
    </LocaleProvider>,
  )
  return router
}

const hear = (fields: object) => act(async () => answerWith(fields))
const post = (index: number) => within(screen.getAllByRole('article')[index] as HTMLElement)
const press = (name: string, index: number) => fireEvent.click(post(index).getByRole('button', { name }))
const textOf = (index: number) => post(index).getByLabelText<HTMLTextAreaElement>('Text')

async function confirm(name: string) {
  fireEvent.click(screen.getByRole('button', { name }))
  fireEvent.click(within(await screen.findByRole('alertdialog')).getByRole('button', { name }))
}

const sent = () => applyPlan.mock.lastCall?.[0].decisions

test('all six posts are decided on, with what was changed, and the calendar opens at their week', async () => {
  const router = open()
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
  expect(IDS.map((id) => sent()[id].decision)).toEqual([
    ...Array(3).fill('approved'),
    ...Array(3).fill('skipped'),
  ])
  expect(sent().a).toEqual({
    decision: 'approved',
    text: 'Mine',
    time: '14:30',
    date: '2026-12-28',
    channelIds: ['ig'],
    mediaIds: ['m1'],
  })
  expect(sent().b.mediaIds).toEqual([])
  await waitFor(() => expect(hasUnsaved('saga')).toBe(false))
})

test('the calendar opens where the posts are, and a notice tells of one before the week', async () => {
  const sunday = { ...itemOf('a'), weekday: 'sunday', date: '2026-12-27' }
  const told = async (approved: string[]) => {
    cleanup()
    const items = [sunday, itemOf('b')].map((item) => ({
      ...item,
      decision: approved.includes(item.id) ? 'approved' : 'skipped',
    }))
    answerWith({ items })
    const router = open()
    await confirm(`Apply ${approved.length} approved`)
    await waitFor(() => expect(router.state.location.pathname).toBe('/w/w1/calendar'))
    return new Date(router.state.location.state.at).toISOString().slice(0, 10)
  }
  expect(await told(['a'])).toBe('2026-12-27')
  render(<NoticeHost />, { wrapper: LocaleProvider })
  expect(screen.queryByRole('status')).toBeNull()
  expect(await told(['a', 'b'])).toBe('2026-12-28')
  render(<NoticeHost />, { wrapper: LocaleProvider })
  expect(screen.getByRole('status').textContent).toMatch(/before this week: Sunday 2026-12-27/)
})

test('what is changed goes into the plan by itself, and no further than it was changed', async () => {
  open()
  fireEvent.change(textOf(0), { target: { value: 'Min' } })
  await hear({ edits: { a: { decision: 'skipped' }, b: { text: 'Theirs' } } })
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  expect([textOf(0).value, textOf(1).value]).toEqual(['Mine', 'Theirs'])
  fireEvent.blur(textOf(0))
  await waitFor(() => expect(hasUnsaved('saga')).toBe(false))
  press('Approve', 2)
  cleanup()
  await waitFor(() =>
    expect(savePlanEdits.mock.calls.map(([, , edits]) => edits)).toEqual([
      { a: { text: 'Mine' } },
      { c: { decision: 'approved' } },
    ]),
  )
  open()
  expect(textOf(0).value).toBe('Mine')
  expect(post(0).getByRole('button', { name: 'Skip' }).getAttribute('aria-pressed')).toBe('true')
})

test('words that the plan does not take stay on the device, also over a reload', async () => {
  savePlanEdits.mockImplementation(() => ({
    written: Promise.reject(new Error('Not now.')),
    shown: Promise.resolve(),
  }))
  open()
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  fireEvent.blur(textOf(0))
  expect(await screen.findByText('Not now.')).toBeTruthy()
  expect(savePlanEdits).toHaveBeenCalledTimes(1)
  cleanup()
  open()
  expect(textOf(0).value).toBe('Mine')
})

test('what nobody has decided on is named before the rest is applied, and can be decided later', async () => {
  const router = open()
  press('Approve', 0)
  press('Skip', 1)
  fireEvent.click(screen.getByRole('button', { name: 'Apply 1 approved' }))
  const question = within(await screen.findByRole('alertdialog'))
  expect(question.getByText(/^Create 1 .* 4 not decided yet\. They stay in the plan/)).toBeTruthy()
  // A colleague is at work on it too.
  await hear({ edits: { ...stored.edits, c: { decision: 'skipped' } } })
  fireEvent.click(question.getByRole('button', { name: 'Apply 1 approved' }))
  await waitFor(() => expect(applyPlan).toHaveBeenCalled())
  expect(IDS.map((id) => sent()[id].decision)).toEqual([
    'approved',
    'skipped',
    'skipped',
    ...Array(3).fill('pending'),
  ])

  await hear({ results: [{ itemId: 'a', postId: 'p7', status: 'scheduled' }] })
  expect(router.state.location.pathname).toBe('/w/w1/plans/p1')
  expect(textOf(0).disabled).toBe(true)
  expect(post(0).queryByRole('button', { name: 'Skip' })).toBeNull()
  expect(post(0).getByText('Scheduled')).toBeTruthy()
  expect(textOf(3).disabled).toBe(false)

  await confirm('Discard the rest')
  await waitFor(() => expect(applyPlan).toHaveBeenCalledTimes(2))
  expect(IDS.map((id) => sent()[id].decision)).toEqual(['approved', ...Array(5).fill('skipped')])
})

test('a failure keeps what was changed; throwing away skips every post', async () => {
  applyPlan.mockRejectedValueOnce(new Error('Try again.'))
  open()
  press('Approve', 0)
  fireEvent.change(textOf(0), { target: { value: 'Mine' } })
  await confirm('Apply 1 approved')
  expect(await screen.findByText('Try again.')).toBeTruthy()
  await confirm('Discard plan')
  await waitFor(() => expect(sent().a).toMatchObject({ decision: 'skipped', text: 'Mine' }))
})

test('a plan that a colleague closes shows what was made of it, and gives back unused words', async () => {
  open()
  press('Approve', 0)
  fireEvent.change(textOf(1), { target: { value: 'My own words' } })
  await hear({ status: 'applied', results: [{ itemId: 'a', status: 'draft', problems: ['No picture.'] }] })
  expect(textOf(1).value).toBe('Post b')
  expect(post(0).getByText('Draft').className).toContain('warn')
  expect(post(0).getByText('No picture.')).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Approve' })).toBeNull()
  expect(await screen.findByText('My own words')).toBeTruthy()
  expect(hasUnsaved('saga')).toBe(false)
})

test('what would become a draft says why before it is applied, in the language of the screen', () => {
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
  answerWith({
    items: items.map((item, index) => ({
      ...itemOf(`${index}`),
      date: '2999-01-01',
      channelIds: ['fb'],
      ...item,
    })),
  })
  open()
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
    ['Instagram hoppas över: där behövs en bild.'],
  ])
})

test('drafts keep their person at the plan, which leads to each of them', async () => {
  applyPlan.mockResolvedValue({ drafts: 1 })
  const router = open()
  press('Approve', 0)
  await confirm('Apply 1 approved')
  const results = [{ itemId: 'a', postId: 'p7', status: 'draft', problems: ['No picture.'] }]
  await hear({ status: 'applied', results })
  expect(router.state.location.pathname).toBe('/w/w1/plans/p1')
  expect(screen.queryByText(/are in your calendar/)).toBeNull()
  expect(screen.getByText(/became drafts/)).toBeTruthy()
  expect(post(0).getByRole('link', { name: 'Open' }).getAttribute('href')).toBe('/w/w1/compose/p7')
})

test('an answer that got lost is no failure once the plan is closed', async () => {
  applyPlan.mockRejectedValueOnce(new Error('Try again.'))
  open()
  press('Approve', 0)
  await confirm('Apply 1 approved')
  await screen.findByText('Try again.')
  await hear({ status: 'applied', results: [{ itemId: 'a', status: 'scheduled' }] })
  expect(screen.getByText(/are in your calendar/)).toBeTruthy()
  expect(screen.queryByText('Try again.')).toBeNull()
})

test.each([
  ['saga', true],
  ['ove', false],
])('a plan that %s threw away says so to them alone', (decidedBy, isTold) => {
  answerWith({ status: 'rejected', decidedBy })
  open()
  expect(screen.queryByText(/^You threw this plan away/) !== null).toBe(isTold)
})

test('whoever may not edit only looks', () => {
  workspace.canEdit = false
  open()
  expect(textOf(0).matches(':disabled')).toBe(true)
  expect(screen.queryAllByRole('button')).toEqual([])
})

test.each([
  ['nothing yet', { item: undefined }, 'Loading'],
  ['no server', { item: null, timedOut: true }, 'We cannot reach the server right now'],
  ['no such plan', { item: null, timedOut: false }, 'Plan not found.'],
  ['a refusal', { item: null, error: new Error('Not for you.') }, 'Not for you.'],
])('%s is said', (_, given, text) => {
  Object.assign(answer, given)
  open()
  expect(document.body.textContent).toContain(text)
})
