/*
 * Supplies the French wording for the inbox settings: the automation pause, closing conversations,
 * saved replies, tags, contact fields and notifications. Like a plain lookup table, it holds
 * constant strings under flat dotted keys, and its type is derived from the English table through
 * a type-only import that vanishes when compiled.
 */
import type { inboxSettings as inboxSettingsEn } from '../../en/inbox/inboxSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {n} and {name} must survive translation unchanged; with 15, the minutes text reads "15 minutes".
 * {name} plays two roles: in deleteConfirm it marks the item being removed, while in replyHint it
 * is the token users type in a reply, so that hint must show it literally. "Cet élément" keeps the
 * delete question neutral enough for different kinds of item. Colour keys end in an identifier,
 * not a translation: slate reads "Gris" and amber "Jaune", so rewording a label leaves its key
 * alone. The fieldHint text describes the allowed key characters (a to z, digits, underscore) but
 * enforces nothing, so it has to follow any change to that rule.
 */
export const inboxSettings: LanguagePackTexts<typeof inboxSettingsEn> = {
  'chatSettings.subtitle':
    'Réponses enregistrées, étiquettes, champs de contact et pause après votre réponse.',
  'settings.tab.inbox': 'Boîte de réception',
  'settings.inbox.pause': 'Mettre les automatisations en pause après votre réponse',
  'settings.inbox.pauseHint':
    'Quand l’un de vous répond dans une conversation, les automatisations s’y arrêtent pendant cette durée, pour éviter de répondre à deux en même temps.',
  'settings.inbox.pauseOff': 'Pas de pause',
  'settings.inbox.minutes': '{n} minutes',
  'settings.inbox.closeMine': 'Fermer toutes mes conversations',
  'settings.inbox.closedCount': '{n} conversations fermées',
  'settings.inbox.deleteConfirm':
    'Supprimer « {name} » ? Cet élément disparaît pour tout l’espace de travail. Vos conversations et vos contacts sont conservés.',
  'settings.inbox.savedReplies': 'Réponses enregistrées',
  'settings.inbox.replyTitle': 'Titre',
  'settings.inbox.replyText': 'Réponse',
  'settings.inbox.replyHint': '{name} est remplacé par le prénom de la personne.',
  'settings.inbox.fillIn': 'À compléter :',
  'settings.inbox.addReply': 'Ajouter une réponse',
  'settings.inbox.tags': 'Étiquettes',
  'settings.inbox.tagName': 'Étiquette',
  'settings.inbox.tagFolder': 'Dossier (facultatif)',
  'settings.inbox.tagColor': 'Couleur',
  'settings.inbox.color.slate': 'Gris',
  'settings.inbox.color.blue': 'Bleu',
  'settings.inbox.color.green': 'Vert',
  'settings.inbox.color.amber': 'Jaune',
  'settings.inbox.color.red': 'Rouge',
  'settings.inbox.color.purple': 'Violet',
  'settings.inbox.addTag': 'Ajouter une étiquette',
  'settings.inbox.fields': 'Champs de contact',
  'settings.inbox.fieldLabel': 'Champ',
  'settings.inbox.fieldKey': 'Clé',
  'settings.inbox.fieldType': 'Type',
  'settings.inbox.type.text': 'Texte',
  'settings.inbox.type.number': 'Nombre',
  'settings.inbox.type.date': 'Date',
  'settings.inbox.type.datetime': 'Date et heure',
  'settings.inbox.type.boolean': 'Oui ou non',
  'settings.inbox.type.list': 'Liste',
  'settings.inbox.addField': 'Ajouter un champ',
  'settings.inbox.fieldHint':
    'Les champs servent à noter ce que vous voulez retenir de vos clients, une allergie par exemple. Les exports et l’API utilisent la clé du champ : lettres minuscules de a à z, chiffres et traits de soulignement. Si vous supprimez un champ, ce qui est déjà noté chez vos contacts est conservé.',
  'settings.inbox.notifications': 'Notifications',
  'settings.inbox.notificationsHint':
    'Nous vous envoyons un e-mail pour les conversations dont personne ne s’occupe et pour celles qui vous sont attribuées.',
}
