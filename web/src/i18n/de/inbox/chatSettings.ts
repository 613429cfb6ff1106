/*
 * German title and subtitle for the chat settings page.
 */
import type { chatSettings as chatSettingsEn } from '../../en/inbox/chatSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The subtitle lists the page's sections, so keep them in step.
 */
export const chatSettings: PackTexts<typeof chatSettingsEn> = {
  'chatSettings.title': 'Chat-Einstellungen',
  'chatSettings.subtitle': 'Gespeicherte Antworten, Tags, Kontaktfelder und die Pause nach deiner Antwort.',
}
