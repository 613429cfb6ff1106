import { normalizeImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import { patchRecord, pathPatternOf, workspaceOf } from '../../../documents/records.ts'
import type { Follower } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { controlsSending } from '../sending/sendingState.ts'
import { listRunningSequences } from './enrollWrites.ts'
import { sequencesPath } from './sequenceRecord.ts'

const IMPORT = pathPatternOf('imports')

/**
 * Runs automations again after a change that may let them continue: of the workspace, of its sender, or an operator's
 * decision on an import.
 */
export const wakeSequences =
  (services: RecordServices): Follower =>
  (changes) => {
    const opened = changes.filter(({ path, after }) => after && controlsSending(path))
    const decided = changes.filter((change) => IMPORT.test(change.path) && hasNewDecision(change))
    const workspaces = new Set([...opened, ...decided].map(({ path }) => workspaceOf(path)))
    return [...workspaces].flatMap((workspace) =>
      wakeWrites(services, workspace, decided.length > 0 ? 'import_waiting' : undefined),
    )
  }

const hasNewDecision = ({ before, after }: DocumentChange): boolean =>
  decisionIn(before) !== decisionIn(after)

const decisionIn = (document: StoredDocument | undefined) =>
  normalizeImport(document && decodeFields(document.fields), '').review.decision

export const wakeWrites = (
  { records, clock }: RecordServices,
  workspace: string,
  lifted?: SequenceWaitReason,
): Write[] => {
  const now = new Date(clock.now())
  return listRunningSequences(records, workspace).map(({ id }) =>
    patchRecord(`${sequencesPath(workspace)}/${id}`, [
      { path: ['nextAt'], value: now },
      ...(lifted ? [{ path: ['freedAt', lifted], value: now }] : []),
    ]),
  )
}
