/*
 * Gives the French texts for edits that are not saved yet or can no longer be saved.
 */
import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * editing.unsavable tells users to copy their text, since saving is no longer possible.
 */
export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Abandonner',
  'editing.undo': 'Annuler les modifications',
  'editing.unsavable':
    'Ceci n’est pas enregistré : le contenu a été supprimé, envoyé ou publié entre-temps, ou vous ne pouvez plus le modifier. Copiez votre texte si vous en avez encore besoin.',
  'editing.unsaved': 'Pas encore enregistré',
}
