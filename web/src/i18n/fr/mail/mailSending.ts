import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} personne a dit oui à vos e-mails.',
  'mail.send.estimateSegment.one':
    '{n} personne a dit oui à vos e-mails. Elle le reçoit si elle est dans ce groupe.',
  'mail.send.fixFirst.one': "Corrigez d'abord {n} problème dans Vérifications.",
  'mail.line.sent.one': 'Envoyé le {date} à {n} personne.',
  'mail.send.summary': 'Il part {when}. Destinataires : {who}.',
  'mail.send.begins': 'L’envoi commence {when}. Destinataires : {who}.',
  'mail.send.rightAway': 'tout de suite',
  'mail.send.at': 'le {date}',
  'mail.send.afterReview': 'dès que Brindlemark a donné son accord',
  'mail.send.afterReviewAt': 'dès que Brindlemark a donné son accord, mais pas avant le {date}',
  'mail.send.waiting':
    '{n} autres personnes attendent : Brindlemark vérifie encore comment elles ont dit oui. Elles ne reçoivent cet e-mail que si c’est fini avant son envoi.',
  'mail.send.waiting.one':
    '{n} autre personne attend : Brindlemark vérifie encore comment elle a dit oui. Elle ne reçoit cet e-mail que si c’est fini avant son envoi.',
  'mail.send.spreadsDays':
    'Vous pouvez envoyer {cap} e-mails par jour. Il faut donc environ {days} jours pour que tout le monde l’ait.',
  'mail.send.behind':
    'Un autre de vos e-mails est chez son premier petit groupe jusqu’au {date} environ. Celui-ci part ensuite.',
  'mail.send.farMore':
    'Il touche maintenant {people} personnes, et non {before}. Revoyez les chiffres avant de l’envoyer.',
  'mail.send.closed': 'L’envoi est désactivé pour cet espace de travail.',
  'mail.send.hold.admin': 'nous devons d’abord regarder vos e-mails. Nous vous écrivons quand c’est fait.',
  'mail.send.hold.sample_failed':
    'un premier petit groupe a eu trop de problèmes avec votre e-mail. Nous regardons ce qui se passe et nous vous écrivons.',
  'mail.send.hold.repeat_pause':
    'deux de vos e-mails ont été arrêtés en 30 jours. Nous les regardons et nous vous écrivons.',
  'mail.send.upTo': '{n} personnes au maximum',
  'mail.send.upTo.one': '{n} personne',
  'mail.send.group': 'toutes les personnes de « {name} » qui ont dit oui',
  'mail.send.groupGone': 'Ce groupe a été supprimé. Choisissez qui reçoit l’e-mail.',
  'mail.send.noSender':
    'Les gens doivent savoir de qui viennent vos e-mails. Une fois ces informations remplies, vous pourrez envoyer.',
  'mail.send.noSenderYet':
    'Les gens doivent savoir de qui viennent vos e-mails. Demandez au propriétaire de cet espace de travail de remplir ces informations sous Paramètres e-mail. Vous pourrez ensuite envoyer.',
  'mail.send.keepSending': 'Continuer l’envoi',
}
