/*
 * Holds the French texts for the list of people who commented but did not get the automation's
 * message. A row can combine a status, the reason it failed, why it cannot be sent now and, once
 * it went out, how it was sent. These groups are told apart by the middle of the key: status,
 * reason, cannot and sentBy. The remaining texts cover the banner, the empty list, loading trouble
 * and the resend button.
 */
import type { flowFailures as flowFailuresEn } from '../../en/flows/flowFailures.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The last part of a grouped key, such as rate_limited, is a code and must not be translated.
 * channel_off, flow_off and too_old occur under both reason and cannot: the first says why the
 * message failed, the second what blocks sending it now. The 7 days appear in both too_old texts
 * and must agree. The banner puts its numbers after a colon, so "Messages non envoyés : 1" and
 * "Messages non envoyés : 5" need no separate singular. Strings with a straight apostrophe are in
 * double quotes, since it would end a single-quoted one. sentBy.manual quotes the sendAgain label.
 */
export const flowFailures: LanguagePackTexts<typeof flowFailuresEn> = {
  'flows.failures.banner': 'Messages non envoyés : {failed}. Nouvel essai en cours : {retrying}.',
  'flows.failures.busy': "L'envoi est en cours. Revenez voir dans une minute.",
  'flows.failures.cannot.channel_off': "Reconnectez le compte dans Canaux pour l'envoyer.",
  'flows.failures.cannot.flow_off': "Activez l'automatisation pour l'envoyer.",
  'flows.failures.cannot.too_old': "Le commentaire a plus de 7 jours, l'envoi n'est donc plus possible.",
  'flows.failures.commented': 'Commentaire du {when}',
  'flows.failures.empty': 'Tous ceux qui ont commenté ont reçu leur message.',
  'flows.failures.emptyOld':
    "Des messages n'ont pas été envoyés, mais ils sont trop anciens pour s'afficher ici.",
  'flows.failures.intro': "Ces personnes ont commenté, mais n'ont pas reçu le message de « {name} ».",
  'flows.failures.loadError':
    'Impossible de charger la liste. Fermez cette fenêtre et rouvrez-la dans un moment.',
  'flows.failures.reason.already_replied': 'La personne avait déjà reçu une réponse sur cette publication.',
  'flows.failures.reason.automation_off': 'Les automatisations sont désactivées pour cette personne.',
  'flows.failures.reason.blocked': 'Meta a bloqué les messages de ce compte pour le moment.',
  'flows.failures.reason.channel_off': "Le compte est en pause ou n'est pas connecté.",
  'flows.failures.reason.comment_gone': 'Le commentaire a été supprimé.',
  'flows.failures.reason.flow_off': "L'automatisation a été désactivée ou modifiée.",
  'flows.failures.reason.meta_busy': 'Meta a eu un problème passager.',
  'flows.failures.reason.no_permission':
    "Brindlemark n'a pas le droit d'envoyer des messages depuis ce compte. Reconnectez-le dans Canaux et autorisez tout.",
  'flows.failures.reason.opted_out': 'Cette personne a demandé à ne pas recevoir de messages.',
  'flows.failures.reason.paused': "L'un de vous a répondu à cette personne.",
  'flows.failures.reason.person_unavailable':
    'Cette personne ne peut pas recevoir de messages pour le moment.',
  'flows.failures.reason.rate_limited': 'Meta nous a demandé de ralentir un moment.',
  'flows.failures.reason.reconnect':
    'Meta ne nous laisse plus accéder à ce compte. Reconnectez-le dans Canaux.',
  'flows.failures.reason.refused': "Meta n'a pas accepté le message.",
  'flows.failures.reason.suspended': "L'espace de travail est suspendu.",
  'flows.failures.reason.too_old': 'Le commentaire a plus de 7 jours.',
  'flows.failures.reason.unknown': 'Un problème est survenu de notre côté.',
  'flows.failures.retryingNote': "Nous continuons d'essayer pendant 24 heures au maximum.",
  'flows.failures.sendAgain': 'Renvoyer',
  'flows.failures.sentBy.later_comment': "La personne a commenté à nouveau et l'a reçu à ce moment-là.",
  'flows.failures.sentBy.manual': "L'un de vous a appuyé sur Renvoyer.",
  'flows.failures.sentBy.retry': "Envoyé lors d'un nouvel essai.",
  'flows.failures.show': 'Voir qui',
  'flows.failures.someone': "Quelqu'un",
  'flows.failures.status.failed': 'Non envoyé',
  'flows.failures.status.retrying': 'Nouvel essai à {time}',
  'flows.failures.status.sent': 'Envoyé',
  'flows.failures.status.skipped': 'Arrêté',
  'flows.failures.stillNot': "L'envoi a encore échoué.",
  'flows.failures.title': 'Messages non envoyés',
}
