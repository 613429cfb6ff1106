/*
 * French wording for a post that failed, with separate versions for a complete and a partial
 * failure.
 */
import type { failed as failedEn } from '../../en/posts/failed.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The `Partial` keys cover a post that is already live on some channels, which is why their delete
 * question warns that the platform keeps its copy. 'failed.hintPartial' quotes the label in
 * 'failed.published', so the two must change together.
 */
export const failed: LanguagePackTexts<typeof failedEn> = {
  'failed.deleteConfirm': 'Supprimer cette publication ?',
  'failed.deleteConfirmPartial':
    'Supprimer cette publication de Brindlemark ? Ce qui est déjà en ligne reste sur la plateforme : supprimez-le aussi là-bas si vous voulez le faire disparaître.',
  'failed.hint':
    "Réessayez une fois le problème réglé, ou remettez la publication en brouillon pour changer le texte, les médias ou l'heure.",
  'failed.hintPartial':
    'Les canaux marqués Publiée sont en ligne. Réessayez pour les autres, ou supprimez la publication ici.',
  'failed.published': 'Publiée',
  'failed.title': "Cette publication n'est pas partie",
  'failed.titlePartial': "Une partie de cette publication n'est pas partie",
  'failed.toDraft': 'Remettre en brouillon',
}
