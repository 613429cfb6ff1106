import type { editing as editingEn } from '../en/editing.ts'

export const editing: Record<keyof typeof editingEn, string> = {
  'editing.overwrite': 'Någon har ändrat det här under tiden. Nu är det här sparat:',
  'editing.replace': 'Ersätt',
  'editing.undo': 'Ångra ändringar',
  'editing.unsaved': 'Inte sparat än',
}
