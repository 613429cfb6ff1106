/*
 * Contains French messages for editing and publishing landing pages when something gets in the
 * way: a suspended workspace, a full page, a conflicting edit or a server that does not answer.
 * The lost group explains why a user's text could not be kept on the page and where it remains,
 * and keepAsNew and discard word the two ways out. The unsure and notDone groups cover publishing,
 * unpublishing and deleting.
 */
import type { newPages as newPagesEn } from '../../en/pages/newPages.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * unsure and notDone must stay distinct: unsure reports an unknown result and promises an update,
 * while notDone states that nothing changed and ends with "Réessayez". Inviting a retry in unsure
 * could make someone repeat an action that already worked. The lost texts reassure in different
 * ways: gone says the text is still there, contested says it exists on this device alone, and role
 * says it stays there until editing is possible again. {n} in blocksFull carries the block limit,
 * so that number needs no edit here.
 */
export const newPages: PackTexts<typeof newPagesEn> = {
  'newPages.suspended':
    'Cet espace de travail est suspendu. Jusqu’à sa réouverture, les visiteurs voient que vos pages ne sont plus disponibles.',
  'newPages.closed': 'Vos pages d’atterrissage sont désactivées',
  'newPages.closedText':
    'Les visiteurs voient qu’elles ne sont plus disponibles. Rien n’est perdu. Écrivez à {email} si vous voulez en savoir plus.',
  'newPages.look': 'Aperçu',
  'newPages.write': 'Modifier',
  'newPages.removed': 'Supprimé.',
  'newPages.undo': 'Annuler',
  'newPages.blocksFull': 'Une page peut contenir {n} blocs. Supprimez-en un d’abord.',
  'newPages.printed': 'Les QR codes imprimés de cette page cessent aussi de fonctionner.',
  'newPages.full': 'Il n’y a plus de place pour cela. Supprimez d’abord autre chose.',
  'newPages.noPosts': 'Les visiteurs ne voient rien ici tant que vous n’avez rien publié avec une photo.',
  'newPages.answer': 'Réponse',
  'newPages.noSender':
    'Personne ne peut encore s’inscrire ici, car vos e-mails n’ont pas d’expéditeur validé.',
  'newPages.toSender': 'Ouvrir Paramètres e-mail',
  'newPages.noQr': 'Impossible de créer le QR code. Essayez plutôt SVG.',

  'newPages.lost.gone':
    'Quelqu’un a supprimé cette page alors que vous l’aviez ouverte. Votre texte est toujours là.',
  'newPages.lost.contested':
    'Quelqu’un d’autre a modifié le même texte depuis. Le vôtre se trouve seulement sur cet appareil.',
  'newPages.lost.role':
    'Vous pouvez désormais seulement consulter cet espace de travail. Ce que vous avez écrit reste sur cet appareil jusqu’à ce que vous puissiez à nouveau faire des modifications.',
  'newPages.keepAsNew': 'Garder ma version comme nouvelle page',
  'newPages.discard': 'Abandonner ma version',

  'newPages.unsure.publish':
    'Le serveur n’a pas répondu, et on ne sait pas encore si la page est en ligne. Vous le verrez ici dès que ce sera clair.',
  'newPages.unsure.unpublish':
    'Le serveur n’a pas répondu, et on ne sait pas encore si la page est hors ligne. Vous le verrez ici dès que ce sera clair.',
  'newPages.unsure.delete':
    'Le serveur n’a pas répondu, et on ne sait pas encore si la page est supprimée. Vous le verrez ici dès que ce sera clair.',
  'newPages.notDone.publish': 'Le serveur n’a pas répondu. La page n’a pas été publiée. Réessayez.',
  'newPages.notDone.unpublish': 'Le serveur n’a pas répondu. La page est toujours en ligne. Réessayez.',
  'newPages.notDone.delete': 'Le serveur n’a pas répondu. La page n’a pas été supprimée. Réessayez.',
}
