/*
 * Supplies the German wording for sending one e-mail: who gets it, when it leaves, why it is held
 * and what became of an action. The object holds plain strings and does no formatting, so
 * placeholders such as {when} stay literal text until a caller fills them. Some entries are whole
 * sentences, others are lower-case fragments without a full stop that fit into a slot of another
 * entry. The English module is imported as a type, so it shapes the object at compile time and
 * this import adds no runtime load.
 */
import type { newSending as newSendingEn } from '../../en/mail/newSending.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The fragments for {when} and {who} must fit both newSending.summary and newSending.begins, so
 * check a change in each. With newSending.at at 3. Mai and newSending.everyone at 200, the summary
 * reads "Die E-Mail geht am 3. Mai raus, an bis zu 200 Personen." A .one entry still prints {n}
 * but changes noun and verb, as in "1 weitere Person wartet". The six actions send, schedule,
 * edit, pause, resume and cancel each have two texts: unsure leaves the outcome open, while
 * notDone states that nothing changed. Keep them apart, or a user may repeat a send that went
 * through.
 */
export const newSending: PackTexts<typeof newSendingEn> = {
  'mail.send.estimate.one': '{n} Person hat Ja zu deinen E-Mails gesagt.',
  'mail.send.estimateSegment.one':
    '{n} Person hat Ja zu deinen E-Mails gesagt. Sie bekommt die E-Mail, wenn sie in dieser Gruppe ist.',
  'mail.send.fixFirst.one': 'Behebe zuerst {n} Problem unter Prüfungen.',
  'mail.line.sent.one': 'Am {date} an {n} Person gesendet.',
  'newSending.summary': 'Die E-Mail geht {when} raus, an {who}.',
  'newSending.begins': 'Der Versand beginnt {when}, an {who}.',
  'newSending.now': 'sofort',
  'newSending.at': 'am {date}',
  'newSending.afterReview': 'nach der Prüfung durch Brindlemark',
  'newSending.afterReviewAt': 'nach der Prüfung durch Brindlemark und frühestens am {date}',
  'newSending.waiting':
    '{n} weitere Personen warten: Brindlemark prüft noch, wie sie zugestimmt haben. Sie bekommen diese E-Mail nur, wenn das vor dem Versand fertig ist.',
  'newSending.waiting.one':
    '{n} weitere Person wartet: Brindlemark prüft noch, wie sie zugestimmt hat. Sie bekommt diese E-Mail nur, wenn das vor dem Versand fertig ist.',
  'newSending.spreads':
    'Du kannst {cap} E-Mails am Tag senden. Bis alle sie haben, dauert es also etwa {days} Tage.',
  'newSending.behind':
    'Eine andere deiner E-Mails ist noch bis etwa {date} bei ihrer ersten kleinen Gruppe. Diese geht danach raus.',
  'newSending.farMore':
    'Jetzt erreicht sie {people} Personen, nicht {before}. Sieh dir die Zahlen noch mal an, bevor du sie sendest.',
  'newSending.closed': 'Der Versand ist für diesen Arbeitsbereich ausgeschaltet.',
  'newSending.hold.admin': 'Wir müssen uns deine E-Mails erst ansehen. Danach schreiben wir dir.',
  'newSending.hold.sample_failed':
    'Bei einer ersten kleinen Gruppe gab es zu viele Probleme mit deiner E-Mail. Wir schauen es uns an und schreiben dir.',
  'newSending.hold.repeat_pause':
    'Zwei deiner E-Mails wurden innerhalb von 30 Tagen gestoppt. Wir schauen sie uns an und schreiben dir.',
  'newSending.everyone': 'bis zu {n} Personen',
  'newSending.everyone.one': '{n} Person',
  'newSending.group': 'alle in „{name}“, die Ja gesagt haben',
  'newSending.groupGone': 'Diese Gruppe wurde gelöscht. Wähle, wer die E-Mail bekommt.',
  'newSending.noSender':
    'Die Leute müssen wissen, von wem deine E-Mails kommen. Sobald das ausgefüllt ist, kannst du senden.',
  'newSending.noSenderYet':
    'Die Leute müssen wissen, von wem deine E-Mails kommen. Der Inhaber dieses Arbeitsbereichs kann das unter E-Mail-Einstellungen ausfüllen, frag ihn danach. Dann kannst du senden.',
  'newSending.keepSending': 'Weiter senden',
  'newSending.unsure.send':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die E-Mail gesendet wurde. Du siehst es hier, sobald es feststeht.',
  'newSending.unsure.schedule':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die E-Mail geplant wurde. Du siehst es hier, sobald es feststeht.',
  'newSending.unsure.edit':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die E-Mail wieder ein Entwurf ist. Du siehst es hier, sobald es feststeht.',
  'newSending.unsure.pause':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob der Versand pausiert wurde. Du siehst es hier, sobald es feststeht.',
  'newSending.unsure.resume':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob der Versand weitergeht. Du siehst es hier, sobald es feststeht.',
  'newSending.unsure.cancel':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob der Versand gestoppt wurde. Du siehst es hier, sobald es feststeht.',
  'newSending.over': 'Die E-Mail war schon bei allen.',
  'newSending.notDone.send': 'Der Server hat nicht geantwortet. Die E-Mail wurde nicht gesendet.',
  'newSending.notDone.schedule': 'Der Server hat nicht geantwortet. Die E-Mail wurde nicht geplant.',
  'newSending.notDone.edit': 'Der Server hat nicht geantwortet. Die E-Mail ist noch kein Entwurf.',
  'newSending.notDone.pause':
    'Der Server hat nicht geantwortet. Der Versand wurde nicht pausiert und läuft weiter.',
  'newSending.notDone.resume': 'Der Server hat nicht geantwortet. Der Versand ist noch pausiert.',
  'newSending.notDone.cancel': 'Der Server hat nicht geantwortet. Der Versand wurde nicht gestoppt.',
}
