import type { chatSettings as chatSettingsEn } from '../../en/inbox/chatSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

export const chatSettings: PackTexts<typeof chatSettingsEn> = {
  'chatSettings.title': 'Paramètres du chat',
  'chatSettings.subtitle':
    'Réponses enregistrées, étiquettes, champs de contact et pause après votre réponse.',
}
