import { dayOf } from '../../../shared/channels/analytics.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { type Job, removalJob } from '../../background.ts'
import type { Caller } from '../../caller.ts'
import { addToRecord, newId, type Records, setRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'
import { consentWrites, hashOfMailbox, importDecision } from './addressConsent.ts'
import { importPathOf } from './contactImport/importRecord.ts'

/** How many consents members can report per day. More look like an imported list, so an operator reviews them. */
export const MOST_VOUCHED = 100

/**
 * The consents that members have reported on one day. One record counts per workspace, by the ids of the address
 * records. Another counts per member over all workspaces, by their paths.
 */
interface VouchedDay {
  day: string
  notes?: string[]
  /** The consents above the limit, stored as an import for the operator to review. */
  importId?: string
}

/** Stores the consent that a person has given to a member, and counts it against the daily limit. */
export function vouchWrites(services: RecordServices, notePath: string, member: Caller): Write[] {
  const { records, clock } = services
  const { uid: attestedBy } = member
  const workspace = workspaceOf(notePath)
  const path = pathIn(workspace, 'localMail', 'vouched')
  const now = clock.now()
  const day = dayOf(now)
  const { notes = [], importId: listId } = dayAt(records, path, day)
  const people = withOneMore(notes, idInPath(notePath))
  const memberPath = `localVouched/${hashOfMailbox(member.email)}`
  const membersPeople = withOneMore(dayAt(records, memberPath, day).notes, notePath)
  const memberWrite = setRecord(memberPath, { day, notes: membersPeople })
  if (!listId && people.length < MOST_VOUCHED && membersPeople.length < MOST_VOUCHED) {
    return [
      memberWrite,
      setRecord(path, { day, notes: people }),
      ...consentWrites(services, notePath, 'confirmed', { attestedBy }),
    ]
  }
  // Consents after the operator's decision need a review of their own.
  const isOpen = listId !== undefined && importDecision(records, workspace, listId) === 'waiting'
  const importId = isOpen ? listId : newId()
  const list = importPathOf(workspace, importId)
  return [
    memberWrite,
    isOpen
      ? addToRecord(list, [{ path: ['result', 'brought'], by: 1 }])
      : setRecord(list, {
          from: 'members',
          status: 'done',
          listName: day,
          endedAt: new Date(now),
          result: { brought: 1 },
          review: { decision: 'waiting' },
        }),
    setRecord(path, { day, notes: people, importId }),
    ...consentWrites(services, notePath, 'confirmed', { attestedBy, importId }),
  ]
}

function dayAt(records: Records, path: string, day: string): Partial<VouchedDay> {
  const stored = records.get<VouchedDay>(path)
  return stored?.day === day ? stored : {}
}

/** Adds a note once. The list stops growing at the limit. */
const withOneMore = (notes: readonly string[] = [], note: string): string[] =>
  [...new Set([...notes, note])].slice(0, MOST_VOUCHED)

/** Deletes each member's count when its day is over. */
export const vouchedJob = (services: RecordServices): Job =>
  removalJob(services, /^localVouched\/[^/]+$/, ({ day }) => Date.parse(String(day)) + DAY_MS)
