/*
 * Holds the German names of the post states; failed, published and scheduled use the same words as
 * the queue tabs, so keep them in step.
 */
import type { status as statusEn } from '../../en/posts/status.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const status: LanguagePackTexts<typeof statusEn> = {
  'status.cancelled': 'Abgebrochen',
  'status.deleted': 'Gelöscht',
  'status.draft': 'Entwurf',
  'status.failed': 'Fehlgeschlagen',
  'status.partial': 'Teilweise veröffentlicht',
  'status.published': 'Veröffentlicht',
  'status.publishing': 'Wird veröffentlicht',
  'status.scheduled': 'Geplant',
}
