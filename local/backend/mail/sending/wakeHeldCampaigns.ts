import { collectionPath } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { patchFields, workspaceOf } from '../../../documents/records.ts'
import type { CommitTrigger } from '../../../documents/store.ts'
import type { Services } from '../../../services.ts'
import { controlsSending } from './sendingState.ts'

/**
 * Indexes the held campaigns, which wait for something without a known time (`until`), such as the review of their
 * sender.
 */
const byHeld: KeyOf = ({ send }) => {
  const waiting = send?.mapValue?.fields?.waiting?.mapValue?.fields
  return waiting && !waiting.until ? 'held' : undefined
}

/** Runs held campaigns again when their workspace or its sender changes. */
export const wakeHeldCampaigns =
  ({ documents }: Pick<Services, 'documents'>): CommitTrigger =>
  (changes) =>
    changes
      .filter(({ path, after }) => after && controlsSending(path))
      .flatMap(({ path }) => documents.find(collectionPath(workspaceOf(path), 'campaigns'), byHeld, 'held'))
      // Without `send.waiting`, the campaign is due at once.
      .map(({ path }) => patchFields(path, { send: undefined }))
