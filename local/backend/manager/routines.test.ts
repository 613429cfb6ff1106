/*
 * Tests routines through the calls that members make and through the server's clock, which starts
 * the scheduled runs. All tests share one server, so the clock only moves forward, and records,
 * roles and the time zone carry over from one test to the next. That is why several tests compare
 * counts with an earlier value or put something back at the end. Scheduled runs finish in the
 * background, so their results are awaited with `vi.waitFor`.
 */
import { expect, test, vi } from 'vitest'
import type { ManagerThread } from '../../../shared/manager/agent.ts'
import { DEFAULT_SCHEDULE, type ManagerRoutine } from '../../../shared/manager/routines.ts'
import { addPerson, type Person } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

const { server, saga, ove } = openSalon({ owner: 'saga', editor: 'ove' }, { scope: 'file' })

const VALID_ROUTINE = {
  name: 'Morgonkoll',
  prompt: 'Vad är på gång?',
  schedule: DEFAULT_SCHEDULE,
  email: false,
  enabled: true,
}

const call = (name: string, data: object, caller = saga) => server.call(name, { wsId: 'w1', ...data }, caller)
const save = (data: object, caller?: Person) =>
  call('managerSaveRoutine', { ...VALID_ROUTINE, ...data }, caller)

/** Returns the id of the new routine. */
async function add(data: object, caller?: Person): Promise<string> {
  // Saving doesn't return an id, so the new routine is found by comparing the lists before and
  // after.
  const listIds = () => server.records.list('workspaces/w1/managerRoutines').map(({ id }) => id)
  const before = listIds()
  await save(data, caller)
  return listIds().find((id) => !before.includes(id)) ?? ''
}

const routine = (id: string) => server.records.get<ManagerRoutine>(`workspaces/w1/managerRoutines/${id}`)
const threads = () => server.records.list<ManagerThread>('workspaces/w1/managerThreads')
const mails = () => server.outbox.list().map(({ to, subject }) => `${to}: ${subject}`)
/**
 * Turns a point in time into the distance from the server's current time. The tests must therefore
 * name later and later times.
 */
const goTo = (time: string) => server.clock.advance(Date.parse(time) - server.clock.now())
const daily = (hour: number) => ({ ...DEFAULT_SCHEDULE, hour })

test('a routine keeps its local time when summer time begins, and mails its answer once', async () => {
  goTo('2027-03-27T12:00Z')
  const id = await add({ schedule: daily(7), email: true })
  // Summer time begins in the night between the two dates. 07:00 is then 05:00 UTC, while the day
  // before it was still 06:00 UTC.
  expect(routine(id)?.nextRunAt).toEqual(new Date('2027-03-28T05:00Z'))

  goTo('2027-03-28T05:00Z')
  await vi.waitFor(() => expect(routine(id)?.nextRunAt).toEqual(new Date('2027-03-29T05:00Z')))
  expect(threads()).toMatchObject([{ title: 'Morgonkoll', source: 'routine', createdBy: saga.uid }])
  expect(mails()).toEqual(['saga@salong.se: Morgonkoll'])
  const { searchParams } = new URL(server.outbox.list()[0]?.link?.url ?? '')
  expect(searchParams.get('next')).toBe(`/w/w1/manager?t=${threads()[0]?.id}`)

  // The server was off for a week.
  goTo('2027-04-05T08:00Z')
  // Several mornings have passed by now, but the next time is counted from the present, so there
  // is one more thread and one more mail instead of one for each day.
  await vi.waitFor(() => expect(routine(id)?.nextRunAt).toEqual(new Date('2027-04-06T05:00Z')))
  expect([threads().length, mails().length]).toEqual([2, 2])
})

test("a mail contains the agent's work, and a prompt that is not understood sends no mail", async () => {
  server.records.set('workspaces/w1/channels/fb', { platform: 'facebook', name: 'Saga' })
  const routineId = await add({ prompt: 'Skriv ett inlägg om att vi har nya stolar', email: true })
  await call('managerRunRoutine', { routineId })
  // The mail has the proposal's title and lines, and then the note that something waits for an
  // answer. The `s` flag lets `.` match across line breaks.
  expect(server.outbox.list()[0]?.text).toMatch(
    /Schemalägg till .*\nVi har nya stolar.*Facebook.*Något väntar/s,
  )

  const before = [threads().length, mails().length]
  await save({ routineId, prompt: 'God morgon, solen!', email: true })
  expect(await call('managerRunRoutine', { routineId })).toEqual(
    refusal('FAILED_PRECONDITION', /förstår inte/),
  )
  const saved = async (prompt: string) => {
    await save({ routineId, prompt, email: true })
    return routine(routineId)?.lastError
  }
  // Saving the same prompt again keeps its error, and a changed prompt clears it.
  expect(await saved('God morgon, solen!')).toMatch(/förstår inte/)
  expect(await saved('Vad är på gång?')).toBeNull()
  expect([threads().length, mails().length]).toEqual(before)
  // A later test counts the posts from zero.
  server.records.removeTree('workspaces/w1/posts')
})

test('each member chooses whether to get the mail, and former members get none', async () => {
  // This routine has no `emailTo`, only the older `email` switch. Its creator then counts as the
  // recipient, as the next save shows.
  server.records.set('workspaces/w1/managerRoutines/old', {
    ...VALID_ROUTINE,
    email: true,
    createdBy: saga.uid,
  })
  await save({ routineId: 'old', email: true }, ove)
  expect(routine('old')?.emailTo).toEqual([saga.uid, ove.uid])
  // Turning the mail off removes only the caller from the list, and disabling the routine clears
  // its next time.
  await save({ routineId: 'old', email: false, enabled: false })
  expect(routine('old')).toMatchObject({ emailTo: [ove.uid], nextRunAt: null, createdBy: saga.uid })

  // Eva has an account but no role in the workspace.
  const eva = addPerson(server, 'eva@salong.se')
  server.records.merge('workspaces/w1/managerRoutines/old', {
    emailTo: [eva.uid, ove.uid],
    createdBy: eva.uid,
  })
  const before = mails().length
  await call('managerRunRoutine', { routineId: 'old' })
  // The outbox lists the newest mail first, so this slice holds just the mails of this run.
  expect(mails().slice(0, mails().length - before)).toEqual(['ove@salong.se: Morgonkoll'])
  // Eva is no member, so Ove takes over the routine.
  await save({ routineId: 'old' }, ove)
  expect(routine('old')?.createdBy).toBe(ove.uid)
})

test('a routine stops when its creator may no longer edit, until another member runs or saves it', async () => {
  goTo('2027-04-10T12:00Z')
  const prompt = 'Write a draft about our new opening hours'
  const routineId = await add({ name: 'Utkast', prompt, email: true }, ove)
  server.records.merge(`workspaces/w1/members/${ove.uid}`, { role: 'viewer' })
  const done = () => [
    server.records.list('workspaces/w1/posts').length,
    mails().filter((mail) => mail === 'ove@salong.se: Utkast').length,
  ]
  // The run is refused, yet the routine gets its next time. It would otherwise stay due.
  goTo('2027-04-11T06:00Z')
  await vi.waitFor(() => expect(routine(routineId)?.nextRunAt).toEqual(new Date('2027-04-12T06:00Z')))
  expect(routine(routineId)?.lastError).toMatch(/Spara den en gång/)
  expect(done()).toEqual([0, 0])

  // Run by hand, the routine acts with the rights of `saga`, so the draft is made. Ove still gets
  // the mail, because a viewer is a member too, and also remains the creator.
  await call('managerRunRoutine', { routineId })
  expect(done()).toEqual([1, 1])
  expect(routine(routineId)).toMatchObject({ createdBy: ove.uid, lastError: null })

  server.records.merge(`workspaces/w1/managerRoutines/${routineId}`, { lastError: 'Spara den en gång' })
  await save({ routineId })
  expect(routine(routineId)).toMatchObject({ createdBy: saga.uid, lastError: null })
  // Gives Ove the role back for the tests that follow.
  server.records.merge(`workspaces/w1/members/${ove.uid}`, { role: 'editor' })
})

test('a routine written by another program without a next time gets one, and does not run at once', async () => {
  goTo('2027-04-20T12:00Z')
  server.records.set('workspaces/w1/managerRoutines/other', {
    prompt: 'Vad är på gång?',
    createdBy: saga.uid,
  })
  await vi.waitFor(() => expect(routine('other')?.nextRunAt).toEqual(new Date('2027-04-21T06:00Z')))
  // Without a next time the routine counts as due at once, but the job then only stores a time and
  // leaves the prompt alone.
  expect(routine('other')?.lastRunAt).toBeUndefined()
})

test('a routine follows the time zone of its workspace', async () => {
  goTo('2027-05-01T12:00Z')
  const id = await add({ schedule: daily(9) })
  expect(routine(id)?.nextRunAt).toEqual(new Date('2027-05-02T07:00Z'))
  server.records.merge('workspaces/w1', { timezone: 'Europe/Helsinki' })
  // 09:00 is 07:00 UTC in Stockholm and 06:00 UTC in Helsinki, both in summer time.
  await vi.waitFor(() => expect(routine(id)?.nextRunAt).toEqual(new Date('2027-05-02T06:00Z')))
})

test('a suspended workspace runs no routines, and notes the reason', async () => {
  const routineId = await add({ schedule: daily(9) })
  const before = threads().length
  server.records.merge('workspaces/w1', { suspended: true })
  expect(await call('managerRunRoutine', { routineId })).toEqual(refusal('FAILED_PRECONDITION', /avstängd/))
  // The workspace is still on Helsinki time from the test before, so this is 09:00 there.
  goTo('2027-05-02T06:00Z')
  await vi.waitFor(() => expect(routine(routineId)?.nextRunAt).toEqual(new Date('2027-05-03T06:00Z')))
  expect(routine(routineId)?.lastError).toMatch(/avstängd/)
  // A run that was stopped beforehand doesn't count as a run: only the error and the next time
  // change.
  expect(routine(routineId)?.lastRunAt).toBeUndefined()
  expect(threads()).toHaveLength(before)
})

// A schedule must be complete, so even a daily one is refused when its other fields are missing.
test.each([
  [{ prompt: ' ' }, 'FAILED_PRECONDITION', /Write what/],
  [{ prompt: 'x'.repeat(1001) }, 'FAILED_PRECONDITION', /at most 1000/],
  [{ schedule: { ...DEFAULT_SCHEDULE, minute: 7 } }, 'INVALID_ARGUMENT', /when/],
  [{ schedule: { ...DEFAULT_SCHEDULE, day: 31 } }, 'INVALID_ARGUMENT', /when/],
  [{ schedule: { kind: 'daily' } }, 'INVALID_ARGUMENT', /when/],
  [{ schedule: null }, 'INVALID_ARGUMENT', /when/],
  [{ routineId: 'gone' }, 'FAILED_PRECONDITION', /deleted/],
])('a routine with %j is refused', async (data, status, message) => {
  expect(await save(data)).toEqual(refusal(status, message))
})
