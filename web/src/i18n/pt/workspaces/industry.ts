/*
 * Portuguese names for the kinds of business a workspace can be.
 */
import type { industry as industryEn } from '../../en/workspaces/industry.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keys stay in English as identifiers; other covers what the first four don't.
 */
export const industry: LanguagePackTexts<typeof industryEn> = {
  'industry.salon': 'Salão de cabeleireiro ou beleza',
  'industry.gym': 'Academia ou estúdio fitness',
  'industry.restaurant': 'Restaurante ou café',
  'industry.coach': 'Coach ou criador de conteúdo',
  'industry.other': 'Outro tipo de negócio',
}
