/*
 * Spanish labels for the news panel, including its empty state and a changelog entry marked for
 * admins.
 */
import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * 'whatsNew.all' and 'whatsNew.changelog' name different lists, so their wording should stay
 * distinct.
 */
export const whatsNew: LanguagePackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Novedades',
  'whatsNew.close': 'Cerrar',
  'whatsNew.empty': 'Aquí aún no hay nada.',
  'whatsNew.all': 'Todas las novedades',
  'whatsNew.changelog': 'Registro de cambios completo (admin)',
}
