/*
 * Holds the Spanish title of the chat settings, typed against its English counterpart.
 */
import type { chatSettings as chatSettingsEn } from '../../en/inbox/chatSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const chatSettings: LanguagePackTexts<typeof chatSettingsEn> = {
  'chatSettings.title': 'Ajustes del chat',
}
