import type { assistantButton as assistantButtonEn } from '../en/assistantButton.ts'
import type { PackTexts } from '../packTexts.ts'

export const assistantButton: PackTexts<typeof assistantButtonEn> = {
  'assistant.open': 'Ajuda',
}
