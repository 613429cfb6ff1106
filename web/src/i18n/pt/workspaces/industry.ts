import type { industry as industryEn } from '../../en/workspaces/industry.ts'
import type { PackTexts } from '../../packTexts.ts'

export const industry: PackTexts<typeof industryEn> = {
  'industry.salon': 'Salão de cabeleireiro ou beleza',
  'industry.gym': 'Academia ou estúdio fitness',
  'industry.restaurant': 'Restaurante ou café',
  'industry.coach': 'Coach ou criador de conteúdo',
  'industry.other': 'Outro tipo de negócio',
}
