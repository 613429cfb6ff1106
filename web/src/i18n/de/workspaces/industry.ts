import type { industry as industryEn } from '../../en/workspaces/industry.ts'
import type { PackTexts } from '../../packTexts.ts'

export const industry: PackTexts<typeof industryEn> = {
  'industry.salon': 'Friseur oder Beauty',
  'industry.gym': 'Gym oder Fitnessstudio',
  'industry.restaurant': 'Restaurant oder Café',
  'industry.coach': 'Coach oder Creator',
  'industry.other': 'Etwas anderes',
}
