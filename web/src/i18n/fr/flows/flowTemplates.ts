/*
 * Supplies the French texts for choosing a starting point for an automation, together with the
 * sample content it can begin with. The flows.card texts speak to the account's owner and describe
 * what each kind of automation does. The flows.tpl texts are mostly written in the owner's voice
 * to the people who comment or write, so their "nous" is the business and not this product.
 * Keywords, questions, buttons and follow-ups are separate entries that have to read as one
 * conversation when put together.
 */
import type { flowTemplates as flowTemplatesEn } from '../../en/flows/flowTemplates.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Five samples contain {link}: dmLink, followUp, link, refLink and storyLink. Without it the
 * sentence would announce a link that isn't there. Related samples must agree: the keyword "guide"
 * goes with the offer of a free guide in flows.tpl.opening, and "prix" goes with the price
 * question in flows.tpl.dmOpening. followText and followNo both refer to a button, labelled by
 * followButton. aiInstruction is a directive on how to answer, not a message to send. The six card
 * titles have the same wording as the six flows.tpl...Title entries, so change them in pairs.
 */
export const flowTemplates: LanguagePackTexts<typeof flowTemplatesEn> = {
  'flows.card.comment_to_dm.text':
    'Quelqu’un écrit un mot-clé sous votre publication et reçoit votre lien en message privé.',
  'flows.card.comment_to_dm.title': 'Répondre aux commentaires',
  'flows.card.default_reply.text':
    'Quand aucune autre réponse ne convient, la personne apprend que vous répondrez bientôt. Une fois par jour au maximum.',
  'flows.card.default_reply.title': 'Répondre à tout le reste',
  'flows.card.dm_keyword.text': 'Quelqu’un vous envoie un mot-clé et reçoit aussitôt votre lien.',
  'flows.card.dm_keyword.title': 'Répondre aux messages',
  'flows.card.ref_link.text':
    'Mettez un QR code en vitrine ou un lien en bio. La personne qui l’ouvre est accueillie dans la discussion.',
  'flows.card.ref_link.title': 'Ouvrir une discussion avec un lien',
  'flows.card.story_mention.text': 'Quelqu’un vous identifie dans sa story et reçoit un merci.',
  'flows.card.story_mention.title': 'Répondre aux mentions',
  'flows.card.story_reply.text':
    'Quelqu’un répond à votre story, même par un simple emoji, et vous lui proposez votre lien.',
  'flows.card.story_reply.title': 'Répondre aux réactions à vos stories',
  'flows.name.anyComment': 'Tous les commentaires',
  'flows.name.anyMessage': 'Tous les messages',
  'flows.name.label': 'Nom de l’automatisation (visible par votre équipe seulement)',
  'flows.pickSubtitle':
    'Choisissez un point de départ. Vous pouvez changer chaque mot, et rien n’est envoyé tant que vous n’avez pas enregistré.',
  'flows.pickTitle': 'Que doit faire Brindlemark pour vous ?',
  'flows.tpl.aiInstruction':
    'Répondez en quelques mots, avec chaleur, aux questions sur ce que nous proposons, nos tarifs et nos horaires. En cas de doute, dites que l’un de nous répondra bientôt.',
  'flows.tpl.commentKeyword': 'guide',
  'flows.tpl.defaultReply':
    'Merci pour votre message ! Nous vous répondons vite, généralement sous 24 heures.',
  'flows.tpl.dmKeyword': 'prix',
  'flows.tpl.dmLink': 'Voici nos tarifs. Une question ? N’hésitez pas ! {link}',
  'flows.tpl.dmOpening': 'Bonjour ! Vous voulez voir nos tarifs ?',
  'flows.tpl.emailAsk': 'À quelle adresse e-mail pouvons-nous vous écrire ?',
  'flows.tpl.emailInvalid': 'Il manque quelque chose dans cette adresse. Vous pouvez nous la renvoyer ?',
  'flows.tpl.emailThanks': 'Merci, c’est noté !',
  'flows.tpl.followButton': 'Je vous suis',
  'flows.tpl.followNo':
    'Nous ne vous trouvons pas encore parmi nos abonnés. Suivez-nous, puis appuyez à nouveau sur le bouton.',
  'flows.tpl.followText':
    'Ce lien est réservé à nos abonnés. Suivez-nous, appuyez sur le bouton, et il est à vous.',
  'flows.tpl.followUp': 'C’est encore nous ! Vous avez bien reçu le lien ? Le revoici : {link}',
  'flows.tpl.link': 'Le voici, dites-nous ce que vous en pensez ! {link}',
  'flows.tpl.mentionThanks': 'Merci pour la mention ! Ça nous a fait très plaisir.',
  'flows.tpl.opening': 'Bonjour ! Vous voulez le guide gratuit ?',
  'flows.tpl.openingButton': 'Envoyez-moi le lien',
  'flows.tpl.publicReply': 'C’est envoyé ! Regardez dans vos messages, ou dans les invitations par message.',
  'flows.tpl.publicReply2':
    'Nous venons de vous écrire ! Si vous ne voyez rien, regardez dans les invitations par message.',
  'flows.tpl.publicReply3': 'C’est parti ! Jetez un œil à vos messages, et aux invitations par message.',
  'flows.tpl.refLink': 'C’est par ici : {link}',
  'flows.tpl.refOpening':
    'Bonjour et bienvenue ! Ça fait plaisir de vous voir ici. Vous voulez en savoir plus ?',
  'flows.tpl.storyLink': 'Le voici : {link}',
  'flows.tpl.storyOpening': 'Merci d’avoir répondu à notre story ! Vous voulez le lien ?',
  'flows.tplCommentTitle': 'Répondre aux commentaires',
  'flows.tplDefaultTitle': 'Répondre à tout le reste',
  'flows.tplDmTitle': 'Répondre aux messages',
  'flows.tplMentionTitle': 'Répondre aux mentions',
  'flows.tplRefTitle': 'Ouvrir une discussion avec un lien',
  'flows.tplStoryTitle': 'Répondre aux réactions à vos stories',
}
