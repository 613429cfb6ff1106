/*
 * Gives the Portuguese display names for the three workspace roles, keyed by role.
 */
import type { role as roleEn } from '../../en/workspaces/role.ts'
import type { PackTexts } from '../../packTexts.ts'

export const role: PackTexts<typeof roleEn> = {
  'role.owner': 'Dono',
  'role.editor': 'Editor',
  'role.viewer': 'Leitor',
}
