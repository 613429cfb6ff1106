import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Descartar',
  'editing.undo': 'Desfazer alterações',
  'editing.unsavable':
    'Isto não foi salvo, porque alguém excluiu, enviou ou publicou enquanto isso, ou porque você não pode mais editar. Copie seu texto se ainda precisar dele.',
  'editing.unsaved': 'Ainda não salvo',
}
