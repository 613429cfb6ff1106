/*
 * Swedish names for the kinds of business a workspace can belong to, with `industry.other` for the
 * rest.
 */
import type { industry as industryEn } from '../../en/workspaces/industry.ts'

export const industry: Record<keyof typeof industryEn, string> = {
  'industry.salon': 'Frisör eller skönhet',
  'industry.gym': 'Gym eller träningsstudio',
  'industry.restaurant': 'Restaurang eller kafé',
  'industry.coach': 'Coach eller kreatör',
  'industry.other': 'Något annat',
}
