import { formatUtcDay } from '../../../shared/channels/analytics.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import type { Caller } from '../../caller.ts'
import { incrementRecord, newId, type Records, setRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import { expiryJob, type Job } from '../../Scheduler.ts'
import type { RecordServices } from '../../services.ts'
import { buildConsentWrites, hashMailbox, importDecision } from './addressConsent.ts'
import { importPathOf } from './contactImport/importRecord.ts'

/**
 * Members can report that a contact has agreed to e-mails. From this number of reports a day on, an operator reviews
 * each new report, but not the earlier ones. The reports are counted for each member and for each workspace.
 */
export const ATTESTED_REVIEW_THRESHOLD = 100

/**
 * The consents that were reported on one day. There is one such record for each workspace, and one for each member
 * across all workspaces.
 */
interface AttestedDay {
  day: string
  /** In a workspace's record, the ids of the `AddressConsent` records. In a member's record, their paths. */
  notes?: string[]
  /**
   * Reports that need a review are stored as an import, which an operator approves or rejects. Further reports join
   * this import until then.
   */
  importId?: string
}

export function buildReportedConsentWrites(
  services: RecordServices,
  consentPath: string,
  member: Caller,
): Write[] {
  const { records, clock } = services
  const { uid: attestedBy } = member
  const workspace = workspaceOf(consentPath)
  const path = recordPath(workspace, 'localMail', 'vouched')
  const now = clock.now()
  const day = formatUtcDay(now)
  const { notes = [], importId: lastImportId } = readDay(records, path, day)
  const addressIds = addOnce(notes, idInPath(consentPath))
  const memberPath = `localVouched/${hashMailbox(member.email)}`
  const memberAddressPaths = addOnce(readDay(records, memberPath, day).notes, consentPath)
  const memberWrite = setRecord(memberPath, { day, notes: memberAddressPaths })
  if (
    !lastImportId &&
    addressIds.length < ATTESTED_REVIEW_THRESHOLD &&
    memberAddressPaths.length < ATTESTED_REVIEW_THRESHOLD
  ) {
    return [
      memberWrite,
      setRecord(path, { day, notes: addressIds }),
      ...buildConsentWrites(services, consentPath, 'confirmed', { attestedBy }),
    ]
  }
  const isInReview =
    lastImportId !== undefined && importDecision(records, workspace, lastImportId) === 'waiting'
  const importId = isInReview ? lastImportId : newId()
  const importPath = importPathOf(workspace, importId)
  return [
    memberWrite,
    isInReview
      ? incrementRecord(importPath, [{ path: ['result', 'brought'], by: 1 }])
      : setRecord(importPath, {
          from: 'members',
          status: 'done',
          listName: day,
          endedAt: new Date(now),
          result: { brought: 1 },
          review: { decision: 'waiting' },
        }),
    setRecord(path, { day, notes: addressIds, importId }),
    ...buildConsentWrites(services, consentPath, 'confirmed', { attestedBy, importId }),
  ]
}

function readDay(records: Records, path: string, day: string): Partial<AttestedDay> {
  const stored = records.get<AttestedDay>(path)
  return stored?.day === day ? stored : {}
}

const addOnce = (entries: readonly string[] = [], entry: string): string[] =>
  [...new Set([...entries, entry])].slice(0, ATTESTED_REVIEW_THRESHOLD)

export const attestedDayExpiryJob = (services: RecordServices): Job =>
  expiryJob(services, /^localVouched\/[^/]+$/, ({ day }) => Date.parse(String(day)) + DAY_MS)
