/*
 * Gives the chat settings page its Portuguese title and subtitle, typed against the matching
 * English texts.
 */
import type { chatSettings as chatSettingsEn } from '../../en/inbox/chatSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The subtitle key and its text also stand in inboxSettings, so reword both together or the two
 * packs will disagree.
 */
export const chatSettings: LanguagePackTexts<typeof chatSettingsEn> = {
  'chatSettings.title': 'Configurações do chat',
  'chatSettings.subtitle': 'Respostas salvas, tags, campos de contato e a pausa depois que você responde.',
}
