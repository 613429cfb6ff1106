/*
 * Provides the German texts for a proposed week of posts, which the user goes through post by post
 * and then applies or discards. Approving or skipping is a decision on the page, and
 * plan.notApplied warns that leaving before applying loses it. Applying creates the approved posts
 * and leaves out the skipped ones.
 */
import type { plan as planEn } from '../../en/manager/plan.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Day keys are English weekday names in alphabetical order, so their order here can't serve as the
 * order of a week. plan.applyConfirm has a .one form because the noun changes: 4 gives "4
 * Beiträge", 1 gives "1 Beitrag". The rejected status uses the same verb as plan.discard, so keep
 * both in step. plan.subtitle promises that approved Instagram posts without media become drafts
 * instead of being scheduled.
 */
export const plan: LanguagePackTexts<typeof planEn> = {
  'plan.applied':
    'Die freigegebenen Beiträge stehen in deinem Kalender. Die übersprungenen wurden nicht erstellt.',
  'plan.apply': '{n} freigegebene übernehmen',
  'plan.applyConfirm': '{n} Beiträge aus diesem Plan erstellen?',
  'plan.applyConfirm.one': '{n} Beitrag aus diesem Plan erstellen?',
  'plan.approve': 'Freigeben',
  'plan.briefGo': 'Woche vorschlagen',
  'plan.briefPlaceholder': 'Zum Beispiel: neuer Stundenplan im Herbst, 20 % auf Mitgliedschaften',
  'plan.button': 'Nächste Woche planen',
  'plan.buttonHint': 'Lass dir Beiträge für nächste Woche vorschlagen und gib sie einzeln frei',
  'plan.day.friday': 'Freitag',
  'plan.day.monday': 'Montag',
  'plan.day.saturday': 'Samstag',
  'plan.day.sunday': 'Sonntag',
  'plan.day.thursday': 'Donnerstag',
  'plan.day.tuesday': 'Dienstag',
  'plan.day.wednesday': 'Mittwoch',
  'plan.discard': 'Plan verwerfen',
  'plan.discardConfirm':
    'Diesen Wochenplan verwerfen? Es wird nichts geplant, und es entstehen keine Beiträge. Du kannst die Woche jederzeit neu planen.',
  'plan.discarded':
    'Du hast diesen Plan verworfen. Es wurde nichts geplant, und es sind keine Beiträge entstanden. Im Kalender kannst du jederzeit eine neue Woche planen.',
  'plan.mediaHint': 'Vorschlag fürs Bild',
  'plan.notApplied':
    'Was du für diese Woche entschieden hast, ist noch nicht übernommen. Wenn du die Seite verlässt, ist es weg.',
  'plan.notFound': 'Plan nicht gefunden.',
  'plan.nothingApproved': 'Gib zuerst mindestens einen Beitrag frei.',
  'plan.pickMedia': 'Medien hinzufügen',
  'plan.promptBrief':
    'Ist nächste Woche etwas Besonderes los, zum Beispiel ein Event, ein Angebot oder ein Thema? Lass es leer für eine normale Woche.',
  'plan.skip': 'Überspringen',
  'plan.status.applied': 'Übernommen',
  'plan.status.proposed': 'Vorgeschlagen',
  'plan.status.rejected': 'Verworfen',
  'plan.subtitle':
    'Gib jeden Beitrag frei, bearbeite oder überspring ihn, füge Medien hinzu und übernimm dann den Plan. Freigegebene Beiträge werden geplant; Instagram-Beiträge ohne Medien werden als Entwürfe gespeichert.',
  'plan.time': 'Uhrzeit',
  'plan.title': 'Wochenplan ab {week}',
}
