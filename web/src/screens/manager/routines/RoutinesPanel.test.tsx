/*
 * Tests the routines panel together with its editor and rows, and the sentences that describe a
 * schedule. The live list and the server calls are replaced: tests put routines into `live.items`
 * and read the requests from the `operation` spy. The data functions in between are the real ones,
 * so the expected arguments also cover how fields are turned into a request. Each test starts with
 * one weekly routine, `r1`.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { normalizeRoutine, normalizeSchedule } from '../../../../../shared/manager/routines.ts'
import '../../../i18n/managerTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { type MessageKey, translate } from '../../../i18n/messages.ts'
import { RoutinesPanel } from './RoutinesPanel.tsx'
import { routineWhenText } from './routineWhenText.ts'

/**
 * `vi.mock` calls are moved above the imports, so what their factories use must be created with
 * `vi.hoisted`. The list hook returns this same `live` object each time; a new `items` array is
 * seen at the next render.
 */
const { live, operation } = vi.hoisted(() => ({
  live: { items: [] as unknown[], loading: false, error: null },
  operation: vi.fn(),
}))
vi.mock('../../../services/useLiveList.ts', () => ({ useLiveList: () => live }))
vi.mock('../../../services/database.ts')
// Sends each server operation to one spy, with the operation's name as the first argument.
vi.mock('../../../services/serverOperation.ts', () => ({
  serverOperation: (name: string) => (argument: object) => operation(name, argument),
}))
vi.mock('../../../context/AuthContext.tsx')
vi.mock('../../../context/WorkspaceContext.tsx', () => ({
  useWorkspace: () => ({ current: { id: 'w1' }, canEdit: true }),
}))

const stored = { name: 'Plan', prompt: 'Plan the week', schedule: { kind: 'weekly' }, emailTo: ['ove'] }
/**
 * What a schedule gets for the parts it leaves out: 08:00, weekday 1 and day 1. The stored routine
 * names only its kind, so the requests must contain these too.
 */
const otherTimes = { hour: 8, minute: 0, weekday: 1, day: 1 }

beforeEach(() => {
  localStorage.clear()
  // The reset also drops answers queued with the `Once` methods, which could otherwise leak into
  // the next test.
  operation.mockReset().mockResolvedValue({})
  live.items = [normalizeRoutine(stored, 'r1')]
})
afterEach(cleanup)

const panel = () => (
  <MemoryRouter>
    <LocaleProvider>
      <RoutinesPanel />
    </LocaleProvider>
  </MemoryRouter>
)
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
const write = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } })

// The first save is refused and the second accepted without typing again, which proves that the
// text survived the failure.
test('a new routine stays in the editor until it is saved, and cancelling drops it', async () => {
  render(panel())
  press('Add a routine')
  expect(document.activeElement).toBe(screen.getByLabelText('Name it'))
  write('What should I do each time?', 'Look at the inbox')
  operation.mockRejectedValueOnce(new Error('Away.'))
  press('Save the routine')
  await screen.findByText('Away.')
  press('Save the routine')
  // This button is shown only while the editor is closed, so finding it means that the save has
  // finished.
  await screen.findByRole('button', { name: 'Add a routine' })
  expect(operation).toHaveBeenLastCalledWith('managerSaveRoutine', {
    wsId: 'w1',
    name: '',
    prompt: 'Look at the inbox',
    schedule: { kind: 'daily', ...otherTimes },
    email: false,
    enabled: true,
  })
  press('Add a routine')
  write('What should I do each time?', 'Never mind')
  press('Cancel')
  press('Add a routine')
  expect(screen.getByLabelText<HTMLTextAreaElement>('What should I do each time?').value).toBe('')
})

test("an edit keeps what a colleague has changed in the routine's other fields", async () => {
  const { rerender } = render(panel())
  press('Edit: Plan')
  write('Name it', 'Monday plan')
  // Plays the colleague's change arriving while the editor is open. The name was typed here and
  // must win; the prompt was not touched and must follow the new value.
  live.items = [normalizeRoutine({ ...stored, prompt: 'Plan two weeks' }, 'r1')]
  rerender(panel())
  press('Save the routine')
  await waitFor(() =>
    expect(operation).toHaveBeenCalledWith(
      'managerSaveRoutine',
      expect.objectContaining({ routineId: 'r1', name: 'Monday plan', prompt: 'Plan two weeks' }),
    ),
  )
})

test('turning a routine off keeps its other fields, and running it shows a link to the answer, if there is one', async () => {
  render(panel())
  press('Turn it off')
  await waitFor(() => expect(operation).toHaveBeenCalledOnce())
  const { name, prompt } = stored
  const schedule = { kind: 'weekly', ...otherTimes }
  expect(operation).toHaveBeenCalledWith('managerSaveRoutine', {
    ...{ wsId: 'w1', routineId: 'r1', name, prompt, schedule },
    email: false,
    enabled: false,
  })
  // An answer of undefined must still count as a run: the message appears, with neither a link nor
  // an error.
  operation.mockResolvedValueOnce(undefined)
  press('Run it now')
  await screen.findByText('Done. The answer is in a new chat.')
  expect(screen.queryByRole('alert')).toBeNull()
  // Waits until the first run is over, so that the next press doesn't meet a busy button.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Run it now' }).ariaBusy).toBeNull())
  operation.mockResolvedValueOnce({ threadId: 't1' })
  press('Run it now')
  const link = await screen.findByRole('link', { name: 'Open' })
  expect(link.getAttribute('href')).toBe('/w/w1/manager?t=t1')
})

// The first row has no schedule and gets the defaults. The last has an unknown kind, which falls
// back to daily while its hour 0 is kept, so midnight must not be mistaken for a missing hour.
test.each([
  [undefined, 'Every day at 08:00', 'Varje dag kl. 08:00'],
  [{ kind: 'weekly', weekday: 0, hour: 17, minute: 15 }, 'Every Sun at 17:15', 'Söndagar kl. 17:15'],
  [{ kind: 'weekly', weekday: 4 }, 'Every Thu at 08:00', 'Torsdagar kl. 08:00'],
  [{ kind: 'monthly', day: 28 }, 'Day 28 of the month at 08:00', 'Den 28 varje månad kl. 08:00'],
  [{ kind: 'yearly', hour: 0 }, 'Every day at 00:00', 'Varje dag kl. 00:00'],
])('the schedule %j reads "%s"', (schedule, en, sv) => {
  const read = (locale: 'en' | 'sv') =>
    routineWhenText(
      (key: MessageKey, variables) => translate(locale, key, variables),
      normalizeSchedule(schedule),
    )
  expect([read('en'), read('sv')]).toEqual([en, sv])
})
