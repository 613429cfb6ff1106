/*
 * Holds the German texts for a post that failed to publish, with separate wording for total and
 * partial failure.
 */
import type { failed as failedEn } from '../../en/posts/failed.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The Partial variants matter because some channels already show the post, and deleting it here
 * leaves those copies up. Their hint quotes the label in failed.published, so change both
 * together.
 */
export const failed: LanguagePackTexts<typeof failedEn> = {
  'failed.deleteConfirm': 'Diesen Beitrag löschen?',
  'failed.deleteConfirmPartial':
    'Diesen Beitrag aus Brindlemark löschen? Was schon veröffentlicht ist, bleibt auf der Plattform. Wenn es dort auch weg soll, lösch es dort ebenfalls.',
  'failed.hint':
    'Versuch es erneut, wenn das Problem behoben ist, oder mach den Beitrag wieder zum Entwurf, um Text, Medien oder Termin zu ändern.',
  'failed.hintPartial':
    'Die Kanäle mit dem Vermerk Veröffentlicht sind draußen. Versuch es beim Rest erneut oder lösch den Beitrag hier.',
  'failed.published': 'Veröffentlicht',
  'failed.title': 'Dieser Beitrag wurde nicht veröffentlicht',
  'failed.titlePartial': 'Ein Teil dieses Beitrags wurde nicht veröffentlicht',
  'failed.toDraft': 'Zurück zum Entwurf',
}
