/*
 * Supplies the German texts for the screen where Brindlemark itself oversees sending: opening or
 * closing it for a workspace, approving first large emails and imports, and resuming paused emails
 * and automations. Several entries are fragments that are put into a longer line, so they have to
 * be read together. The wording here is "Workspace", where the texts for customers in email.ts and
 * mailDomain.ts say "Arbeitsbereich".
 */
import type { review as reviewEn } from '../../../en/mail/messages/review.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * importLine takes finished sentences for {decision} and {gate}, which is why those entries end in
 * a full stop. With list = Kunden and n = 120, an approved import that has not been sent to yet
 * reads "Kunden: 120 Personen. Freigegeben. Noch kein erster Versand." The limit of 50 people in
 * confirmImport is part of the text, not a placeholder. Both automation texts warn that resuming
 * restarts the count and gives addresses refused by SES another try, so keep that in each.
 */
export const review: LanguagePackTexts<typeof reviewEn> = {
  'mail.review.intro':
    'Workspaces mit eingeschalteter E-Mail. Öffne den Versand für einen Workspace, gib erste große E-Mails und Importe frei und setze pausierte E-Mails fort.',
  'mail.review.none': 'Kein Workspace hat E-Mail eingeschaltet.',
  'mail.review.suspended': 'Gesperrt',
  'mail.review.sendingOn': 'Versand offen',
  'mail.review.sendingOff': 'Versand geschlossen',
  'mail.review.openSending': 'Versand öffnen',
  'mail.review.closeSending': 'Versand schließen',
  'mail.review.confirmOpen': 'Darf dieser Workspace E-Mails an seine Kontakte senden?',
  'mail.review.sender': 'Absender: {status} {reason}',
  'mail.review.noSender': 'nicht eingerichtet',
  'mail.review.makeActive': 'Aktivieren',
  'mail.review.confirmActive': 'Darf dieser Workspace wieder senden?',
  'mail.review.putInReview': 'In Prüfung nehmen',
  'mail.review.counts': '{total} gesendet, {hard} unzustellbar, {complained} Spam, {unsubs} abgemeldet',
  'mail.review.approve': 'Freigeben',
  'mail.review.sendBack': 'Zurückschicken',
  'mail.review.refuse': 'Ablehnen',
  'mail.review.confirmApprove': 'Diese E-Mail freigeben? Sie geht zu ihrer Zeit raus.',
  'mail.review.confirmResume': 'Diese E-Mail fortsetzen? Dann geht der Rest raus.',
  'mail.review.imports': 'Importe',
  'mail.review.importLine': '{list}: {n} Personen. {decision} {gate}',
  'mail.review.decision.approved': 'Freigegeben.',
  'mail.review.decision.rejected': 'Abgelehnt.',
  'mail.review.decision.waiting': 'Wartet auf Freigabe.',
  'mail.review.gate.passed': 'Der erste Versand lief gut.',
  'mail.review.gate.failed': 'Der erste Versand ist gescheitert.',
  'mail.review.gate.waiting': 'Noch kein erster Versand.',
  'mail.review.confirmImport':
    'Diesen Import freigeben? Die Kontakte können dann E-Mails bekommen. Die erste E-Mail an mehr als 50 Personen geht zuerst an eine kleine Gruppe.',
  'mail.review.automations': 'Automatisch pausierte Automationen',
  'mail.review.automationsNote':
    'Brindlemark hat diese Automationen pausiert, um den Versand zu schützen. Beim Fortsetzen beginnt die Zählung ab jetzt neu, und wen SES abgelehnt hat, der ist wieder dabei.',
  'mail.review.confirmResumeAutomation':
    'Diese Automation fortsetzen? Die Zählung beginnt ab jetzt neu, und wen SES abgelehnt hat, der bekommt einen neuen Versuch.',
  'mail.review.automationsError': 'Die pausierten Automationen ließen sich nicht laden: {error}',
}
