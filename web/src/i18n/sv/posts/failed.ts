/*
 * Swedish texts for a post that failed to publish, in one set for a full failure and one for a
 * partial failure.
 */
import type { failed as failedEn } from '../../en/posts/failed.ts'

/**
 * `failed.hintPartial` refers to channels marked `Publicerat`, the exact label in
 * `failed.published`, so change both together.
 */
export const failed: Record<keyof typeof failedEn, string> = {
  'failed.deleteConfirm': 'Vill du ta bort inlägget?',
  'failed.deleteConfirmPartial':
    'Vill du ta bort inlägget från Brindlemark? Det som redan är publicerat finns kvar på plattformen, så ta bort det där också om du vill få bort det.',
  'failed.hint':
    'Försök igen när problemet är löst, eller gör det till ett utkast igen för att ändra text, media eller tid.',
  'failed.hintPartial':
    'Kanalerna märkta Publicerat är klara. Försök igen med resten, eller ta bort inlägget här.',
  'failed.published': 'Publicerat',
  'failed.title': 'Inlägget publicerades inte',
  'failed.titlePartial': 'En del av inlägget publicerades inte',
  'failed.toDraft': 'Gör till utkast',
}
