/*
 * Provides the Spanish texts for unsaved edits, including the case where saving is no longer
 * possible and the user should copy the text first.
 */
import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Descartar',
  'editing.undo': 'Deshacer cambios',
  'editing.unsavable':
    'Esto no está guardado, porque mientras tanto se ha eliminado, enviado o publicado, o porque ya no puedes editarlo. Copia tu texto si aún lo necesitas.',
  'editing.unsaved': 'Sin guardar',
}
