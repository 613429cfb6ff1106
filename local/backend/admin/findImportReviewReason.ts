/*
 * Picks one reason why an import of contacts waits for an operator. Several can apply at once, so
 * the order of the checks decides: the state of the workspace comes first, then earlier refusals,
 * then the import itself.
 */
import type { WorkspaceSnapshot } from './readWorkspaceSnapshot.ts'
import type { ReviewedImport } from './reviewedImport.ts'

const MIN_BAD_SHARE = 0.05

/** Why an import of contacts waits for an operator's decision. */
export function findImportReviewReason(snapshot: WorkspaceSnapshot, reviewedImport: ReviewedImport): string {
  const { record, sender, imports } = snapshot
  const { total, invalid, cleaned, status, csv } = reviewedImport
  const otherImports = imports.filter(({ id }) => id !== reviewedImport.id)
  if (record.suspended) return 'suspended'
  if (!record.brindlemail) return 'brindlemail_off'
  if (otherImports.some(({ decision }) => decision === 'rejected')) return 'refused_before'
  // With 200 contacts, 10 invalid or cleaned ones make 0.05 and give this reason, while 9 don't.
  // An empty import has no share and skips the check.
  if (total > 0 && (invalid + cleaned) / total >= MIN_BAD_SHARE) return 'bad_share'
  if (status === 'partial') return 'partial'
  if (csv?.records?.length) return 'spot_check'
  if (sender && sender.status !== 'active') return 'sender_not_active'
  return otherImports.some(({ decision }) => decision === 'approved') ? 'auto_off' : 'first_import'
}
