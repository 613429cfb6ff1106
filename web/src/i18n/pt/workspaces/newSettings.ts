import type { newSettings as newSettingsEn } from '../../en/workspaces/newSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

export const newSettings: PackTexts<typeof newSettingsEn> = {
  'newSettings.support': 'Suporte do Brindlemark',
}
