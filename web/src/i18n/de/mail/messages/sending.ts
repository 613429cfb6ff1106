/*
 * Supplies the German texts for sending an email and following it afterwards: choosing recipients
 * and time, the progress line, the reason for a pause, the available actions and the final
 * figures. Most entries are plain strings whose gaps, such as {done}, {total} and {date}, are left
 * for later replacement. The suspended line differs: it takes the support address from config when
 * the module loads, so that import is needed at run time. The singular forms for four of the
 * entries are in mailSending.ts.
 */
import { config } from '../../../../config.ts'
import type { sending as sendingEn } from '../../../en/mail/messages/sending.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * Placeholders are matched by name, so German word order is free: mail.line.sent puts {date}
 * before {n}. With done = 300 and total = 1200, the progress text reads "300 von 1200 gesendet."
 * The review limit of 1.000 people, with the German thousands dot, and the two-hour wait are
 * written out, while the sample limit and daily cap arrive as {n} and {cap}. Endings under
 * mail.pause. such as sample_failed are identifiers. The cancel question must keep saying that the
 * send cannot be restarted, because that sets it apart from pausing.
 */
export const sending: LanguagePackTexts<typeof sendingEn> = {
  'mail.send.title': 'Diese E-Mail senden',
  'mail.send.close': 'Schließen',
  'mail.send.who': 'Wer sie bekommt',
  'mail.send.everyone': 'Alle, die Ja gesagt haben',
  'mail.send.loading': 'Wird gezählt, wer sie bekommen kann…',
  'mail.send.estimate': 'Bis zu {n} Personen haben Ja zu deinen E-Mails gesagt.',
  'mail.send.estimateSegment':
    'Bis zu {n} Personen haben Ja zu deinen E-Mails gesagt. Nur wer in dieser Gruppe ist, bekommt sie.',
  'mail.send.spreads': 'Du kannst {cap} E-Mails am Tag senden. Ungefähr am {date} haben alle sie bekommen.',
  'mail.send.firstSample':
    'Du hast noch keine E-Mail an mehr als {n} Personen auf einmal gesendet. Darum bekommt sie zuerst eine kleine Gruppe. Wenn alles gut geht, folgen alle anderen etwa zwei Stunden später.',
  'mail.send.review':
    'Brindlemark schaut sich eine erste E-Mail an mehr als 1.000 Personen an, bevor sie rausgeht. Wir antworten innerhalb eines Werktags.',
  'mail.send.nobody':
    'Noch hat niemand Ja zu deinen E-Mails gesagt, deshalb gibt es niemanden, dem du sie schicken kannst.',
  'mail.send.when': 'Wann',
  'mail.send.now': 'Jetzt',
  'mail.send.later': 'Später',
  'mail.send.timezone': 'Zeit in {tz}.',
  'mail.send.fixFirst': 'Behebe zuerst die {n} Probleme unter Prüfungen.',
  'mail.send.pickFuture': 'Wähle eine Zeit, die noch nicht vorbei ist.',
  'mail.send.test': 'Test an mich senden',
  'mail.send.testSent': 'Ein Test ist unterwegs an {email}.',
  'mail.send.sendNow': 'Jetzt senden',
  'mail.send.schedule': 'Planen',
  'mail.line.scheduled': 'Geht raus am {date}.',
  'mail.line.review':
    'Brindlemark schaut sie sich an, bevor sie rausgeht. Wir antworten innerhalb eines Werktags.',
  'mail.line.preparing': 'Alle, die Ja zu deinen E-Mails gesagt haben, werden herausgesucht.',
  'mail.line.sample':
    'Eine kleine Gruppe hat sie zuerst bekommen. Wenn alles gut geht, folgen alle anderen ab etwa {date}.',
  'mail.line.capWait': '{done} von {total} gesendet. Der Rest geht ab {date} raus, wegen des Tageslimits.',
  'mail.line.wave': '{done} von {total} gesendet. Der nächste Teil geht ab {date} raus.',
  'mail.line.held': '{done} von {total} gesendet. Der Rest wartet, während Brindlemark etwas prüft.',
  'mail.line.sending': '{done} von {total} gesendet.',
  'mail.line.sent': 'Am {date} an {n} Personen gesendet.',
  'mail.line.cancelled': 'Abgebrochen. Niemand sonst bekommt sie.',
  'mail.line.noRecipients':
    'Als es so weit war, gab es niemanden auf der Liste, der sie bekommen konnte. Deshalb wurde nichts gesendet.',
  'mail.line.failed': 'Sie konnte nicht gesendet werden.',
  'mail.line.senderReview':
    'Sie wartet, während Brindlemark deinen Versand prüft. Danach geht sie raus, und wir schreiben dir.',
  'mail.line.closed':
    'Der Versand ist für diesen Workspace ausgeschaltet, deshalb wartet sie. Es geht nichts verloren.',
  'mail.line.suspended': `Dieser Workspace ist gesperrt, deshalb wird nichts gesendet. Schreib an ${config.supportEmail}, dann klären wir das.`,
  'mail.pause.user': 'Du hast sie pausiert. Tippe auf Fortsetzen, um den Rest zu senden.',
  'mail.pause.sample_failed':
    'Zuerst hat sie eine kleine Gruppe bekommen, und dabei gab es zu viele Probleme. Brindlemark schaut es sich an.',
  'mail.pause.bounces': 'Zu viele Adressen haben nicht funktioniert. Brindlemark schaut es sich an.',
  'mail.pause.complaints': 'Zu viele Leute haben sie als Spam markiert. Brindlemark schaut es sich an.',
  'mail.pause.unsubscribes': 'Zu viele Leute haben sich abgemeldet. Brindlemark schaut es sich an.',
  'mail.pause.blocks': 'E-Mail-Anbieter haben angefangen, sie zu blockieren. Brindlemark schaut es sich an.',
  'mail.pause.reject':
    'Amazon, das unsere E-Mails zustellt, hat eine Nachricht abgelehnt. Brindlemark schaut es sich an.',
  'mail.pause.checks':
    'Ein Link oder Bild hat die letzte Prüfung vor dem Senden nicht bestanden. Tippe auf Bearbeiten, behebe es und sende sie noch einmal.',
  'mail.pause.tenant': 'Amazon hat E-Mails aus diesem Workspace pausiert. Brindlemark schaut es sich an.',
  'mail.pause.account': 'E-Mails sind gerade für ganz Brindlemark pausiert. Es geht nichts verloren.',
  'mail.pause.admin': 'Brindlemark muss sie sich ansehen, bevor der Rest rausgeht.',
  'mail.pause.no_recipients': 'Niemand auf der Liste konnte sie bekommen.',
  'mail.action.yes': 'Ja',
  'mail.action.edit': 'Bearbeiten',
  'mail.action.pause': 'Pausieren',
  'mail.action.resume': 'Fortsetzen',
  'mail.action.cancel': 'Senden abbrechen',
  'mail.action.copy': 'In neuen Entwurf kopieren',
  'mail.confirm.cancel':
    'Das Senden dieser E-Mail abbrechen? Niemand sonst bekommt sie dann. Du kannst sie nicht wieder starten.',
  'mail.stat.sent': 'Gesendet',
  'mail.stat.delivered': 'Zugestellt',
  'mail.stat.bounced': 'Nicht angekommen',
  'mail.stat.unsubscribed': 'Abgemeldet',
  'mail.stat.complained': 'Als Spam markiert',
  'mail.stat.clicksTitle': 'Klicks auf jeden Link',
  'mail.stat.clicksHelp': 'Wir zählen die Klicks auf jeden Link. Wer geklickt hat, verfolgen wir nicht.',
}
