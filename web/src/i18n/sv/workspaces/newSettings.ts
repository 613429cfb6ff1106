import type { newSettings as newSettingsEn } from '../../en/workspaces/newSettings.ts'

export const newSettings: Record<keyof typeof newSettingsEn, string> = {
  'newSettings.support': 'Brindlemarks support',
}
