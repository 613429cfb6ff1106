/*
 * Holds short Spanish button and answer words with no subject of their own, so the same word can
 * serve on different screens.
 */
import type { common as commonEn } from '../en/common.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const common: LanguagePackTexts<typeof commonEn> = {
  'common.back': 'Atrás',
  'common.cancel': 'Cancelar',
  'common.close': 'Cerrar',
  'common.confirm': 'Confirmar',
  'common.delete': 'Eliminar',
  'common.edit': 'Editar',
  'common.next': 'Siguiente',
  'common.no': 'No',
  'common.none': 'Ninguno',
  'common.tryAgain': 'Intentar de nuevo',
  'common.yes': 'Sí',
}
