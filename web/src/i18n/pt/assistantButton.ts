/*
 * Holds the Portuguese label of the help assistant's open button, keyed like the English table.
 */
import type { assistantButton as assistantButtonEn } from '../en/assistantButton.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const assistantButton: LanguagePackTexts<typeof assistantButtonEn> = {
  'assistant.open': 'Ajuda',
}
