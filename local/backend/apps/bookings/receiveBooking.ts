/*
 * Stores a reported booking and keeps the counts in step with it. Reports can be repeated or
 * arrive as changes, so each is compared with the stored booking, and only the difference is
 * counted. A new booking is also matched to a contact, who is tagged and may start an auto-reply.
 * Later reports reuse the source saved with the first.
 */
import type { BookingProvider, BookingStatus } from '../../../../shared/apps/bookings.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { formatMonthKey } from '../../../../shared/monthKey.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { hashText } from '../../../accounts/tokens.ts'
import { incrementRecord, mergeRecord, patchRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { receivePurchase } from '../../flows/receivePurchase.ts'
import { createTagFinder } from '../../inbox/contactImport/createTagFinder.ts'
import { bookingIntegrationPath, buildSourceUpdateWrite } from './bookingSources.ts'
import { type BuyerIdentity, buildSourceStatsWrites, findBuyer } from './findBuyer.ts'

/** An event that a booking system reports: a booking is new, changed or cancelled. */
export interface BookingReport extends BuyerIdentity {
  id: string
  name?: string
  className?: string
  startsAt?: Date
  /** If undefined, a known booking keeps its status, and a new one counts as booked. */
  status?: BookingStatus
}

const TAG = 'Booked'

/** The booking's record gets no personal data. The buyer's name is only stored with their contact. */
export function receiveBooking(
  services: RecordServices,
  workspace: string,
  provider: BookingProvider,
  report: BookingReport,
): void {
  const { records, clock } = services
  // Includes the provider, so that equal ids from two systems remain separate bookings. The hash
  // also gives a path of fixed length, whatever characters the id contains.
  const id = hashText(`${provider} ${report.id}`).slice(0, 20)
  const path = recordPath(workspace, 'bookings', id)
  const before = records.read('bookings', path)
  // A report may leave out fields, as a cancellation often does. The stored values then stay.
  const { className = before?.className, startsAt = before?.startsAt } = report
  const status = report.status ?? before?.status ?? 'booked'
  const isUnchanged =
    before &&
    status === before.status &&
    className === before.className &&
    startsAt?.getTime() === before.startsAt?.getTime()
  // Ignores a booking that is first reported as cancelled, because it was never counted.
  if (isUnchanged || (!before && status === 'cancelled')) return

  const now = new Date(clock.now())
  // Looked up only once. A later lookup could find another source, and a cancellation would then
  // be subtracted from the wrong stats.
  const buyer = before ? undefined : findBuyer(services, workspace, report)
  const { flowId, campaignId, pageId } = before ?? buyer ?? {}
  const source = { flowId, campaignId, pageId }
  const createdAt = parseDate(records.field(path, 'createdAt')) ?? now
  // A new booking gives 1 - 0 = 1, a cancellation 0 - 1 = -1, and a changed time 1 - 1 = 0.
  // Booking a cancelled one again gives 1.
  const by = countBooking(status) - countBooking(before?.status ?? 'cancelled')
  // A single commit, so the booking and its counts can't drift apart. The month comes from
  // `createdAt`, so a cancellation in May of a booking made in March lowers the count for March.
  records.commit([
    mergeRecord(path, { className, startsAt, ...source, status, createdAt, updatedAt: now }),
    ...(before ? [] : [buildSourceUpdateWrite(workspace, provider, { lastEventAt: now })]),
    incrementRecord(bookingIntegrationPath(workspace), [{ path: ['counts', formatMonthKey(createdAt)], by }]),
    ...buildSourceStatsWrites(services, workspace, source, [{ path: ['bookings'], by }]),
    ...(buyer?.contact ? buildContactWrites(services, workspace, buyer.contact, report.name, now) : []),
  ])
  // Runs after the commit, when the contact's tag and name are already stored.
  if (buyer?.contact) receivePurchase(services, workspace, buyer.contact.id, 'booking')
}

const countBooking = (status: BookingStatus) => (status === 'cancelled' ? 0 : 1)

function buildContactWrites(
  { records }: RecordServices,
  workspace: string,
  { id, tags, participant }: Conversation,
  name: string | undefined,
  now: Date,
): Write[] {
  const writes: Write[] = []
  // The finder gets `writes` so that it can add the creation of a missing tag, which is why they
  // are returned along with the contact's changes.
  const booked = createTagFinder(records, workspace, '', now)([TAG], writes)
  // The set prevents a second copy of the tag on a contact who has booked before. The reported
  // name is used only if the contact has none.
  const changes = [
    { path: ['tags'], value: [...new Set([...tags, ...booked])] as unknown },
    ...(participant.name || !name ? [] : [{ path: ['participant', 'name'], value: name as unknown }]),
  ]
  return [...writes, patchRecord(recordPath(workspace, 'conversations', id), changes)]
}
