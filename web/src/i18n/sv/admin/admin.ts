/*
 * Swedish label for the link to the admin area.
 */
import type { admin as adminEn } from '../../en/admin/admin.ts'

export const admin: Record<keyof typeof adminEn, string> = {
  'admin.link': 'Admin',
}
