/*
 * Supplies the French title and subtitle for the chat settings.
 */
import type { chatSettings as chatSettingsEn } from '../../en/inbox/chatSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The subtitle lists the settings by topic, so it needs updating when those topics change.
 */
export const chatSettings: LanguagePackTexts<typeof chatSettingsEn> = {
  'chatSettings.title': 'Paramètres du chat',
  'chatSettings.subtitle':
    'Réponses enregistrées, étiquettes, champs de contact et pause après votre réponse.',
}
