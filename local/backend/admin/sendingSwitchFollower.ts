import { normalizeMailSender } from '../../../shared/mail/mailSender.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import type { StoredDocument } from '../../documents/document.ts'
import { mergeRecord, workspaceOf } from '../../documents/records.ts'
import type { CommitTrigger } from '../../documents/store.ts'
import { decodeFields } from '../../documents/values.ts'
import type { Services } from '../../services.ts'
import { controlsSending, senderPath } from '../mail/sending/sendingState.ts'
import { buildLogWrite } from './adminLog.ts'

/**
 * Switches a workspace's sending of e-mails (`brindlemailSending`) off while the workspace is suspended, may not write
 * e-mails (`brindlemail`), or has a sender that is not active. Otherwise, switches it on. An operator's choice stays:
 * `sendingSetBy` is then no longer "auto".
 */
export const sendingSwitchFollower =
  ({ documents, clock }: Pick<Services, 'documents' | 'clock'>): CommitTrigger =>
  (changes) => {
    // The changes are not stored yet, so `documents` may still hold an older version.
    const readLatest = (path: string) => {
      const change = changes.find((one) => one.path === path)
      const document: StoredDocument | undefined = change ? change.after : documents.get(path)
      return document && decodeFields(document.fields)
    }
    const workspaces = new Set(
      changes.filter(({ path }) => controlsSending(path)).map(({ path }) => workspaceOf(path)),
    )
    return [...workspaces].flatMap((workspace) => {
      const stored = readLatest(workspace)
      if (stored?.sendingSetBy !== 'auto') return []
      const { suspended, brindlemail, brindlemailSending = false } = normalizeWorkspace(stored, '')
      const { status = 'active' } = normalizeMailSender(readLatest(senderPath(workspace)))
      const reason =
        (suspended && 'suspended') || (!brindlemail && 'brindlemail_off') || (status !== 'active' && 'sender')
      const isOpen = !reason
      if (brindlemailSending === isOpen) return []
      const loggedAction = reason ? { kind: 'sending_closed', data: { reason } } : { kind: 'sending_opened' }
      return [
        mergeRecord(workspace, { brindlemailSending: isOpen }),
        buildLogWrite({ clock }, { workspace, ...loggedAction, by: 'auto' }),
      ]
    })
  }
