/*
 * Collects short Portuguese button words that belong to no single screen; they have no
 * placeholders, so they can be shown as they stand.
 */
import type { common as commonEn } from '../en/common.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const common: LanguagePackTexts<typeof commonEn> = {
  'common.back': 'Voltar',
  'common.cancel': 'Cancelar',
  'common.close': 'Fechar',
  'common.confirm': 'Confirmar',
  'common.delete': 'Excluir',
  'common.edit': 'Editar',
  'common.next': 'Avançar',
  'common.no': 'Não',
  'common.none': 'Nada',
  'common.tryAgain': 'Tentar de novo',
  'common.yes': 'Sim',
}
