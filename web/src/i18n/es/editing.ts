import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Descartar',
  'editing.undo': 'Deshacer cambios',
  'editing.unsavable':
    'Esto no está guardado, porque alguien lo ha eliminado, enviado o publicado mientras tanto, o porque ya no puedes editarlo. Copia tu texto si aún lo necesitas.',
  'editing.unsaved': 'Sin guardar',
}
