import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'

/** What lets somebody join beside a change of their contact: they have confirmed. */
export type Confirmation = { type: 'form'; formId: string } | { type: 'dm' }

/** Lets the person with an address join the automations that wait for it. To commit with their yes. */
export function joinWrites(
  _services: Services,
  _workspace: string,
  _email: string,
  _confirmation: Confirmation,
): Write[] {
  return []
}
