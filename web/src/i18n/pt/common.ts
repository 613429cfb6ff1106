import type { common as commonEn } from '../en/common.ts'
import type { PackTexts } from '../packTexts.ts'

export const common: PackTexts<typeof commonEn> = {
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
