/*
 * Holds the French wording for sending one e-mail: who gets it, when it leaves, why it is held,
 * and what is known after the server fails to answer. Some entries are whole sentences with named
 * slots, others are lower-case fragments shaped to fill those slots, so the two kinds have to be
 * edited together. The English module is imported as a type only, so it shapes the checking of
 * this object and adds nothing at run time. Entries ending in .one carry the singular form, with
 * verbs and pronouns changed as well as the noun.
 */
import type { newSending as newSendingEn } from '../../en/mail/newSending.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The fragments now, at, afterReview and afterReviewAt fit {when}, and group and everyone fit
 * {who}; they have no capital or full stop because the sentence around them supplies both. With
 * now and everyone at 12, summary reads "Il part tout de suite. Destinataires : 12 personnes au
 * maximum." The unsure and notDone groups cover the same six actions but differ in certainty:
 * unsure says the outcome is not known yet, notDone says the action did not happen, so their
 * wording must not be swapped. Curly apostrophes can stand inside single quotes; fixFirst has a
 * straight one and therefore needs double quotes.
 */
export const newSending: PackTexts<typeof newSendingEn> = {
  'mail.send.estimate.one': '{n} personne a dit oui à vos e-mails.',
  'mail.send.estimateSegment.one':
    '{n} personne a dit oui à vos e-mails. Elle le reçoit si elle est dans ce groupe.',
  'mail.send.fixFirst.one': "Corrigez d'abord {n} problème dans Vérifications.",
  'mail.line.sent.one': 'Envoyé le {date} à {n} personne.',
  'newSending.summary': 'Il part {when}. Destinataires : {who}.',
  'newSending.begins': 'L’envoi commence {when}. Destinataires : {who}.',
  'newSending.now': 'tout de suite',
  'newSending.at': 'le {date}',
  'newSending.afterReview': 'dès que Brindlemark a donné son accord',
  'newSending.afterReviewAt': 'dès que Brindlemark a donné son accord, mais pas avant le {date}',
  'newSending.waiting':
    '{n} autres personnes attendent : Brindlemark vérifie encore comment elles ont dit oui. Elles ne reçoivent cet e-mail que si c’est fini avant son envoi.',
  'newSending.waiting.one':
    '{n} autre personne attend : Brindlemark vérifie encore comment elle a dit oui. Elle ne reçoit cet e-mail que si c’est fini avant son envoi.',
  'newSending.spreads':
    'Vous pouvez envoyer {cap} e-mails par jour. Il faut donc environ {days} jours pour que tout le monde l’ait.',
  'newSending.behind':
    'Un autre de vos e-mails est chez son premier petit groupe jusqu’au {date} environ. Celui-ci part ensuite.',
  'newSending.farMore':
    'Il touche maintenant {people} personnes, et non {before}. Revoyez les chiffres avant de l’envoyer.',
  'newSending.closed': 'L’envoi est désactivé pour cet espace de travail.',
  'newSending.hold.admin': 'nous devons d’abord regarder vos e-mails. Nous vous écrivons quand c’est fait.',
  'newSending.hold.sample_failed':
    'un premier petit groupe a eu trop de problèmes avec votre e-mail. Nous regardons ce qui se passe et nous vous écrivons.',
  'newSending.hold.repeat_pause':
    'deux de vos e-mails ont été arrêtés en 30 jours. Nous les regardons et nous vous écrivons.',
  'newSending.everyone': '{n} personnes au maximum',
  'newSending.everyone.one': '{n} personne',
  'newSending.group': 'toutes les personnes de « {name} » qui ont dit oui',
  'newSending.groupGone': 'Ce groupe a été supprimé. Choisissez qui reçoit l’e-mail.',
  'newSending.noSender':
    'Les gens doivent savoir de qui viennent vos e-mails. Une fois ces informations remplies, vous pourrez envoyer.',
  'newSending.noSenderYet':
    'Les gens doivent savoir de qui viennent vos e-mails. Demandez au propriétaire de cet espace de travail de remplir ces informations sous Paramètres e-mail. Vous pourrez ensuite envoyer.',
  'newSending.keepSending': 'Continuer l’envoi',
  'newSending.unsure.send':
    'Le serveur n’a pas répondu, et on ne sait pas encore si l’e-mail est parti. Vous le verrez ici dès que ce sera clair.',
  'newSending.unsure.schedule':
    'Le serveur n’a pas répondu, et on ne sait pas encore si l’e-mail est programmé. Vous le verrez ici dès que ce sera clair.',
  'newSending.unsure.edit':
    'Le serveur n’a pas répondu, et on ne sait pas encore si l’e-mail est redevenu un brouillon. Vous le verrez ici dès que ce sera clair.',
  'newSending.unsure.pause':
    'Le serveur n’a pas répondu, et on ne sait pas encore si l’envoi est en pause. Vous le verrez ici dès que ce sera clair.',
  'newSending.unsure.resume':
    'Le serveur n’a pas répondu, et on ne sait pas encore si l’envoi continue. Vous le verrez ici dès que ce sera clair.',
  'newSending.unsure.cancel':
    'Le serveur n’a pas répondu, et on ne sait pas encore si l’envoi est annulé. Vous le verrez ici dès que ce sera clair.',
  'newSending.over': 'L’e-mail était déjà parti à tout le monde.',
  'newSending.notDone.send': 'Le serveur n’a pas répondu. L’e-mail n’a pas été envoyé.',
  'newSending.notDone.schedule': 'Le serveur n’a pas répondu. L’e-mail n’a pas été programmé.',
  'newSending.notDone.edit': 'Le serveur n’a pas répondu. L’e-mail n’est pas encore redevenu un brouillon.',
  'newSending.notDone.pause': 'Le serveur n’a pas répondu. L’envoi n’a pas été mis en pause et continue.',
  'newSending.notDone.resume': 'Le serveur n’a pas répondu. L’envoi est toujours en pause.',
  'newSending.notDone.cancel': 'Le serveur n’a pas répondu. L’envoi n’a pas été annulé.',
}
