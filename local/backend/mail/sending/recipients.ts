import { contactMatcher, isContactFilter } from '../../../../shared/inbox/contactFilter.ts'
import { recordOf } from '../../../../shared/stored.ts'
import type { Services } from '../../../services.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { AddressBook, type Audience } from './addressBook.ts'

/**
 * Decides who gets a campaign. Its recipients are all who may be written to, or those of them who belong to the group
 * that was chosen.
 */
export const recipientsOf = (services: Services, workspace: string, group: unknown): Promise<Audience> =>
  new AddressBook(services, workspace).everybody(groupOf(services, workspace, group))

/** Whether a contact belongs to the group that an e-mail goes to, as the group was when somebody chose it. */
export function groupOf({ records, clock }: Services, workspace: string, group: unknown) {
  if (!group) return undefined
  const { filters } = recordOf(group)
  // One that can't be read is nobody, and not everybody.
  if (!isContactFilter(filters)) return () => false
  return contactMatcher(filters, { now: clock.now(), timeZone: zoneIn(records, workspace) })
}
