/*
 * Adds singular forms and a few later messages to the German sending texts. The keys ending in
 * .one belong to plural entries of the same name without that ending in messages/sending.ts, so
 * each pair should be reworded together.
 */
import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The singular is more than a swapped noun, since verb and pronoun change too: n = 1 gives "1
 * Person hat Ja zu deinen E-Mails gesagt.", while the plural text with n = 250 starts "Bis zu 250
 * Personen haben".
 */
export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} Person hat Ja zu deinen E-Mails gesagt.',
  'mail.send.estimateSegment.one':
    '{n} Person hat Ja zu deinen E-Mails gesagt. Sie bekommt die E-Mail, wenn sie in dieser Gruppe ist.',
  'mail.send.fixFirst.one': 'Behebe zuerst {n} Problem unter Prüfungen.',
  'mail.line.sent.one': 'Am {date} an {n} Person gesendet.',
  'mail.send.closed': 'Der Versand ist für diesen Arbeitsbereich ausgeschaltet.',
  'mail.send.hold.admin': 'Wir müssen uns deine E-Mails erst ansehen. Danach schreiben wir dir.',
  'mail.send.hold.sample_failed':
    'Bei einer ersten kleinen Gruppe gab es zu viele Probleme mit deiner E-Mail. Wir schauen es uns an und schreiben dir.',
  'mail.send.hold.repeat_pause':
    'Zwei deiner E-Mails wurden innerhalb von 30 Tagen gestoppt. Wir schauen sie uns an und schreiben dir.',
  'mail.send.keepSending': 'Weiter senden',
  'mail.confirm.edit':
    'Diese E-Mail bearbeiten? Sie wird zum Entwurf und erst gesendet, wenn du sie wieder planst.',
}
