/*
 * French wording for the notice about text that has not been saved yet, with the actions to look
 * at it or discard it.
 */
import type { unsavedChanges as unsavedChangesEn } from '../en/unsavedChanges.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * The hint and the discard question both say that the text exists nowhere else, so that the user
 * knows discarding it is final.
 */
export const unsavedChanges: LanguagePackTexts<typeof unsavedChangesEn> = {
  'unsavedChanges.line': 'Quelque chose que vous avez écrit n’est pas encore enregistré.',
  'unsavedChanges.show': 'Voir',
  'unsavedChanges.hint':
    'Pour l’instant, ceci n’existe que sur cet appareil. Regardez-le là où vous l’avez écrit, ou copiez-le.',
  'unsavedChanges.none': 'Il n’y a plus rien à enregistrer.',
  'unsavedChanges.noText': 'Modifications sans texte',
  'unsavedChanges.discard': 'Abandonner',
  'unsavedChanges.discardConfirm': 'Abandonner ceci ? Ce n’est enregistré nulle part ailleurs.',
}
