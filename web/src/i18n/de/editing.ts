/*
 * German texts for edits that are unsaved or can no longer be saved.
 */
import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * unsavable urges copying the text, since saving again cannot succeed.
 */
export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Verwerfen',
  'editing.undo': 'Änderungen zurücknehmen',
  'editing.unsavable':
    'Das ist nicht gespeichert, weil es inzwischen gelöscht, verschickt oder veröffentlicht wurde oder weil du es nicht mehr bearbeiten darfst. Kopiere deinen Text, wenn du ihn noch brauchst.',
  'editing.unsaved': 'Noch nicht gespeichert',
}
