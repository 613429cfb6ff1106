/*
 * Words unsaved edits in Portuguese; the unsavable text gives possible causes and urges copying,
 * since the typed words may otherwise be lost.
 */
import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Descartar',
  'editing.undo': 'Desfazer alterações',
  'editing.unsavable':
    'Isto não foi salvo, porque enquanto isso foi excluído, enviado ou publicado, ou porque você não pode mais editar. Copie seu texto se ainda precisar dele.',
  'editing.unsaved': 'Ainda não salvo',
}
