/*
 * Gives the French labels and messages for a list of post ideas that can be saved, marked as used,
 * reopened or turned into a post. Used ideas can be hidden or shown, and both labels carry their
 * number in {n}.
 */
import type { ideas as ideasEn } from '../../en/manager/ideas.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * "Utilisée" and "utilisées" are feminine to agree with "idée". The save shortcut has two entries
 * because the key differs by keyboard, Cmd in one and Ctrl in the other, so a change to the
 * shortcut touches both.
 */
export const ideas: LanguagePackTexts<typeof ideasEn> = {
  'ideas.add': 'Enregistrer l’idée',
  'ideas.deleteConfirm': 'Supprimer cette idée ?',
  'ideas.empty': 'Aucune idée pour l’instant',
  'ideas.emptyText':
    'Notez tout ce qui mérite d’être publié plus tard. Chaque idée peut devenir un brouillon en un clic.',
  'ideas.hideUsed': 'Masquer {n} utilisées',
  'ideas.makePost': 'En faire une publication',
  'ideas.markUsed': 'Marquer comme utilisée',
  'ideas.placeholder': 'Une idée, une accroche, une question d’un client, une photo à publier…',
  'ideas.reopen': 'Rouvrir',
  'ideas.shortcut': 'Cmd+Entrée pour enregistrer',
  'ideas.shortcutCtrl': 'Ctrl+Entrée pour enregistrer',
  'ideas.showUsed': 'Afficher {n} utilisées',
  'ideas.used': 'Utilisée',
}
