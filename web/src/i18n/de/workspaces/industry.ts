/*
 * Holds the German names of the kinds of business a workspace can be, with industry.other for
 * whatever the rest do not cover.
 */
import type { industry as industryEn } from '../../en/workspaces/industry.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const industry: LanguagePackTexts<typeof industryEn> = {
  'industry.salon': 'Friseur oder Beauty',
  'industry.gym': 'Gym oder Fitnessstudio',
  'industry.restaurant': 'Restaurant oder Café',
  'industry.coach': 'Coach oder Creator',
  'industry.other': 'Etwas anderes',
}
