/*
 * Swedish label for the button that opens the help assistant.
 */
import type { assistantButton as assistantButtonEn } from '../en/assistantButton.ts'

export const assistantButton: Record<keyof typeof assistantButtonEn, string> = { 'assistant.open': 'Hjälp' }
