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
const routine = (id: string) => server.records.get<ManagerRoutine>(`workspaces/w1/managerRoutines/${id}`)
const threads = () => server.records.list<ManagerThread>('workspaces/w1/managerThreads')
const mails = () => server.outbox.list().map(({ to, subject }) => `${to}: ${subject}`)
const goTo = (time: string) => server.clock.advance(Date.parse(time) - server.clock.now())
const daily = (hour: number) => ({ ...DEFAULT_SCHEDULE, hour })

test('a routine keeps its local time when summer time begins, and mails its answer once', async () => {
  goTo('2027-03-27T12:00Z')
  await save({ attemptId: 'r1', schedule: daily(7), email: true })
  // The first answer got lost, and the client retries.
  await save({ attemptId: 'r1', schedule: daily(7), email: true })
  expect(routine('r1')?.nextRunAt).toEqual(new Date('2027-03-28T05:00Z'))

  goTo('2027-03-28T05:00Z')
  await vi.waitFor(() => expect(routine('r1')?.nextRunAt).toEqual(new Date('2027-03-29T05:00Z')))
  expect(threads()).toMatchObject([{ title: 'Morgonkoll', source: 'routine', createdBy: saga.uid }])
  expect(mails()).toEqual(['saga@salong.se: Morgonkoll'])
  const { searchParams } = new URL(server.outbox.list()[0]?.link?.url ?? '')
  expect(searchParams.get('next')).toBe(`/w/w1/manager?t=${threads()[0]?.id}`)

  // The server was off for a week.
  goTo('2027-04-05T08:00Z')
  await vi.waitFor(() => expect(routine('r1')?.nextRunAt).toEqual(new Date('2027-04-06T05:00Z')))
  expect([threads().length, mails().length]).toEqual([2, 2])
})

test("clients can't use the id of a scheduled run", async () => {
  await save({ attemptId: 'r9', schedule: daily(9), enabled: true })
  const at = routine('r9')?.nextRunAt as Date
  const id = `run.r9.${at.getTime()}`
  const taken = refusal('INVALID_ARGUMENT', /not free/)
  expect(await call('managerChat', { text: VALID_ROUTINE.prompt, attemptId: id }, ove)).toEqual(taken)
  expect(await call('managerRunRoutine', { routineId: 'r9', attemptId: id }, ove)).toEqual(taken)
  const said = { text: VALID_ROUTINE.prompt, threadId: id, attemptId: 'x' }
  expect(await call('managerChat', said, ove)).toEqual(refusal('FAILED_PRECONDITION', /deleted/))

  goTo(at.toISOString())
  await vi.waitFor(() => expect(routine('r9')).toMatchObject({ lastThreadId: id }))
  expect(Number(routine('r9')?.nextRunAt)).toBeGreaterThan(at.getTime())
  await call('managerDeleteRoutine', { routineId: 'r9' })
})

test("a mail contains the agent's work, and a prompt that is not understood sends no mail", async () => {
  server.records.set('workspaces/w1/channels/fb', { platform: 'facebook', name: 'Saga' })
  await save({ attemptId: 'r5', prompt: 'Skriv ett inlägg om att vi har nya stolar', email: true })
  await call('managerRunRoutine', { routineId: 'r5' })
  expect(server.outbox.list()[0]?.text).toMatch(
    /Schemalägg till .*\nVi har nya stolar.*Facebook.*Något väntar/s,
  )

  const before = [threads().length, mails().length]
  await save({ routineId: 'r5', prompt: 'God morgon, solen!', email: true })
  expect(await call('managerRunRoutine', { routineId: 'r5' })).toEqual(
    refusal('FAILED_PRECONDITION', /förstår inte/),
  )
  const saved = async (prompt: string) => {
    await save({ routineId: 'r5', prompt, email: true })
    return routine('r5')?.lastError
  }
  expect(await saved('God morgon, solen!')).toMatch(/förstår inte/)
  expect(await saved('Vad är på gång?')).toBeNull()
  expect([threads().length, mails().length]).toEqual(before)
  server.records.removeTree('workspaces/w1/posts')
})

test('an interrupted run is completed, and no step is done twice', async () => {
  await save({ attemptId: 'r2', email: true })
  const path = 'workspaces/w1/managerRoutines/r2'
  const before = { chats: threads().length, mails: mails().length }
  const send = vi.spyOn(server.outbox, 'sendAll').mockImplementationOnce(() => {
    throw new Error('The computer stopped.')
  })
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const run = () => call('managerRunRoutine', { routineId: 'r2', attemptId: 'run1' })
  expect(await run()).toEqual(refusal('FAILED_PRECONDITION', /inget svar/))
  expect(server.records.get(path)?.lastError).toMatch(/inget svar/)
  log.mockRestore()
  send.mockRestore()

  const { nextRunAt } = routine('r2') ?? {}
  expect([await run(), await run()]).toEqual(Array(2).fill({ result: { threadId: 'run1' } }))
  expect([threads().length, mails().length]).toEqual([before.chats + 1, before.mails + 1])
  expect(routine('r2')).toMatchObject({ nextRunAt, lastError: null, lastRunAt: expect.any(Date) })
})

test('each member chooses whether to get the mail, and former members get none', async () => {
  server.records.set('workspaces/w1/managerRoutines/old', {
    ...VALID_ROUTINE,
    email: true,
    createdBy: saga.uid,
  })
  await save({ routineId: 'old', email: true }, ove)
  expect(routine('old')?.emailTo).toEqual([saga.uid, ove.uid])
  await save({ routineId: 'old', email: false, enabled: false })
  expect(routine('old')).toMatchObject({ emailTo: [ove.uid], nextRunAt: null, createdBy: saga.uid })

  const eva = addPerson(server, 'eva@salong.se')
  server.records.merge('workspaces/w1/managerRoutines/old', {
    emailTo: [eva.uid, ove.uid],
    createdBy: eva.uid,
  })
  const before = mails().length
  await call('managerRunRoutine', { routineId: 'old' })
  expect(mails().slice(0, mails().length - before)).toEqual(['ove@salong.se: Morgonkoll'])
  // Eva is no member, so Ove takes over the routine.
  await save({ routineId: 'old' }, ove)
  expect(routine('old')?.createdBy).toBe(ove.uid)
})

test('a routine stops when its creator may no longer edit, until another member runs or saves it', async () => {
  goTo('2027-04-10T12:00Z')
  const prompt = 'Write a draft about our new opening hours'
  await save({ attemptId: 'r4', name: 'Utkast', prompt, email: true }, ove)
  server.records.merge(`workspaces/w1/members/${ove.uid}`, { role: 'viewer' })
  const done = () => [
    server.records.list('workspaces/w1/posts').length,
    mails().filter((mail) => mail === 'ove@salong.se: Utkast').length,
  ]
  goTo('2027-04-11T06:00Z')
  await vi.waitFor(() => expect(routine('r4')?.nextRunAt).toEqual(new Date('2027-04-12T06:00Z')))
  expect(routine('r4')?.lastError).toMatch(/Spara den en gång/)
  expect(done()).toEqual([0, 0])

  await call('managerRunRoutine', { routineId: 'r4' })
  expect(done()).toEqual([1, 1])
  expect(routine('r4')).toMatchObject({ createdBy: ove.uid, lastError: null })

  server.records.merge('workspaces/w1/managerRoutines/r4', { lastError: 'Spara den en gång' })
  await save({ routineId: 'r4' })
  expect(routine('r4')).toMatchObject({ createdBy: saga.uid, lastError: null })
  server.records.merge(`workspaces/w1/members/${ove.uid}`, { role: 'editor' })
})

test('a routine written by another program without a next time gets one, and does not run at once', async () => {
  goTo('2027-04-20T12:00Z')
  server.records.set('workspaces/w1/managerRoutines/other', {
    prompt: 'Vad är på gång?',
    createdBy: saga.uid,
  })
  await vi.waitFor(() => expect(routine('other')?.nextRunAt).toEqual(new Date('2027-04-21T06:00Z')))
  expect(routine('other')?.lastRunAt).toBeUndefined()
})

test('a routine follows the time zone of its workspace', async () => {
  goTo('2027-05-01T12:00Z')
  await save({ attemptId: 'r3', schedule: daily(9) })
  expect(routine('r3')?.nextRunAt).toEqual(new Date('2027-05-02T07:00Z'))
  server.records.merge('workspaces/w1', { timezone: 'Europe/Helsinki' })
  await vi.waitFor(() => expect(routine('r3')?.nextRunAt).toEqual(new Date('2027-05-02T06:00Z')))
})

test('a suspended workspace runs no routines, and notes the reason', async () => {
  const before = threads().length
  server.records.merge('workspaces/w1', { suspended: true })
  expect(await call('managerRunRoutine', { routineId: 'r3' })).toEqual(
    refusal('FAILED_PRECONDITION', /pausad/),
  )
  goTo('2027-05-02T06:00Z')
  await vi.waitFor(() => expect(routine('r3')?.nextRunAt).toEqual(new Date('2027-05-03T06:00Z')))
  expect(routine('r3')?.lastError).toMatch(/pausad/)
  expect(routine('r3')?.lastRunAt).toBeUndefined()
  expect(threads()).toHaveLength(before)
})

test.each([
  [{ prompt: ' ' }, 'FAILED_PRECONDITION', /Write what/],
  [{ prompt: 'x'.repeat(1001) }, 'FAILED_PRECONDITION', /at most 1000/],
  [{ schedule: { ...DEFAULT_SCHEDULE, minute: 7 } }, 'INVALID_ARGUMENT', /when/],
  [{ schedule: { ...DEFAULT_SCHEDULE, day: 31 } }, 'INVALID_ARGUMENT', /when/],
  [{ schedule: { kind: 'daily' } }, 'INVALID_ARGUMENT', /when/],
  [{ schedule: null }, 'INVALID_ARGUMENT', /when/],
  [{ routineId: 'gone' }, 'FAILED_PRECONDITION', /deleted/],
  [{ attemptId: 'a/b' }, 'INVALID_ARGUMENT', /id/],
])('a routine with %j is refused', async (data, status, message) => {
  expect(await save(data)).toEqual(refusal(status, message))
})
