/*
 * Swedish wording for a notice about typed text that exists only on this device, with labels to
 * show or discard it; its keys must match the English table exactly.
 */
import type { leftWords as leftWordsEn } from '../en/leftWords.ts'

export const leftWords: Record<keyof typeof leftWordsEn, string> = {
  'leftWords.line': 'Något som du har skrivit är inte sparat än.',
  'leftWords.show': 'Visa',
  'leftWords.hint':
    'Det här finns än så länge bara på den här enheten. Titta på det där du skrev det, eller kopiera det.',
  'leftWords.none': 'Det finns inget kvar att spara.',
  'leftWords.noText': 'Ändringar utan text',
  'leftWords.discard': 'Släng',
  'leftWords.discardConfirm': 'Vill du slänga det här? Det är inte sparat någon annanstans.',
}
