import type { ContactImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportCheck } from '../../../data/inbox/contactImport/imports.ts'

/** Another member may have checked the import with other columns since this page did. */
export function chooseNewestCheck(
  { counts, spotCheck, checkedAt }: ContactImport,
  localCheck: ImportCheck | undefined,
): ImportCheck | undefined {
  const at = checkedAt?.getTime() ?? 0
  if (localCheck && localCheck.checkedAt >= at) return localCheck
  return counts && { counts, spotCheck: spotCheck.rows, checkedAt: at }
}
