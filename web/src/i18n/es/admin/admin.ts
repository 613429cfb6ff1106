/*
 * Spanish label for the link to the platform administration.
 */
import type { admin as adminEn } from '../../en/admin/admin.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const admin: LanguagePackTexts<typeof adminEn> = {
  'admin.link': 'Admin',
}
