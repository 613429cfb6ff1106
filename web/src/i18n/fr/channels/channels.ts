/*
 * Supplies the French wording for connecting social accounts and keeping them connected. It covers
 * the connection choices and what each network demands, the picking of accounts for a workspace,
 * Pinterest boards, channel states, and the reasons a connection stopped working. Most error texts
 * pair a cause with the action that repairs it, so the two halves should stay together. The alert
 * table uses the same channels prefix with an extra alert segment. The strings are constants,
 * checked against the type of the English table.
 */
import type { channels as channelsEn } from '../../en/channels/channels.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Many messages tell the user to click « Reconnecter », the label stored under channels.reconnect,
 * so renaming it means updating those sentences too. Similar errors are not interchangeable: of
 * the two YouTube removal texts, just one says that data kept about the channel was deleted. The
 * Facebook hint warns that each new selection replaces the previous one, so ticking a single Page
 * disconnects others elsewhere. The own-profile text explains that someone else reconnecting adds
 * a new channel while the old one still expires. The TikTok and YouTube hints describe limits that
 * last until verification ends.
 */
export const channels: LanguagePackTexts<typeof channelsEn> = {
  'channels.alreadyConnected': 'déjà connecté',
  'channels.chatMenu': 'Menu de discussion',
  'channels.connect': 'Connecter',
  'channels.count': 'Connectés : {n}',
  'channels.disconnect': 'Déconnecter',
  'channels.disconnectConfirm':
    'Déconnecter {name} ? Les publications programmées sur ce canal échoueront jusqu’à sa reconnexion.',
  'channels.emptyText': 'Connectez Instagram, Facebook, Threads ou LinkedIn pour commencer à programmer.',
  'channels.emptyTextYoutube':
    'Connectez Instagram, Facebook, Threads, LinkedIn ou YouTube pour commencer à programmer.',
  'channels.emptyTitle': 'Aucun compte connecté pour l’instant',
  'channels.err.pagePermission':
    'Brindlemark n’a pas obtenu l’accès complet à cette Page. Cliquez sur Reconnecter et, dans la fenêtre de Facebook, autorisez toutes vos Pages.',
  'channels.err.pinterestAccess':
    'Pinterest n’accepte plus notre accès à ce compte. Cliquez sur Reconnecter et connectez-vous à nouveau.',
  'channels.err.revoked':
    'L’accès a été retiré du côté de Facebook, par exemple après un changement de mot de passe. Cliquez sur Reconnecter.',
  'channels.err.tiktokAccess':
    'TikTok n’accepte plus notre accès à ce compte. Cliquez sur Reconnecter et connectez-vous à nouveau.',
  'channels.err.tiktokPermission':
    'TikTok n’a pas autorisé Brindlemark à publier sur ce compte. Cliquez sur Reconnecter et acceptez toutes les autorisations.',
  'channels.err.tokenExpired':
    'Facebook n’accepte plus notre accès à ce compte. Cliquez sur Reconnecter et connectez-vous à nouveau.',
  'channels.err.xAccess':
    'X n’accepte plus notre accès à ce compte. Cliquez sur Reconnecter et connectez-vous à nouveau.',
  'channels.err.youtubeAccessRemoved':
    'L’accès a été retiré dans votre compte Google. Cliquez sur Reconnecter pour publier à nouveau sur cette chaîne.',
  'channels.err.youtubeRevoked':
    'L’accès a été retiré dans votre compte Google, et Brindlemark a supprimé ce qui était conservé sur cette chaîne. Cliquez sur Reconnecter pour y publier à nouveau.',
  'channels.expiringSoon':
    'Cliquez sur Reconnecter avant cette date. Sinon, plus rien ne sera publié sur ce compte jusqu’à la reconnexion.',
  'channels.iglogin': 'Instagram seul',
  'channels.igloginHint':
    'Pour un compte Instagram sans page Facebook. Vous vous connectez avec Instagram, et Brindlemark n’accède qu’à ce compte.',
  'channels.inboxOff':
    'Les messages et commentaires de ce compte n’arrivent pas dans Brindlemark : la boîte de réception reste vide et les automatisations ne répondent pas. Cliquez sur Reconnecter pour y remédier.',
  'channels.linkedin': 'Profil LinkedIn',
  'channels.linkedinHint':
    'Les publications paraissent sur votre propre profil LinkedIn. LinkedIn vous demande de vous reconnecter tous les 60 jours ; la date s’affiche sous le compte. Les pages d’entreprise viendront plus tard.',
  'channels.meta': 'Instagram + Facebook',
  'channels.metaAllPagesHint':
    'Dans la fenêtre de Facebook, choisissez « toutes les Pages actuelles et futures » (ou cochez chaque Page et compte Instagram que vous gérez). Facebook remplace à chaque fois votre choix précédent : si vous ne cochez qu’une Page, les autres sont déconnectées de vos autres espaces de travail. Vous choisissez à l’étape suivante les comptes de cet espace de travail.',
  'channels.notConnected': 'Non connecté',
  'channels.ownProfile':
    'C’est le profil personnel de {name}, donc {name} est la seule personne à pouvoir le renouveler. Si quelqu’un d’autre clique sur Reconnecter et se connecte, son propre profil est ajouté comme nouveau canal, et celui-ci expire quand même.',
  'channels.phase': 'Prévu en phase {n}',
  'channels.pickConfirm': 'Ajouter la sélection ({n})',
  'channels.pickText':
    'Seuls les comptes que vous cochez sont ajoutés à {ws}. Décochez ce qui appartient à une autre marque.',
  'channels.pinterest.boardName': 'Nom du tableau',
  'channels.pinterest.boardNamePlaceholder': 'Recettes d’été',
  'channels.pinterest.createBoard': 'Créer le tableau',
  'channels.pinterest.defaultBoard': 'Tableau par défaut',
  'channels.pinterest.needsReconnect':
    'Reconnectez Pinterest pour permettre à Brindlemark de créer des tableaux.',
  'channels.pinterest.newBoard': 'Nouveau tableau',
  'channels.pinterest.newBoardHint':
    'Brindlemark crée un tableau public sur votre compte Pinterest. Tout le monde peut le voir sur Pinterest.',
  'channels.pinterest.noBoards':
    'Ce compte n’a pas encore de tableau, donc rien ne peut être épinglé. Cliquez sur Nouveau tableau, ou créez un tableau sur Pinterest et cliquez sur Actualiser les tableaux.',
  'channels.pinterest.pickBoard': 'Choisissez un tableau',
  'channels.pinterest.refreshBoards': 'Actualiser les tableaux',
  'channels.pinterestHint':
    'Les épingles vont dans un tableau du compte Pinterest avec lequel vous vous connectez. Choisissez le tableau dans chaque publication, ou laissez faire : l’épingle ira dans le tableau par défaut défini ici.',
  'channels.publishOff':
    'Brindlemark ne peut pas publier ici, car la case autorisant la publication n’était pas cochée à la connexion du compte. Cliquez sur Reconnecter et laissez toutes les cases cochées.',
  'channels.reconnect': 'Reconnecter',
  'channels.reconnectBy': 'Reconnecter au plus tard le {date}',
  'channels.status.active': 'Actif',
  'channels.status.error': 'Erreur',
  'channels.status.expired': 'Reconnexion requise',
  'channels.status.revoked': 'Accès retiré',
  'channels.subtitle': 'Connectez les comptes sur lesquels Brindlemark doit publier.',
  'channels.testing': 'En test',
  'channels.testingHint':
    'Ouvert seulement aux testeurs. Les autres espaces de travail le voient comme à venir.',
  'channels.tiktokHint':
    'Les vidéos vont sur le compte TikTok avec lequel vous vous connectez. Vous choisissez qui peut voir chacune d’elles en rédigeant la publication. TikTok n’a pas encore fini de vérifier Brindlemark : d’ici là, le compte doit être privé, et chaque vidéo est publiée avec la visibilité Moi uniquement.',
  'channels.title': 'Canaux',
  'channels.tokenRanOut':
    'La connexion a expiré. Cliquez sur Reconnecter pour publier à nouveau ici, puis sur Réessayer pour les publications qui ne sont pas parties.',
  'channels.youtubeHint':
    'Les vidéos vont sur la chaîne YouTube que vous choisissez en vous connectant avec Google. Chaque publication a besoin d’une vidéo, et sa première ligne devient le titre. Google n’a pas encore fini de vérifier Brindlemark : un avertissement s’affiche donc à la connexion, et toutes les vidéos restent privées jusqu’à la fin de cette vérification.',
}
