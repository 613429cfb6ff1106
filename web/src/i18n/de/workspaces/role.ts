/*
 * Holds the German names of the three workspace roles: owner, editor and viewer.
 */
import type { role as roleEn } from '../../en/workspaces/role.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const role: LanguagePackTexts<typeof roleEn> = {
  'role.owner': 'Inhaber',
  'role.editor': 'Bearbeiter',
  'role.viewer': 'Betrachter',
}
