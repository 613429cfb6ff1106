import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { fieldsWrite, workspaceOf } from '../../../documents/records.ts'
import type { Follower } from '../../../documents/store.ts'
import type { Services } from '../../../services.ts'

/** Those that wait for something other than a time. */
const byHeld: KeyOf = ({ send }) => {
  const waiting = send?.mapValue?.fields?.waiting?.mapValue?.fields
  return waiting && !waiting.until ? 'held' : undefined
}

/** Where a workspace or its sender was opened or closed. */
const GATES = /^workspaces\/[^/]+(?:\/mailSettings\/sender)?$/

/** Lets what is held look again whether it may go on. */
export const heldCampaigns =
  ({ documents }: Pick<Services, 'documents'>): Follower =>
  (changes) =>
    changes
      .filter(({ path, after }) => after && GATES.test(path))
      .flatMap(({ path }) => documents.find(`${workspaceOf(path)}/campaigns`, byHeld, 'held'))
      .map(({ path }) => fieldsWrite(path, { send: undefined }))
