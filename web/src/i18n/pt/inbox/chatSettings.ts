import type { chatSettings as chatSettingsEn } from '../../en/inbox/chatSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

export const chatSettings: PackTexts<typeof chatSettingsEn> = {
  'chatSettings.title': 'Configurações do chat',
  'chatSettings.subtitle': 'Respostas salvas, tags, campos de contato e a pausa depois que você responde.',
}
