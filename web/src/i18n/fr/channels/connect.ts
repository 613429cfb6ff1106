/*
 * Holds the French texts for connecting a social account, from the instructions before sign-in to
 * the result. The step1 and step2 pairs tell the user what to do on the platform and what gets
 * added afterwards, with a generic pair that names no platform. Waiting, connecting and adding
 * texts cover the time in between, and the outcome is a success message, an error or a notice that
 * publishing was not permitted. The texts share {name} for the platform, so one sentence can serve
 * several of them.
 */
import type { connect as connectEn } from '../../en/channels/connect.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Several messages quote a button by its label, so the wording must move together: the denied,
 * expired, noAccounts and platform errors say "Réessayer", which is connect.tryAgain, and
 * connect.publishOff says "Connecter à nouveau", which is connect.connectAgain. The notAvailable
 * error names no button, because trying again would not open the channel. A count has two forms:
 * connect.doneCount.one gives "1 compte connecté" and connect.doneCount gives "3 comptes
 * connectés", with the pronoun changing from "le" to "les" as well. In connect.publishOff,
 * {accounts} is the affected accounts and {name} the platform, so they can't be swapped.
 */
export const connect: LanguagePackTexts<typeof connectEn> = {
  'connect.adding': 'Ajout à cet espace de travail...',
  'connect.closed': 'La page {name} s’est fermée avant la fin. Rien n’a été connecté.',
  'connect.connectAgain': 'Connecter à nouveau',
  'connect.connecting': 'Connexion de votre compte...',
  'connect.continue': 'Continuer vers {name}',
  'connect.doneCount': 'Terminé : {n} comptes connectés. Vous les trouvez sur cette page.',
  'connect.doneCount.one': 'Terminé : {n} compte connecté. Vous le trouvez sur cette page.',
  'connect.err.denied':
    'Brindlemark n’a pas été autorisé sur {name}, donc rien n’a été connecté. Cliquez sur Réessayer et autorisez Brindlemark.',
  'connect.err.expired': 'La connexion a pris trop de temps et s’est arrêtée. Cliquez sur Réessayer.',
  'connect.err.noAccounts':
    '{name} n’a donné aucun compte à Brindlemark. Cliquez sur Réessayer et cochez les comptes que vous voulez ajouter.',
  'connect.err.notAvailable': 'Ce canal n’est pas encore ouvert à cet espace de travail.',
  'connect.err.platform':
    'Un problème est survenu sur {name}, donc rien n’a été connecté. Cliquez sur Réessayer.',
  'connect.generic.step1': 'Connectez-vous à la plateforme et autorisez Brindlemark.',
  'connect.generic.step2': 'Brindlemark ajoute votre compte.',
  'connect.iglogin.step1':
    'Connectez-vous à Instagram avec votre compte professionnel et autorisez Brindlemark.',
  'connect.iglogin.step2': 'Brindlemark ajoute ce compte Instagram.',
  'connect.linkedin.step1': 'Connectez-vous à LinkedIn et autorisez Brindlemark.',
  'connect.linkedin.step2': 'Brindlemark ajoute votre propre profil LinkedIn.',
  'connect.meta.step1':
    'Connectez-vous à Facebook et autorisez Brindlemark. Choisissez toutes les Pages actuelles et futures.',
  'connect.meta.step2': 'Cochez les Pages et les comptes Instagram de cet espace de travail.',
  'connect.nothingPosted':
    'Brindlemark ne publie rien tant que vous n’avez pas créé et programmé une publication.',
  'connect.pinterest.step1': 'Connectez-vous à Pinterest et autorisez Brindlemark.',
  'connect.pinterest.step2': 'Brindlemark ajoute le compte et lit ses tableaux.',
  'connect.platformSaid': 'Réponse de {name} : {text}',
  'connect.publishOff':
    'Brindlemark ne peut pas encore publier sur {accounts}. Sur {name}, la case qui permet à Brindlemark de publier n’était pas cochée. Cliquez sur Connecter à nouveau et laissez toutes les cases cochées.',
  'connect.publishOffLater': 'Plus tard',
  'connect.publishOffPick':
    'Brindlemark ne peut pas publier ici, car la case autorisant la publication n’était pas cochée.',
  'connect.startAgain': 'Recommencer',
  'connect.stepDone': 'Terminé. Le compte apparaît sur cette page.',
  'connect.threads.step1':
    'Connectez-vous à Threads et autorisez Brindlemark. Laissez toutes les cases cochées.',
  'connect.threads.step2': 'Brindlemark ajoute votre profil Threads.',
  'connect.tiktok.step1': 'Connectez-vous à TikTok et autorisez Brindlemark.',
  'connect.tiktok.step2': 'Brindlemark ajoute votre compte TikTok.',
  'connect.title': 'Connecter {name}',
  'connect.tryAgain': 'Réessayer',
  'connect.waiting': 'Connexion à {name} en attente...',
  'connect.waitingHint': '{name} s’ouvre. Dès que vous y aurez autorisé Brindlemark, vous reviendrez ici.',
  'connect.x.step1': 'Connectez-vous à X et autorisez Brindlemark.',
  'connect.x.step2': 'Brindlemark ajoute votre compte X.',
  'connect.youtube.step1':
    'Choisissez votre compte Google et autorisez Brindlemark à mettre des vidéos en ligne. Si Google signale que Brindlemark n’a pas encore été vérifié, cliquez sur Paramètres avancés et continuez.',
  'connect.youtube.step2': 'Brindlemark ajoute votre chaîne YouTube.',
}
