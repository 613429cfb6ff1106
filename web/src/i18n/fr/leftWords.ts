/*
 * French wording for a reminder about writing that isn't saved yet: a line, a way to see it, and a
 * way to drop it.
 */
import type { leftWords as leftWordsEn } from '../en/leftWords.ts'
import type { PackTexts } from '../packTexts.ts'

/**
 * The hint and the discard question both say the words exist nowhere else, so keep that warning in
 * any rewording.
 */
export const leftWords: PackTexts<typeof leftWordsEn> = {
  'leftWords.line': 'Quelque chose que vous avez écrit n’est pas encore enregistré.',
  'leftWords.show': 'Voir',
  'leftWords.hint':
    'Pour l’instant, ceci n’existe que sur cet appareil. Regardez-le là où vous l’avez écrit, ou copiez-le.',
  'leftWords.none': 'Il n’y a plus rien à enregistrer.',
  'leftWords.noText': 'Modifications sans texte',
  'leftWords.discard': 'Abandonner',
  'leftWords.discardConfirm': 'Abandonner ceci ? Ce n’est enregistré nulle part ailleurs.',
}
