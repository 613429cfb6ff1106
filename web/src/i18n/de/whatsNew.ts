/*
 * Holds the German texts of the product news panel, with a separate label for the full changelog,
 * marked as for admins.
 */
import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const whatsNew: LanguagePackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Was ist neu',
  'whatsNew.close': 'Schließen',
  'whatsNew.empty': 'Hier ist noch nichts.',
  'whatsNew.all': 'Alle Produktneuheiten',
  'whatsNew.changelog': 'Ganzes Änderungsprotokoll (Admin)',
}
