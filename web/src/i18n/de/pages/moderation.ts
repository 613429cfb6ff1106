/*
 * Gives the German texts for the staff view that lists published pages and reports, blocks a page
 * and unblocks it again. Blocking pairs a fixed reason with an optional note, and the texts spell
 * out the effects: visitors lose the page, and the workspace can neither publish nor delete it.
 * Unblocking reverses this, and owners are told by e-mail.
 */
import type { moderation as moderationEn } from '../../en/pages/moderation.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * pages.admin.reason is a text of its own, the label of the optional note, and also the prefix of
 * the six reason names such as pages.admin.reason.spam. The label for choosing a reason is
 * pages.admin.code. Reason names fit after a colon in pages.admin.why, giving "Grund: Spam", so
 * keep them short and without a full stop.
 */
export const moderation: LanguagePackTexts<typeof moderationEn> = {
  'pages.admin.intro':
    'Alle veröffentlichten Seiten, die neuesten zuerst. Eine gesperrte Seite ist nach höchstens drei Minuten für niemanden mehr verfügbar.',
  'pages.admin.refresh': 'Aktualisieren',
  'pages.admin.flaggedTitle': 'Arbeitsbereiche zum Anschauen',
  'pages.admin.flaggedLine':
    '{name}: {n} Seiten in 90 Tagen gesperrt, die letzte am {date}. Überleg, ob der ganze Arbeitsbereich gesperrt werden soll.',
  'pages.admin.reportsTitle': 'Meldungen',
  'pages.admin.reportsEmpty': 'Keine Meldungen zum Anschauen.',
  'pages.admin.reason.phishing': 'Fragt nach Passwörtern, Codes oder Kartendaten',
  'pages.admin.reason.scam': 'Betrug oder eine Fälschung',
  'pages.admin.reason.impersonation': 'Gibt sich als jemand anderes aus',
  'pages.admin.reason.spam': 'Spam',
  'pages.admin.reason.hate': 'Hass, Gewalt oder Belästigung',
  'pages.admin.reason.other': 'Etwas anderes',
  'pages.admin.reportFrom': 'Von {email}, {date}',
  'pages.admin.handled': 'Als erledigt markieren',
  'pages.admin.pagesTitle': 'Veröffentlichte Seiten',
  'pages.admin.meta': '{ws} · {kind}',
  'pages.admin.kind.bio': 'Link in Bio',
  'pages.admin.kind.landing': 'Landingpage',
  'pages.admin.why': 'Grund: {reason}',
  'pages.admin.auto': 'Von der nächtlichen Link-Prüfung gesperrt',
  'pages.admin.links': 'Auffällig: {links}',
  'pages.admin.empty': 'Noch keine veröffentlichten Seiten.',
  'pages.admin.takeDown': 'Sperren',
  'pages.admin.confirm':
    '{url} sperren? Besucher lesen dann, dass die Seite nicht mehr verfügbar ist, und der Arbeitsbereich kann sie weder veröffentlichen noch löschen.',
  'pages.admin.code': 'Grund',
  'pages.admin.reason':
    'Was der Inhaber neben dem Grund liest (optional). Schreib, was du gesehen hast, zum Beispiel den Text oder den Link.',
  'pages.admin.ownerEmail':
    'Die Inhaber bekommen eine E-Mail mit dem Grund. Darin steht auch, wie sie uns um eine neue Prüfung bitten.',
  'pages.admin.restore': 'Entsperren',
  'pages.admin.restoreConfirm':
    '{url} entsperren? Besucher sehen die Seite wieder, und die Inhaber bekommen eine E-Mail.',
}
