import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { PackTexts } from '../packTexts.ts'

export const whatsNew: PackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Novedades',
  'whatsNew.close': 'Cerrar',
  'whatsNew.empty': 'Aquí aún no hay nada.',
  'whatsNew.all': 'Todas las novedades',
  'whatsNew.changelog': 'Registro de cambios completo (admin)',
}
