/*
 * Holds the French texts for the list of automations: what starts each one, on which posts it
 * works, its figures, and the questions asked before deleting it. Triggers and places are separate
 * phrases, so a line can be put together from a text such as "Commentaire avec {words}" and one
 * such as "sur toutes les publications". Page titles, the empty state and the pause and activate
 * labels complete the set.
 */
import type { flows as flowsEn } from '../../en/flows/flows.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Phrases that begin in lower case are meant to continue a line, so a capital would look wrong in
 * the middle of it. flows.list.anyWord fits into {words}: "Commentaire avec n’importe quel mot".
 * The delete warnings have a plural and a form ending in 1, because verbs and pronouns change too:
 * "2 publications à venir en ont besoin" against "1 publication à venir en a besoin".
 * flows.list.clicksTotal keeps {unique} people apart from {total} openings, as one person may open
 * a link several times.
 */
export const flows: LanguagePackTexts<typeof flowsEn> = {
  'flows.activate': 'Activer',
  'flows.chat.text':
    'Le message d’accueil, les amorces de conversation, le menu et la réponse par défaut de chaque compte.',
  'flows.chat.title': 'Dans la discussion',
  'flows.delete': 'Supprimer l’automatisation',
  'flows.editTitle': 'Modifier l’automatisation',
  'flows.empty': 'Aucune automatisation pour l’instant',
  'flows.emptyText':
    'Quelqu’un commente « prix » sous votre publication et reçoit vos tarifs en message privé quelques secondes plus tard. Vous préparez tout ça en quelques minutes.',
  'flows.list.anyWord': 'n’importe quel mot',
  'flows.list.bound': 'Publications associées : {n}',
  'flows.list.clicks': 'Ont ouvert le lien',
  'flows.list.clicksTotal': 'Personnes : {unique}, ouvertures : {total}',
  'flows.list.completed': 'Ont tout reçu',
  'flows.list.ctr': '{pct} % de clics',
  'flows.list.defaultReplies': 'Réponses envoyées',
  'flows.list.defaultReply': 'Quand rien d’autre ne répond',
  'flows.list.deleteConfirm':
    'Supprimer « {name} » ? L’automatisation cesse aussitôt de répondre, et ses chiffres disparaissent avec elle.',
  'flows.list.deleteLive':
    '{n} publications en ligne y renvoient. Les personnes qui y commentent ne recevront plus de réponse.',
  'flows.list.deleteLive1':
    '{n} publication en ligne y renvoie. Les personnes qui y commentent ne recevront plus de réponse.',
  'flows.list.deleteWaiting':
    '{n} publications à venir en ont besoin. Choisissez-leur ensuite une autre automatisation.',
  'flows.list.deleteWaiting1':
    '{n} publication à venir en a besoin. Choisissez-lui ensuite une autre automatisation.',
  'flows.list.emails': 'Adresses e-mail',
  'flows.list.entered': 'Ont commencé',
  'flows.list.failed': 'Non envoyés',
  'flows.list.hours': 'de {from} à {to}',
  'flows.list.linkAndQr': 'Lien et QR code',
  'flows.list.mentions': 'Mentions',
  'flows.list.onAny': 'sur toutes les publications',
  'flows.list.onBound': 'sur les publications que vous y associez',
  'flows.list.onDm': 'Message avec {words}',
  'flows.list.onMention': 'Mention dans une story',
  'flows.list.onNext': 'sur votre prochaine publication',
  'flows.list.onOnePost': 'sur 1 publication',
  'flows.list.onPost': 'sur {n} publications',
  'flows.list.onRef': 'Discussion ouverte par le lien {code}',
  'flows.list.onStory': 'Réponse à une story avec {words}',
  'flows.list.onStoryAny': 'Toutes les réponses aux stories',
  'flows.list.pinned': 'Sur la publication',
  'flows.list.refClicks': 'Sont venus par le lien',
  'flows.list.retrying': 'Nouvel essai en cours',
  'flows.list.storyReplies': 'Réponses aux stories',
  'flows.newFlow': 'Nouvelle automatisation',
  'flows.newTitle': 'Nouvelle automatisation',
  'flows.off': 'En pause',
  'flows.on': 'Active',
  'flows.onComment': 'Commentaire avec {words}',
  'flows.pause': 'Mettre en pause',
  'flows.subtitle': 'Chacun reçoit une réponse en quelques secondes, même quand vous êtes occupé.',
  'flows.title': 'Automatisations',
}
