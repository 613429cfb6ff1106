/*
 * Provides the German frame of the platform administration area: title, tabs, the page for
 * accounts without access, and the texts for suspending a workspace. The suspension texts form a
 * sequence of hint, confirmation, lifting the suspension and a report on posts whose time had
 * passed. They describe what happens to scheduled posts, so they must change along with that
 * behaviour.
 */
import type { operator as operatorEn } from '../../en/admin/operator.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The report on drafted posts puts {n} after a colon, which keeps the noun independent of the
 * number: 1 and 5 both read correctly after "vorbei war:". Moving the number in front of the noun
 * would call for separate singular and plural texts.
 */
export const operator: LanguagePackTexts<typeof operatorEn> = {
  'admin.title': 'Plattform-Admin',
  'admin.subtitle': 'Alle Arbeitsbereiche und Nutzer von Brindlemark, und wer die Plattform betreut.',
  'admin.back': 'Zurück zur App',
  'admin.noAccessTitle': 'Kein Admin-Zugang',
  'admin.noAccessText': 'Dein Konto ist kein Plattform-Admin.',
  'admin.claim': 'Admin werden',
  'admin.claimHint': 'Das geht nur, solange die Plattform keinen Admin hat.',
  'admin.tab.overview': 'Übersicht',
  'admin.tab.roadmap': 'Roadmap',
  'admin.tab.workspaces': 'Arbeitsbereiche',
  'admin.tab.users': 'Nutzer',
  'admin.tab.access': 'Early Access',
  'admin.tab.mailReview': 'E-Mail-Prüfung',
  'admin.tab.pages': 'Seiten',
  'admin.tab.waitlist': 'Warteliste',
  'admin.tab.admins': 'Admins',
  'admin.refresh': 'Aktualisieren',
  'admin.suspend': 'Sperren',
  'admin.unsuspend': 'Entsperren',
  'admin.suspendHint':
    'Stoppt Veröffentlichungen, Nachrichten, Automatisierungen, E-Mails und den API-Zugriff. Mitglieder können sich weiter anmelden, lesen, exportieren und löschen.',
  'admin.suspendConfirm':
    '„{name}“ sperren? Bis du den Arbeitsbereich entsperrst, wird nichts veröffentlicht oder verschickt. Geplante Beiträge warten als Entwürfe und behalten ihren Termin.',
  'admin.unsuspendConfirm':
    '„{name}“ entsperren? Zurückgehaltene Beiträge kommen mit ihrem Termin wieder in die Warteschlange. Ist der Termin schon vorbei, bleiben sie Entwürfe.',
  'admin.unsuspendDrafted':
    'Geplante Beiträge, deren Termin schon vorbei war: {n}. Das sind jetzt Entwürfe, damit nichts verspätet rausgeht.',
}
