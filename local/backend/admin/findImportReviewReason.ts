import type { WorkspaceSnapshot } from './readWorkspaceSnapshot.ts'
import type { ReviewedImport } from './reviewedImport.ts'

/** The share of invalid or bounced addresses from which an import is suspicious. */
const BAD_SHARE = 0.05

/** The most important reason why an import needs an operator's decision. No import is approved automatically. */
export function findImportReviewReason(snapshot: WorkspaceSnapshot, one: ReviewedImport): string {
  const { record, sender, imports } = snapshot
  const { total, invalid, cleaned, status, csv } = one
  const others = imports.filter(({ id }) => id !== one.id)
  if (record.suspended) return 'suspended'
  if (!record.brindlemail) return 'brindlemail_off'
  if (others.some(({ decision }) => decision === 'rejected')) return 'refused_before'
  if (one.from === 'members') return 'noted_many'
  if (total > 0 && (invalid + cleaned) / total >= BAD_SHARE) return 'bad_share'
  if (status === 'partial') return 'partial'
  if (csv?.records?.length) return 'spot_check'
  if (sender && sender.status !== 'active') return 'sender_not_active'
  return others.some(({ decision }) => decision === 'approved') ? 'auto_off' : 'first_import'
}
