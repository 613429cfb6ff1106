import { createContactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { toRecord } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { AddressBook, type Audience } from './addressBook.ts'

export const findRecipients = (services: Services, workspace: string, group: unknown): Audience =>
  new AddressBook(services, workspace).listRecipients(buildGroupFilter(services, workspace, group))

/** Undefined if the campaign has no group of recipients, and so goes to all contacts who may get it. */
function buildGroupFilter({ records, clock }: Services, workspace: string, group: unknown) {
  if (!group) return undefined
  const { filters } = toRecord(group)
  // An unreadable filter matches nobody. Otherwise the e-mail would go to everybody.
  if (!isContactFilter(filters)) return () => false
  return createContactMatcher(filters, { now: clock.now(), timeZone: timeZoneOf(records, workspace) })
}
