import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { PackTexts } from '../packTexts.ts'

export const whatsNew: PackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Was ist neu',
  'whatsNew.close': 'Schließen',
  'whatsNew.empty': 'Hier ist noch nichts.',
  'whatsNew.all': 'Alle Produktneuheiten',
  'whatsNew.changelog': 'Ganzes Änderungsprotokoll (Admin)',
}
