import type { editing as editingEn } from '../en/editing.ts'
import type { PackTexts } from '../packTexts.ts'

export const editing: PackTexts<typeof editingEn> = {
  'editing.overwrite': 'Alguien lo ha cambiado mientras tanto. Ahora está guardado esto:',
  'editing.replace': 'Sustituir',
  'editing.undo': 'Deshacer cambios',
  'editing.unsaved': 'Sin guardar',
}
