/*
 * French names for the kinds of business a workspace can belong to.
 */
import type { industry as industryEn } from '../../en/workspaces/industry.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The end of each key is the code of the business, so only the French side may be reworded freely.
 */
export const industry: LanguagePackTexts<typeof industryEn> = {
  'industry.salon': 'Salon de coiffure ou beauté',
  'industry.gym': 'Salle de sport ou studio de fitness',
  'industry.restaurant': 'Restaurant ou café',
  'industry.coach': 'Coach ou créateur de contenu',
  'industry.other': 'Autre chose',
}
