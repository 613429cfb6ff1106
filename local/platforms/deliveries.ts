/*
 * Remembers for each conversation how the platform treats messages to its customer, and turns that
 * choice into a result for the sender. A conversation without a stored choice delivers normally.
 */
import { recordPath } from '../../shared/recordPath.ts'
import type { RecordServices } from '../services.ts'
import { StatusError } from '../status.ts'

/** The outcomes that testers can choose for messages to a simulated customer. */
export const DELIVERIES = {
  arrive: 'arrive',
  fail: 'are not delivered',
  late: 'are not delivered, since 24 hours have passed',
  refused: 'are refused at once',
}

export type Delivery = keyof typeof DELIVERIES

/**
 * Only outcomes that are reported as a failure with a code stand here. "arrive" has none, and
 * "refused" throws before the lookup.
 */
const FAILURE_CODES: Partial<Record<Delivery, number>> = { fail: 551, late: 131047 }

const pathOf = (conversationPath: string) => recordPath(conversationPath, 'localDelivery', 'answers')

export const deliveryOf = ({ records }: RecordServices, conversationPath: string): Delivery =>
  records.get<{ delivery: Delivery }>(pathOf(conversationPath))?.delivery ?? 'arrive'

export function setDelivery({ records }: RecordServices, conversationPath: string, delivery: Delivery): void {
  records.set(pathOf(conversationPath), { delivery })
}

/** Undefined if the message arrives. Throws if the platform refuses the message at once. */
export function findDeliveryFailure(
  services: RecordServices,
  conversationPath: string,
): { code: number } | undefined {
  const delivery = deliveryOf(services, conversationPath)
  // A refusal interrupts the caller, unlike "fail" and "late", which return a code: "fail" gives {
  // code: 551 }.
  if (delivery === 'refused') {
    throw new StatusError(
      'FAILED_PRECONDITION',
      'The platform did not take the message. Try again in a while.',
    )
  }
  const code = FAILURE_CODES[delivery]
  return code === undefined ? undefined : { code }
}
