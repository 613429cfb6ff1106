import { normalizeImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import type { DocumentChange, StoredDocument } from '../../../documents/document.ts'
import { patchRecord, pathPatternOf, workspaceOf } from '../../../documents/records.ts'
import type { CommitTrigger } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices } from '../../../services.ts'
import { controlsSending } from '../sending/sendingState.ts'
import { listJoinableSequences } from './buildEnrollmentWrites.ts'
import { sequencesPath } from './sequenceRecord.ts'

const IMPORT = pathPatternOf('imports')

/**
 * Automations send nothing while the workspace is suspended, for example, and nothing to imported contacts whose import
 * still waits for an operator's approval. After a change of the workspace or its sender, and after a decision on an
 * import, this makes them check at once whether they may send.
 */
export const wakeSequences =
  (services: RecordServices): CommitTrigger =>
  (changes) => {
    const sendingChanges = changes.filter(({ path, after }) => after && controlsSending(path))
    const importDecisions = changes.filter((change) => IMPORT.test(change.path) && hasNewDecision(change))
    const workspaces = new Set([...sendingChanges, ...importDecisions].map(({ path }) => workspaceOf(path)))
    return [...workspaces].flatMap((workspace) =>
      buildWakeWrites(services, workspace, importDecisions.length > 0 ? 'import_waiting' : undefined),
    )
  }

const hasNewDecision = ({ before, after }: DocumentChange): boolean =>
  readDecision(before) !== readDecision(after)

const readDecision = (document: StoredDocument | undefined) =>
  normalizeImport(document && decodeFields(document.fields), '').review.decision

export const buildWakeWrites = (
  { records, clock }: RecordServices,
  workspace: string,
  endedReason?: SequenceWaitReason,
): Write[] => {
  const now = new Date(clock.now())
  return listJoinableSequences(records, workspace).map(({ id }) =>
    patchRecord(`${sequencesPath(workspace)}/${id}`, [
      { path: ['nextAt'], value: now },
      ...(endedReason ? [{ path: ['freedAt', endedReason], value: now }] : []),
    ]),
  )
}
