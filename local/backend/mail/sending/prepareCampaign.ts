import { HOUR_MS } from '../../../../shared/durations.ts'
import { collectionIn, pathIn } from '../../../../shared/recordPath.ts'
import { fieldsWrite, type IsWanted, setRecord, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { errorsIn, failed, pausedFor, type StoredCampaign } from './campaignRecord.ts'
import { linksOf } from './drawMail.ts'
import { firstReadersOf } from './firstReaders.ts'
import { letterOf } from './letter.ts'
import { mailDayWrites } from './mailDays.ts'
import { recipientsOf } from './recipients.ts'
import { reviewReasonOf } from './reviewReason.ts'
import { sendingStandingOf } from './sendingStanding.ts'
import { PORTION, portionWrite } from './sendPortion.ts'
import { letterPath } from './sentRecords.ts'

/**
 * Finds the recipients of a campaign and stores what is the same in all mails. Returns false if the campaign cannot
 * continue now.
 */
export async function prepare(
  services: Services,
  path: string,
  { content, isApproved }: StoredCampaign,
): Promise<boolean> {
  const { records, documents, clock } = services
  const workspace = workspaceOf(path)
  if (errorsIn(services, path, content) > 0) {
    records.commit([fieldsWrite(path, { ...pausedFor('checks'), pausedFrom: 'preparing', send: undefined })])
    return false
  }
  const before = documents.get(path)
  const { noteIds } = await recipientsOf(services, workspace, records.get(path)?.audience)
  // Check again, because more people may have consented, or other campaigns may begin now too.
  const needsReview = !isApproved && (await reviewReasonOf(services, workspace, noteIds, path))
  // A member has paused, cancelled or edited the campaign meanwhile, so start again.
  if (documents.get(path) !== before) return true
  if (noteIds.length === 0) {
    records.commit([fieldsWrite(path, failed(services))])
    return false
  }
  if (needsReview) {
    const pausedAt = new Date(clock.now())
    records.commit([fieldsWrite(path, { status: 'review', pausedAt, prep: { mailable: noteIds.length } })])
    return false
  }
  if (hasBegunEnough(services, workspace, isApproved)) {
    const until = new Date(clock.now() + HOUR_MS)
    records.commit([fieldsWrite(path, { send: { waiting: { reason: 'wave', until } } })])
    return false
  }
  const { countsOpens } = sendingStandingOf(records, workspace)
  const letter = letterOf(records, workspace)
  records.commit([
    ...portionsOf(inOrder(services, workspace, noteIds)).map((portion, index) =>
      portionWrite(pathIn(path, 'campaigns/waiting', String(index).padStart(6, '0')), portion),
    ),
    setRecord(letterPath(path), { ...letter }),
    ...mailDayWrites(services, { campaigns: 1 }),
    fieldsWrite(path, {
      status: 'sending',
      startedAt: new Date(clock.now()),
      send: undefined,
      prep: { mailable: noteIds.length },
      links: Object.fromEntries(
        linksOf(services, content, letter).map(([key, url]) => [key, { url, edits: [] }]),
      ),
      countsOpens,
    }),
  ])
  return true
}

/** Puts people of the first small group in front, because they need not wait until it is judged. */
function inOrder(services: Services, workspace: string, noteIds: string[]): string[] {
  const first = firstReadersOf(services, workspace)
  if (!first?.size) return noteIds
  return [...noteIds.filter((noteId) => first.has(noteId)), ...noteIds.filter((noteId) => !first.has(noteId))]
}

const portionsOf = (noteIds: string[]): string[][] =>
  Array.from({ length: Math.ceil(noteIds.length / PORTION) }, (_, index) =>
    noteIds.slice(index * PORTION, (index + 1) * PORTION),
  )

/** How many campaigns a workspace can send at the same time. Each one stores a list of its remaining recipients. */
const MOST_ON_THEIR_WAY = 20
/**
 * Campaigns per day, until a first small group has received one well. Otherwise many small campaigns could go to the
 * same few people.
 */
const MOST_FIRST_A_DAY = 10

function hasBegunEnough({ records, clock }: Services, workspace: string, isApproved: unknown): boolean {
  const numberOf = (isWanted: IsWanted) => records.ids(collectionIn(workspace, 'campaigns'), isWanted).length
  if (numberOf((_, { status }) => status?.stringValue === 'sending') >= MOST_ON_THEIR_WAY) return true
  if (isApproved || sendingStandingOf(records, workspace).hasSent) return false
  const yesterday = new Date(clock.now() - 24 * HOUR_MS).toISOString()
  return numberOf((_, { startedAt }) => (startedAt?.timestampValue ?? '') > yesterday) >= MOST_FIRST_A_DAY
}
