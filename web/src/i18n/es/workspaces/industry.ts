/*
 * Spanish names for the kinds of business a workspace can belong to.
 */
import type { industry as industryEn } from '../../en/workspaces/industry.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The key endings are language-neutral ids; only the values are translated. 'other' covers a
 * business that fits none of the rest.
 */
export const industry: LanguagePackTexts<typeof industryEn> = {
  'industry.salon': 'Peluquería o estética',
  'industry.gym': 'Gimnasio o estudio de fitness',
  'industry.restaurant': 'Restaurante o cafetería',
  'industry.coach': 'Coach o creador de contenido',
  'industry.other': 'Otra cosa',
}
