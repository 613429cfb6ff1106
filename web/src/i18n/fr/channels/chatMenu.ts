/*
 * Supplies the French wording for the chat settings of a connected account: the welcome message,
 * start button, conversation starters, menu, default reply and links that open a chat. The object
 * is plain data keyed by message id, with no logic of its own. Short labels sit beside longer
 * hints that explain the same setting, and a few texts report what is live or saved at Meta. The
 * English texts are imported only as a type, so this import adds no English wording at run time.
 */
import type { chatMenu as chatMenuEn } from '../../en/channels/chatMenu.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keys are the shared ids and must stay as they are; only the values are French. Names in single
 * braces, such as {starters} and {items}, are plain characters here and have to keep their
 * spelling to be filled in later. With 3 and 2, channels.profile.metaHas reads "3 sous Amorces de
 * conversation, 2 dans le menu", and its heading repeats channels.profile.starters, so change both
 * together. The limits of 160 characters and four questions are written into the words, while
 * channels.profile.max takes its number from {n}.
 */
export const chatMenu: LanguagePackTexts<typeof chatMenuEn> = {
  'channels.profile.addItem': 'Ajouter un choix',
  'channels.profile.addStarter': 'Ajouter une question',
  'channels.profile.baseLink': 'Lien vers cette discussion',
  'channels.profile.createDefault': 'Créer une réponse par défaut',
  'channels.profile.createFlow': 'Créer une automatisation',
  'channels.profile.defaultReply': 'Réponse par défaut',
  'channels.profile.defaultReplyHint':
    'Envoyée une fois par personne et par jour, quand aucune autre automatisation ne répond. Vous pouvez la limiter à certaines heures, la nuit par exemple.',
  'channels.profile.flow': 'Réponse donnée par',
  'channels.profile.getStarted': 'Bouton Démarrer',
  'channels.profile.getStartedHint':
    'Sur Messenger, les personnes qui vous écrivent pour la première fois appuient d’abord dessus. Sans lui, ni les automatisations ni les liens ci-dessous ne fonctionnent pour elles.',
  'channels.profile.greeting': 'Message d’accueil',
  'channels.profile.greetingHint': 'S’affiche au-dessus du bouton Démarrer. 160 caractères maximum.',
  'channels.profile.growth': 'Liens qui ouvrent une discussion',
  'channels.profile.growthHint':
    'Chaque lien ouvre une discussion avec ce compte et démarre une automatisation. Placez-le dans votre bio, sur un flyer ou, en QR code, sur un écran.',
  'channels.profile.itemType': 'Ce qu’il fait',
  'channels.profile.max': '{n} maximum.',
  'channels.profile.menu': 'Menu de discussion',
  'channels.profile.menuFlow': 'Démarrer une automatisation',
  'channels.profile.menuHint':
    'Toujours à portée de main dans la discussion. Chaque choix démarre une automatisation ou ouvre un lien.',
  'channels.profile.menuTitle': 'Choix',
  'channels.profile.menuUrl': 'Ouvrir un lien',
  'channels.profile.metaGetStarted': 'Le bouton Démarrer est actif.',
  'channels.profile.metaHas':
    'En ligne dans la discussion : {starters} sous Amorces de conversation, {items} dans le menu.',
  'channels.profile.neverSynced': 'Pas encore enregistré chez Meta',
  'channels.profile.newRefFlow': 'Nouveau lien',
  'channels.profile.noFlows': 'Vous n’avez pas encore d’automatisation à démarrer.',
  'channels.profile.noPermission':
    'Meta n’a pas encore approuvé Brindlemark pour cette fonction. Elle marchera ici dès que ce sera fait.',
  'channels.profile.noRefFlows': 'Aucun lien pour l’instant.',
  'channels.profile.pickFlow': 'Choisissez une automatisation',
  'channels.profile.question': 'Question',
  'channels.profile.readFailed': 'Impossible de lire ce qui s’affiche actuellement : {message}',
  'channels.profile.reconnectHint':
    'Une fois l’accord de Meta obtenu, reconnectez ce compte pour qu’il reçoive la nouvelle autorisation.',
  'channels.profile.remove': 'Retirer',
  'channels.profile.save': 'Enregistrer chez Meta',
  'channels.profile.saved': 'Enregistré chez Meta',
  'channels.profile.starters': 'Amorces de conversation',
  'channels.profile.startersHint':
    'Les personnes qui ouvrent une discussion avec vous pour la première fois peuvent toucher l’une de ces questions. Sur Instagram, les liens en demandent au moins une. Jusqu’à quatre.',
  'channels.profile.synced': 'Enregistré chez Meta le {time}',
  'channels.profile.title': 'Paramètres du chat',
}
