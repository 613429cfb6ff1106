/*
 * Lets a chosen stretch of time pass for one conversation while the rest of the workspace stays
 * where it is. `durationMs` turns the choice into milliseconds, and `simulateTimeFor` first runs
 * the waiting steps and then moves the stored dates back by the same amount. That order matters:
 * the steps write times from the advanced clock, and backdating afterwards brings those back as
 * well. The backdated records go out in one commit.
 */
import { TZDate } from '@date-fns/tz'
import { HOUR_MS } from '../../shared/durations.ts'
import { collectionPath, recordPath } from '../../shared/recordPath.ts'
import { isRecord } from '../../shared/stored.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { runsPath } from '../backend/flows/flowRun.ts'
import { runDueSteps } from '../backend/flows/runDueSteps.ts'
import { mergeRecord, type RecordData, setRecord, workspaceOf } from '../documents/records.ts'
import type { RecordServices, Services } from '../services.ts'

export const DURATIONS = {
  hour: '1 hour',
  night: 'Until 9 am',
  day: '24 hours',
}

export type Duration = keyof typeof DURATIONS

/**
 * Simulates that time has passed for one contact only. First, the auto-replies that wait in their chat run with the
 * clock moved forward. Then the clock is set back, and the contact's records are backdated instead.
 */
export function simulateTimeFor(services: Services, conversationPath: string, milliseconds: number): void {
  services.clock.restoreAfter(() => runDueSteps(services, conversationPath, milliseconds))
  backdateRecords(services, conversationPath, milliseconds)
}

export function durationMs({ records, clock }: RecordServices, workspace: string, time: Duration): number {
  // An hour and a day have fixed lengths. A day is 24 hours even when the clocks change in
  // between.
  if (time !== 'night') return time === 'hour' ? HOUR_MS : 24 * HOUR_MS
  const { timezone = 'UTC' } = records.readOrEmpty('workspaces', workspace)
  const morning = new TZDate(clock.now(), timezone)
  // From 9:00 on, the next 9 am is tomorrow's, so the result is above zero. At 22:30 it is usually
  // 10.5 hours, and at 7:15 it is 1 hour 45 minutes.
  if (morning.getHours() >= 9) morning.setDate(morning.getDate() + 1)
  return morning.setHours(9, 0, 0, 0) - clock.now()
}

function backdateRecords({ records, clock }: Services, conversationPath: string, milliseconds: number): void {
  const workspace = workspaceOf(conversationPath)
  // Goes down into nested records and shifts each `Date` it meets there. Values that are neither
  // dates nor records come back unchanged.
  const backdate = (value: unknown): unknown => {
    if (value instanceof Date) return new Date(value.getTime() - milliseconds)
    if (!isRecord(value)) return value
    return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, backdate(entry)]))
  }
  const buildBackdatedWrite = (path: string, record: RecordData) =>
    setRecord(path, backdate(record) as RecordData)

  const conversation = records.get(conversationPath)
  // Comments lie in collections of the whole workspace, so they are matched by the last part of
  // the path. The slash keeps the id `12` from matching a conversation `412`.
  const commentWrites = (['comments', 'commentFailures'] as const).flatMap((name) =>
    records
      .list(collectionPath(workspace, name))
      .filter(({ conversationId }) => conversationPath.endsWith(`/${conversationId}`))
      .map(({ id, ...record }) => buildBackdatedWrite(recordPath(workspace, name, id), record)),
  )
  const chatWrites = [
    collectionPath(conversationPath, 'conversations/messages'),
    runsPath(conversationPath),
  ].flatMap((collection) =>
    records.list(collection).map(({ id, ...record }) => buildBackdatedWrite(`${collection}/${id}`, record)),
  )
  // The conversation itself may be missing, and then no record is created for it. Other contacts
  // share the flows, so just `lastRunAt` is merged there, and only where it lies ahead of the
  // restored clock.
  records.commit([
    ...(conversation ? [buildBackdatedWrite(conversationPath, conversation)] : []),
    ...chatWrites,
    ...commentWrites,
    ...records
      // The auto-replies have just run with the clock moved forward, so their `lastRunAt` may lie in the future.
      .list(collectionPath(workspace, 'flows'))
      .filter(({ lastRunAt }) => timestampMs(lastRunAt) > clock.now())
      .map(({ id, lastRunAt }) =>
        mergeRecord(recordPath(workspace, 'flows', id), { lastRunAt: backdate(lastRunAt) }),
      ),
  ])
}
