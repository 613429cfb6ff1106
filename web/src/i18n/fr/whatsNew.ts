import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { PackTexts } from '../packTexts.ts'

export const whatsNew: PackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Nouveautés',
  'whatsNew.close': 'Fermer',
  'whatsNew.empty': 'Rien ici pour l’instant.',
  'whatsNew.all': 'Toutes les nouveautés',
  'whatsNew.changelog': 'Journal complet des modifications (admin)',
}
