/*
 * French wording for sending a mail and following it afterwards. The texts run from choosing
 * recipients and a time, through the progress line of a mail under way, to reasons for a pause,
 * the actions on offer and the final figures. Counts and dates come in through slots, for example
 * "200 sur 900 envoyés." from mail.line.sending with done = 200 and total = 900. The support
 * address in the suspended text is different: it is read from config when the module loads.
 */
import { config } from '../../../../config.ts'
import type { sending as sendingEn } from '../../../en/mail/messages/sending.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The estimate, estimateSegment, fixFirst and mail.line.sent texts are plural; their singular
 * forms sit in ../mailSending.ts under the same key plus .one, so edit both. Pause reasons quote
 * button labels: user says to press Reprendre and checks says Modifier, which must match
 * mail.action.resume and mail.action.edit. Keep capWait and wave distinct, as only the first
 * blames the daily limit. The 1 000 people, two hours and one working day are fixed words, whereas
 * {cap} and {n} are filled. The suspended text needs its backticks for the config value, and the
 * clicksHelp promise describes behaviour, so it must stay true.
 */
export const sending: LanguagePackTexts<typeof sendingEn> = {
  'mail.send.title': 'Envoyer cet e-mail',
  'mail.send.close': 'Fermer',
  'mail.send.who': 'Qui le reçoit',
  'mail.send.everyone': 'Ceux qui ont dit oui à vos e-mails',
  'mail.send.loading': 'On compte qui peut le recevoir…',
  'mail.send.estimate': "Jusqu'à {n} personnes ont dit oui à vos e-mails.",
  'mail.send.estimateSegment':
    "Jusqu'à {n} personnes ont dit oui à vos e-mails. Seules celles de ce groupe le reçoivent.",
  'mail.send.spreads': "Vous pouvez envoyer {cap} e-mails par jour. Tout le monde l'aura vers le {date}.",
  'mail.send.firstSample':
    "Vous n'avez pas encore envoyé d'e-mail à plus de {n} personnes à la fois. Un petit groupe le reçoit donc d'abord. Si tout va bien, les autres le reçoivent environ deux heures plus tard.",
  'mail.send.review':
    'Brindlemark regarde un premier e-mail à plus de 1 000 personnes avant son envoi. Nous répondons en un jour ouvré.',
  'mail.send.nobody': "Personne n'a encore dit oui à vos e-mails, il n'y a donc personne à qui écrire.",
  'mail.send.when': 'Quand',
  'mail.send.now': 'Maintenant',
  'mail.send.later': 'Plus tard',
  'mail.send.timezone': 'Heure de {tz}.',
  'mail.send.fixFirst': "Corrigez d'abord les {n} problèmes dans Vérifications.",
  'mail.send.pickFuture': "Choisissez une heure qui n'est pas encore passée.",
  'mail.send.test': "M'envoyer un test",
  'mail.send.testSent': 'Un test est en route vers {email}.',
  'mail.send.sendNow': 'Envoyer maintenant',
  'mail.send.schedule': 'Programmer',
  'mail.line.scheduled': 'Part le {date}.',
  'mail.line.review': 'Brindlemark le regarde avant son envoi. Nous répondons en un jour ouvré.',
  'mail.line.preparing': 'On cherche toutes les personnes qui ont dit oui à vos e-mails.',
  'mail.line.sample':
    "Un petit groupe l'a reçu d'abord. Si tout va bien, les autres le reçoivent vers le {date}.",
  'mail.line.capWait':
    '{done} sur {total} envoyés. Le reste part à partir du {date}, à cause de la limite par jour.',
  'mail.line.wave': '{done} sur {total} envoyés. La suite part à partir du {date}.',
  'mail.line.held': '{done} sur {total} envoyés. Le reste attend que Brindlemark vérifie un point.',
  'mail.line.sending': '{done} sur {total} envoyés.',
  'mail.line.sent': 'Envoyé le {date} à {n} personnes.',
  'mail.line.cancelled': "Annulé. Personne d'autre ne le reçoit.",
  'mail.line.noRecipients':
    "Personne dans la liste ne pouvait le recevoir le moment venu, donc rien n'a été envoyé.",
  'mail.line.failed': "L'envoi n'a pas pu se faire.",
  'mail.line.senderReview':
    'Il attend que Brindlemark vérifie vos envois. Il partira ensuite, et nous vous écrirons.',
  'mail.line.closed': "L'envoi est désactivé pour cet espace de travail, donc il attend. Rien n'est perdu.",
  'mail.line.suspended': `Cet espace de travail est suspendu, donc rien n'est envoyé. Écrivez à ${config.supportEmail}, et nous réglerons cela.`,
  'mail.pause.user': 'Vous l’avez mis en pause. Appuyez sur Reprendre pour envoyer le reste.',
  'mail.pause.sample_failed':
    "Le petit groupe l'a reçu d'abord, et il y a eu trop de problèmes. Brindlemark s'en occupe.",
  'mail.pause.bounces': "Trop d'adresses ne fonctionnaient pas. Brindlemark s'en occupe.",
  'mail.pause.complaints': "Trop de personnes l'ont signalé comme spam. Brindlemark s'en occupe.",
  'mail.pause.unsubscribes': "Trop de personnes se sont désabonnées. Brindlemark s'en occupe.",
  'mail.pause.blocks': "Des messageries ont commencé à le bloquer. Brindlemark s'en occupe.",
  'mail.pause.reject': "Amazon, qui distribue nos e-mails, a refusé un message. Brindlemark s'en occupe.",
  'mail.pause.checks':
    "Un lien ou une image n'a pas passé la dernière vérification avant l'envoi. Appuyez sur Modifier, corrigez le problème et renvoyez l'e-mail.",
  'mail.pause.tenant': "Amazon a mis en pause les e-mails de cet espace de travail. Brindlemark s'en occupe.",
  'mail.pause.account': "Les e-mails sont en pause pour tout Brindlemark pour le moment. Rien n'est perdu.",
  'mail.pause.admin': "Brindlemark doit le regarder avant l'envoi du reste.",
  'mail.pause.no_recipients': 'Personne dans la liste ne pouvait le recevoir.',
  'mail.action.yes': 'Oui',
  'mail.action.edit': 'Modifier',
  'mail.action.pause': 'Mettre en pause',
  'mail.action.resume': 'Reprendre',
  'mail.action.cancel': "Annuler l'envoi",
  'mail.action.copy': 'Copier dans un nouveau brouillon',
  'mail.confirm.cancel':
    "Annuler l'envoi de cet e-mail ? Personne d'autre ne le recevra. Vous ne pourrez pas le relancer.",
  'mail.stat.sent': 'Envoyés',
  'mail.stat.delivered': 'Livrés',
  'mail.stat.bounced': 'Pas arrivés',
  'mail.stat.unsubscribed': 'Désabonnés',
  'mail.stat.complained': 'Signalés comme spam',
  'mail.stat.clicksTitle': 'Clics sur chaque lien',
  'mail.stat.clicksHelp': 'Nous comptons les clics sur chaque lien. Nous ne suivons pas qui a cliqué.',
}
