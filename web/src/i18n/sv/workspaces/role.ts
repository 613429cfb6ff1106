/*
 * Swedish names for the three roles in a workspace.
 */
import type { role as roleEn } from '../../en/workspaces/role.ts'

export const role: Record<keyof typeof roleEn, string> = {
  'role.owner': 'Ägare',
  'role.editor': 'Redaktör',
  'role.viewer': 'Läsare',
}
