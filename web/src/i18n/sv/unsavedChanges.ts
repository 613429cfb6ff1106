/*
 * Swedish texts for work that exists only on this device because it hasn't been saved.
 */
import type { unsavedChanges as unsavedChangesEn } from '../en/unsavedChanges.ts'

/**
 * `unsavedChanges.noText` stands in for changes that have no words to show, and the discard
 * question warns that no other copy is saved.
 */
export const unsavedChanges: Record<keyof typeof unsavedChangesEn, string> = {
  'unsavedChanges.line': 'Något som du har skrivit är inte sparat än.',
  'unsavedChanges.show': 'Visa',
  'unsavedChanges.hint':
    'Det här finns än så länge bara på den här enheten. Titta på det där du skrev det, eller kopiera det.',
  'unsavedChanges.none': 'Det finns inget kvar att spara.',
  'unsavedChanges.noText': 'Ändringar utan text',
  'unsavedChanges.discard': 'Släng',
  'unsavedChanges.discardConfirm': 'Vill du slänga det här? Det är inte sparat någon annanstans.',
}
