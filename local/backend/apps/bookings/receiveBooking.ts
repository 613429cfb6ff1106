import type { BookingProvider, BookingStatus } from '../../../../shared/apps/bookings.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { monthKeyOf } from '../../../../shared/monthKey.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { timeOf } from '../../../../shared/stored.ts'
import { hashOf } from '../../../accounts/tokens.ts'
import { addToRecord, mergeRecord, patchRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { receivePurchase } from '../../flows/receivePurchase.ts'
import { importTags } from '../../inbox/contactImport/importTags.ts'
import { bookingIntegrationPath, sourceWrite } from './bookingSources.ts'
import { addToSource, type BuyerTraces, findBuyer } from './findBuyer.ts'

/** An event that a booking system reports: a booking is new, changed or cancelled. */
export interface BookingReport extends BuyerTraces {
  /** The booking's id in the booking system. */
  id: string
  name?: string
  className?: string
  startsAt?: Date
  /** Undefined keeps the stored status: a cancelled booking stays cancelled. */
  status?: BookingStatus
}

const TAG = 'Booked'

/** Stores or updates a booking and counts it in the statistics. The booking's record contains no personal data. */
export function receiveBooking(
  services: RecordServices,
  workspace: string,
  provider: BookingProvider,
  report: BookingReport,
): void {
  const { records, clock } = services
  const id = hashOf(`${provider} ${report.id}`).slice(0, 20)
  const path = pathIn(workspace, 'bookings', id)
  const before = records.read('bookings', path)
  const { className = before?.className, startsAt = before?.startsAt } = report
  const status = report.status ?? before?.status ?? 'booked'
  const isKnown =
    before &&
    status === before.status &&
    className === before.className &&
    startsAt?.getTime() === before.startsAt?.getTime()
  // A booking that is first reported as cancelled was never counted.
  if (isKnown || (!before && status === 'cancelled')) return

  const now = new Date(clock.now())
  const buyer = before ? undefined : findBuyer(services, workspace, report)
  const { flowId, campaignId, pageId } = before ?? buyer ?? {}
  const source = { flowId, campaignId, pageId }
  const createdAt = timeOf(records.field(path, 'createdAt')) ?? now
  const by = countOf(status) - countOf(before?.status ?? 'cancelled')
  records.commit([
    mergeRecord(path, { className, startsAt, ...source, status, createdAt, updatedAt: now }),
    ...(before ? [] : [sourceWrite(workspace, provider, { lastEventAt: now })]),
    addToRecord(bookingIntegrationPath(workspace), [{ path: ['counts', monthKeyOf(createdAt)], by }]),
    ...addToSource(services, workspace, source, [{ path: ['bookings'], by }]),
    ...(buyer?.contact ? greetingWrites(services, workspace, buyer.contact, report.name, now) : []),
  ])
  if (buyer?.contact) receivePurchase(services, workspace, buyer.contact.id, 'booking')
}

const countOf = (status: BookingStatus) => (status === 'cancelled' ? 0 : 1)

/** Tags the contact as `Booked`, and adds their name if it is unknown. */
function greetingWrites(
  { records }: RecordServices,
  workspace: string,
  { id, tags, participant }: Conversation,
  name: string | undefined,
  now: Date,
): Write[] {
  const writes: Write[] = []
  const booked = importTags(records, workspace, '', now)([TAG], writes)
  const changes = [
    { path: ['tags'], value: [...new Set([...tags, ...booked])] as unknown },
    ...(participant.name || !name ? [] : [{ path: ['participant', 'name'], value: name as unknown }]),
  ]
  return [...writes, patchRecord(pathIn(workspace, 'conversations', id), changes)]
}
