import type { editing as editingEn } from '../en/editing.ts'
import type { PackTexts } from '../packTexts.ts'

export const editing: PackTexts<typeof editingEn> = {
  'editing.overwrite': 'Jemand hat das inzwischen geändert. Gespeichert ist jetzt:',
  'editing.replace': 'Ersetzen',
  'editing.undo': 'Änderungen zurücknehmen',
  'editing.unsaved': 'Noch nicht gespeichert',
}
