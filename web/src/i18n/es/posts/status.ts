/*
 * Spanish names for the states a post can have, from draft to published, failed or deleted.
 */
import type { status as statusEn } from '../../en/posts/status.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The participles are feminine to agree with "publicación"; reusing them for a masculine noun
 * would read wrong.
 */
export const status: LanguagePackTexts<typeof statusEn> = {
  'status.cancelled': 'Cancelada',
  'status.deleted': 'Eliminada',
  'status.draft': 'Borrador',
  'status.failed': 'Fallida',
  'status.partial': 'Publicada en parte',
  'status.published': 'Publicada',
  'status.publishing': 'Publicando',
  'status.scheduled': 'Programada',
}
