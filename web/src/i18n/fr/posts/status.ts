/*
 * French labels for the states of a post, one key per state.
 */
import type { status as statusEn } from '../../en/posts/status.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The participles are feminine because they describe "la publication"; reusing them for a
 * masculine noun would read wrongly.
 */
export const status: LanguagePackTexts<typeof statusEn> = {
  'status.cancelled': 'Annulée',
  'status.deleted': 'Supprimée',
  'status.draft': 'Brouillon',
  'status.failed': 'Échec',
  'status.partial': 'Publiée en partie',
  'status.published': 'Publiée',
  'status.publishing': 'Publication en cours',
  'status.scheduled': 'Programmée',
}
