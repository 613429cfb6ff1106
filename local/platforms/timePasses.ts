/*
 * Simulates waiting in a single conversation. `lengthOf` turns a choice from `TIMES` into
 * milliseconds, and `letTimePass` takes that length, runs the flows as if it had gone by, and then
 * shifts the dates of the conversation back by the same amount.
 */
import { TZDate } from '@date-fns/tz'
import { HOUR_MS } from '../../shared/durations.ts'
import { collectionIn, pathIn } from '../../shared/recordPath.ts'
import { isRecord } from '../../shared/stored.ts'
import { timestampMs } from '../../shared/timestampMs.ts'
import { runsOf } from '../backend/flows/flowRun.ts'
import { passTime } from '../backend/flows/passTime.ts'
import { mergeRecord, type RecordData, setRecord, workspaceOf } from '../documents/records.ts'
import type { RecordServices, Services } from '../services.ts'

export const TIMES = {
  hour: '1 hour',
  night: 'Until 9 am',
  day: '24 hours',
}

export type Time = keyof typeof TIMES

/**
 * Lets time pass for one person only. First their auto-replies run as they would in that time. Then the person's
 * records are made older by it, so that the clock can go back and everybody else stays in the present.
 */
export function letTimePass(services: Services, conversationPath: string, milliseconds: number): void {
  // This must come first. What the flows write during the simulated time is dated ahead of the
  // present, and the shift below brings those records back too.
  services.clock.returnAfter(() => passTime(services, conversationPath, milliseconds))
  makeOlder(services, conversationPath, milliseconds)
}

/** In milliseconds. */
export function lengthOf({ records, clock }: RecordServices, workspace: string, time: Time): number {
  if (time !== 'night') return time === 'hour' ? HOUR_MS : 24 * HOUR_MS
  const { timezone = 'UTC' } = records.readOrEmpty('workspaces', workspace)
  const morning = new TZDate(clock.now(), timezone)
  // At 22:30 the morning is tomorrow's, 10.5 hours away; at 07:00 it is today's, 2 hours away. At
  // 09:00 sharp it is tomorrow's, so the length is never zero.
  if (morning.getHours() >= 9) morning.setDate(morning.getDate() + 1)
  return morning.setHours(9, 0, 0, 0) - clock.now()
}

function makeOlder({ records, clock }: Services, conversationPath: string, milliseconds: number): void {
  const workspace = workspaceOf(conversationPath)
  const older = (value: unknown): unknown => {
    // Dates are tested first: a Date has no entries of its own, so rebuilding it entry by entry
    // would leave an empty object.
    if (value instanceof Date) return new Date(value.getTime() - milliseconds)
    if (!isRecord(value)) return value
    return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, older(entry)]))
  }
  const olderWrite = (path: string, record: RecordData) => setRecord(path, older(record) as RecordData)

  const conversation = records.get(conversationPath)
  // These records lie in the workspace, not under the conversation, and are matched by the last
  // part of its path. The slash keeps `a1` from matching a path that ends in `ba1`.
  const theirs = (['comments', 'commentFailures'] as const).flatMap((name) =>
    records
      .list(collectionIn(workspace, name))
      .filter(({ conversationId }) => conversationPath.endsWith(`/${conversationId}`))
      .map(({ id, ...record }) => olderWrite(pathIn(workspace, name, id), record)),
  )
  const own = [collectionIn(conversationPath, 'conversations/messages'), runsOf(conversationPath)].flatMap(
    (collection) =>
      records.list(collection).map(({ id, ...record }) => olderWrite(`${collection}/${id}`, record)),
  )
  // Flows are shared by the whole workspace, so only a `lastRunAt` later than the present is
  // shifted, and nothing else in the flow is touched. After 24 hours, a run at 3 hours from now
  // becomes one 21 hours ago.
  records.commit([
    ...(conversation ? [olderWrite(conversationPath, conversation)] : []),
    ...own,
    ...theirs,
    ...records
      .list(collectionIn(workspace, 'flows'))
      .filter(({ lastRunAt }) => timestampMs(lastRunAt) > clock.now())
      .map(({ id, lastRunAt }) =>
        mergeRecord(pathIn(workspace, 'flows', id), { lastRunAt: older(lastRunAt) }),
      ),
  ])
}
