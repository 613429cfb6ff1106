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

/** Nobody hears so many people say yes at a counter on a day. From there on it is a list, which an operator looks at. */
export const MOST_VOUCHED = 100

/**
 * For whom the members of a workspace have said yes on a day, by the ids of their notes. The same is kept of each
 * member's mailbox, over all workspaces, by the paths: one person may hear from many businesses.
 */
interface VouchedDay {
  day: string
  notes?: string[]
  /** The list of whoever came later, which is kept like an import. */
  importId?: string
}

/** Notes the yes that a member has heard from somebody. */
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
  // Whoever comes after a decision waits for the next one.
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

/** Nobody counts twice, and nobody any more once there are enough. */
const withOneMore = (notes: readonly string[] = [], note: string): string[] =>
  [...new Set([...notes, note])].slice(0, MOST_VOUCHED)

/** Forgets the members' days when they are over. */
export const vouchedJob = (services: RecordServices): Job =>
  removalJob(services, /^localVouched\/[^/]+$/, ({ day }) => Date.parse(String(day)) + DAY_MS)
