import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} Person hat Ja zu deinen E-Mails gesagt.',
  'mail.send.estimateSegment.one':
    '{n} Person hat Ja zu deinen E-Mails gesagt. Sie bekommt die E-Mail, wenn sie in dieser Gruppe ist.',
  'mail.send.fixFirst.one': 'Behebe zuerst {n} Problem unter Prüfungen.',
  'mail.line.sent.one': 'Am {date} an {n} Person gesendet.',
  'mail.send.summary': 'Die E-Mail geht {when} raus, an {who}.',
  'mail.send.begins': 'Der Versand beginnt {when}, an {who}.',
  'mail.send.rightAway': 'sofort',
  'mail.send.at': 'am {date}',
  'mail.send.afterReview': 'nach der Prüfung durch Brindlemark',
  'mail.send.afterReviewAt': 'nach der Prüfung durch Brindlemark und frühestens am {date}',
  'mail.send.waiting':
    '{n} weitere Personen warten: Brindlemark prüft noch, wie sie zugestimmt haben. Sie bekommen diese E-Mail nur, wenn das vor dem Versand fertig ist.',
  'mail.send.waiting.one':
    '{n} weitere Person wartet: Brindlemark prüft noch, wie sie zugestimmt hat. Sie bekommt diese E-Mail nur, wenn das vor dem Versand fertig ist.',
  'mail.send.spreadsDays':
    'Du kannst {cap} E-Mails am Tag senden. Bis alle sie haben, dauert es also etwa {days} Tage.',
  'mail.send.behind':
    'Eine andere deiner E-Mails ist noch bis etwa {date} bei ihrer ersten kleinen Gruppe. Diese geht danach raus.',
  'mail.send.farMore':
    'Jetzt erreicht sie {people} Personen, nicht {before}. Sieh dir die Zahlen noch mal an, bevor du sie sendest.',
  'mail.send.closed': 'Der Versand ist für diesen Arbeitsbereich ausgeschaltet.',
  'mail.send.hold.admin': 'Wir müssen uns deine E-Mails erst ansehen. Danach schreiben wir dir.',
  'mail.send.hold.sample_failed':
    'Bei einer ersten kleinen Gruppe gab es zu viele Probleme mit deiner E-Mail. Wir schauen es uns an und schreiben dir.',
  'mail.send.hold.repeat_pause':
    'Zwei deiner E-Mails wurden innerhalb von 30 Tagen gestoppt. Wir schauen sie uns an und schreiben dir.',
  'mail.send.upTo': 'bis zu {n} Personen',
  'mail.send.upTo.one': '{n} Person',
  'mail.send.group': 'alle in „{name}“, die Ja gesagt haben',
  'mail.send.groupGone': 'Diese Gruppe wurde gelöscht. Wähle, wer die E-Mail bekommt.',
  'mail.send.noSender':
    'Die Leute müssen wissen, von wem deine E-Mails kommen. Sobald das ausgefüllt ist, kannst du senden.',
  'mail.send.noSenderYet':
    'Die Leute müssen wissen, von wem deine E-Mails kommen. Der Inhaber dieses Arbeitsbereichs kann das unter E-Mail-Einstellungen ausfüllen, frag ihn danach. Dann kannst du senden.',
  'mail.send.keepSending': 'Weiter senden',
}
