import type { whatsNew as whatsNewEn } from '../en/whatsNew.ts'
import type { PackTexts } from '../packTexts.ts'

export const whatsNew: PackTexts<typeof whatsNewEn> = {
  'whatsNew.title': 'Novidades',
  'whatsNew.close': 'Fechar',
  'whatsNew.empty': 'Nada por aqui ainda.',
  'whatsNew.all': 'Todas as novidades',
  'whatsNew.changelog': 'Registro completo de mudanças (admin)',
}
