import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportCheck } from '../../../data/inbox/contactImport/imports.ts'

/**
 * `localCheck` is the result of the check that this page has run. The result in the import's record is newer if another
 * member has checked the import since, perhaps with other columns.
 */
export function chooseNewestCheck(
  { counts, spotCheck, checkedAt }: ContactImport,
  localCheck: ImportCheck | undefined,
): ImportCheck | undefined {
  const at = checkedAt?.getTime() ?? 0
  if (localCheck && localCheck.checkedAt >= at) return localCheck
  return counts && { counts, spotCheck: spotCheck.rows, checkedAt: at }
}
