import { editing as editingEn } from './en/editing.ts'
import { weekdays as weekdaysEn } from './en/flows/weekdays.ts'
import { manager as managerEn } from './en/manager/manager.ts'
import { addMessages } from './messages.ts'
import { editing as editingSv } from './sv/editing.ts'
import { weekdays as weekdaysSv } from './sv/flows/weekdays.ts'
import { manager as managerSv } from './sv/manager/manager.ts'

export const MANAGER_MESSAGES_EN = { ...editingEn, ...managerEn, ...weekdaysEn }
export const MANAGER_MESSAGES_SV = { ...editingSv, ...managerSv, ...weekdaysSv }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof MANAGER_MESSAGES_EN, string> {}
}

addMessages('en', MANAGER_MESSAGES_EN)
addMessages('sv', MANAGER_MESSAGES_SV)
