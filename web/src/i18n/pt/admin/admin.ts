/*
 * Holds the Portuguese admin link label; longer admin.* texts sit in sibling namespaces.
 */
import type { admin as adminEn } from '../../en/admin/admin.ts'
import type { PackTexts } from '../../packTexts.ts'

export const admin: PackTexts<typeof adminEn> = {
  'admin.link': 'Admin',
}
