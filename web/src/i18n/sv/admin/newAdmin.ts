/*
 * Swedish notice for a part of the admin area that is not finished.
 */
import type { newAdmin as newAdminEn } from '../../en/admin/newAdmin.ts'

export const newAdmin: Record<keyof typeof newAdminEn, string> = {
  'newAdmin.toCome': 'Den här delen är inte klar än.',
}
