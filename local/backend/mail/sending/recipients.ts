import { contactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { recordOf } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { AddressBook, type Audience } from './addressBook.ts'

/** Finds the recipients of a campaign: everybody who can get e-mails, or only the chosen group. */
export const recipientsOf = (services: Services, workspace: string, group: unknown): Promise<Audience> =>
  new AddressBook(services, workspace).everybody(groupOf(services, workspace, group))

/**
 * Builds the filter for a campaign's group, as the group was when the campaign was scheduled. Undefined for everybody.
 */
export function groupOf({ records, clock }: Services, workspace: string, group: unknown) {
  if (!group) return undefined
  const { filters } = recordOf(group)
  // An unreadable filter matches nobody, and not everybody.
  if (!isContactFilter(filters)) return () => false
  return contactMatcher(filters, { now: clock.now(), timeZone: zoneIn(records, workspace) })
}
