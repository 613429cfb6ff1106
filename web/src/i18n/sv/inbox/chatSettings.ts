/*
 * Swedish wording for the chat settings title, its key held to the English table.
 */
import type { chatSettings as chatSettingsEn } from '../../en/inbox/chatSettings.ts'

export const chatSettings: Record<keyof typeof chatSettingsEn, string> = {
  'chatSettings.title': 'Chattinställningar',
}
