/*
 * Holds the German notices for a suspended workspace, which list what has stopped and what still
 * works.
 */
import type { suspended as suspendedEn } from '../../en/workspaces/suspended.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The shorter texts belong to different actions: blocked covers scheduling posts and switching on
 * automations, publishBlocked covers publishing right now.
 */
export const suspended: LanguagePackTexts<typeof suspendedEn> = {
  'suspended.banner':
    'Dieser Arbeitsbereich ist gesperrt. Von hier wird nichts veröffentlicht oder gesendet: keine Beiträge, Nachrichten, Automatisierungen oder E-Mails, und die API ist geschlossen. Du kannst weiterhin alles lesen, Entwürfe bearbeiten, exportieren und löschen.',
  'suspended.learnMore': 'Was das bedeutet',
  'suspended.blocked':
    'Dieser Arbeitsbereich ist gesperrt. Deshalb kannst du keine Beiträge planen und keine Automatisierungen einschalten.',
  'suspended.publishBlocked':
    'Dieser Arbeitsbereich ist gesperrt, deshalb kann gerade nichts veröffentlicht werden.',
}
