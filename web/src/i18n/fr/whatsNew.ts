/*
 * French wording for the list of news, its empty state and the links to the longer lists.
 */
import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * 'whatsNew.changelog' marks its target as meant for admins in the label itself.
 */
export const whatsNew: LanguagePackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Nouveautés',
  'whatsNew.close': 'Fermer',
  'whatsNew.empty': 'Rien ici pour l’instant.',
  'whatsNew.all': 'Toutes les nouveautés',
  'whatsNew.changelog': 'Journal complet des modifications (admin)',
}
