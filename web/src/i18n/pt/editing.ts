import type { editing as editingEn } from '../en/editing.ts'
import type { PackTexts } from '../packTexts.ts'

export const editing: PackTexts<typeof editingEn> = {
  'editing.overwrite': 'Outra pessoa mudou isto enquanto você editava. Agora está salvo:',
  'editing.replace': 'Substituir',
  'editing.undo': 'Desfazer alterações',
  'editing.unsaved': 'Ainda não salvo',
}
