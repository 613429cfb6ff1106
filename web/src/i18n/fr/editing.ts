import type { editing as editingEn } from '../en/editing.ts'
import type { PackTexts } from '../packTexts.ts'

export const editing: PackTexts<typeof editingEn> = {
  'editing.overwrite':
    'Quelqu’un a fait des modifications entre-temps. Voici ce qui est enregistré maintenant :',
  'editing.replace': 'Remplacer',
  'editing.undo': 'Annuler les modifications',
  'editing.unsaved': 'Pas encore enregistré',
}
