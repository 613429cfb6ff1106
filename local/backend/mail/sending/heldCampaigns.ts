import { collectionIn } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { fieldsWrite, workspaceOf } from '../../../documents/records.ts'
import type { Follower } from '../../../documents/store.ts'
import type { Services } from '../../../services.ts'
import { isSendingGate } from './sendingStanding.ts'

/** An index key that finds campaigns that wait for a change of the settings, not for a time. */
const byHeld: KeyOf = ({ send }) => {
  const waiting = send?.mapValue?.fields?.waiting?.mapValue?.fields
  return waiting && !waiting.until ? 'held' : undefined
}

/** Runs held campaigns again when their workspace or its sender changes. */
export const heldCampaigns =
  ({ documents }: Pick<Services, 'documents'>): Follower =>
  (changes) =>
    changes
      .filter(({ path, after }) => after && isSendingGate(path))
      .flatMap(({ path }) => documents.find(collectionIn(workspaceOf(path), 'campaigns'), byHeld, 'held'))
      .map(({ path }) => fieldsWrite(path, { send: undefined }))
