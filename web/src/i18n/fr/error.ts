/*
 * Supplies the French messages for failures, from a dead link or lost session to a server that
 * cannot be reached. Each text says what happened and mostly adds what the user can do next.
 * Unlike the imported types, config is a real import, because its support address is written into
 * one of the messages when the module loads.
 */
import { config } from '../../config.ts'
import type { error as errorEn } from '../en/error.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

/**
 * error.notLoaded is a template string, so ${config.supportEmail} is replaced once, at load, and a
 * later change to config would not reach it. Three network cases must stay distinct. With
 * error.unreachable no contact was made, so retrying is the advice. With error.unanswered the
 * change may have gone through, so the user is told to check first, as a blind retry could do it
 * twice. With error.queued the changes are kept on the device and apply once the server answers.
 * The 15 minutes in error.tooManyTries are fixed in the wording and have to match the real waiting
 * time.
 */
export const error: LanguagePackTexts<typeof errorEn> = {
  'error.ours': 'Un problème est survenu de notre côté. Réessayez dans un instant.',
  'error.notDone': 'Ce que vous avez lancé n’a pas abouti.',
  'error.deadLink':
    'Ce lien ne fonctionne plus. Il a déjà servi, il est trop ancien ou un lien plus récent a été envoyé.',
  'error.editAgain': 'Vous pouvez de nouveau faire des modifications ici.',
  'error.onlyLook':
    'Vous pouvez désormais seulement consulter cet espace de travail. Si vous devez y modifier quelque chose, demandez à un propriétaire.',
  'error.refused':
    'Impossible de faire cette modification maintenant. Les données ont peut-être changé entre-temps, ou votre rôle ne le permet pas.',
  'error.tooLarge':
    'Le contenu est trop volumineux pour être enregistré. Raccourcissez-le ou retirez un élément, puis enregistrez à nouveau.',
  'error.workspaceGone': 'Cet espace de travail a été supprimé, ou vous n’en êtes plus membre.',
  'error.copyWords': 'Copier ce que vous avez écrit',
  'error.sessionEnded':
    'Vous avez été déconnecté, comme toujours après un changement de mot de passe sur un autre appareil. Reconnectez-vous pour continuer.',
  'error.show': 'Voir',
  'error.screenBroken': 'Cet écran s’est arrêté',
  'error.screenBrokenText':
    'C’est une erreur de notre part. Réessayez, ou continuez avec le menu : tout fonctionne, sauf cet écran.',
  'error.screenMissing': 'Cet écran ne s’est pas chargé',
  'error.screenMissingText':
    'Vérifiez votre connexion Internet et réessayez. Si cela ne suffit pas, rechargez la page : il existe peut-être une nouvelle version de Brindlemark.',
  'error.reload': 'Recharger la page',
  'error.notLoaded': `Impossible de charger ceci. Réessayez dans un instant. Si cela ne suffit pas, écrivez à ${config.supportEmail}.`,
  'error.unreachable': 'Impossible de joindre le serveur. Vérifiez votre connexion Internet et réessayez.',
  'error.unanswered':
    'Le serveur n’a pas répondu. Si vous étiez en train de modifier ou d’envoyer quelque chose, cela a peut-être quand même fonctionné. Vérifiez avant de réessayer.',
  'error.file':
    'Un problème est survenu avec ce fichier. Réessayez. Si cela ne suffit pas, rechargez la page ou choisissez un autre fichier.',
  'error.fileSignedOut': 'Vous avez été déconnecté. Connectez-vous et choisissez à nouveau le fichier.',
  'error.fileRoom':
    'Il n’y a pas de place pour ce fichier pour le moment. Réessayez plus tard, ou choisissez un fichier plus petit.',
  'error.tooManyTries':
    'Trop de tentatives. Attendez 15 minutes, ou choisissez un nouveau mot de passe avec le lien que nous pouvons vous envoyer par e-mail.',
  'error.back': 'Vous êtes de nouveau en ligne. Réessayez.',
  'error.queued':
    'Le serveur n’a pas encore répondu. Vos modifications sont gardées sur votre appareil et s’appliqueront dès qu’il répondra.',
}
