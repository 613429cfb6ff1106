/*
 * French wording for the editor under the newMail prefix. It repeats the texts of mailEditor.ts
 * and adds those for a draft that can no longer be saved: deleted, no longer a draft, changed by
 * someone else, or opened by a person who may now just read.
 */
import type { newMail as newMailEn } from '../../en/mail/newMail.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The lost texts tell the writer where their words are now, and keepAsNew and discard name the two
 * ways out, so keep them consistent. In lost.contested and lost.role the words remain on this
 * device, which the reader must learn before choosing to discard. {n} carries the block limit for
 * the mail, the column and the AI notice.
 */
export const newMail: PackTexts<typeof newMailEn> = {
  'newMail.goesOut':
    'Cet e-mail part tout seul. Vos modifications s’appliquent une minute après votre dernier mot.',
  'newMail.toAutomation': 'Retour à l’automatisation',
  'newMail.ready': 'Votre nouvel e-mail est prêt.',
  'newMail.templateName': 'Donnez d’abord un nom au modèle.',
  'newMail.textFull': 'C’est plus qu’un bloc ne peut contenir. Mettez la suite dans un autre bloc Texte.',
  'newMail.linkRefused':
    'Ce n’est ni l’adresse d’une page ni une adresse e-mail. Écrivez-la comme https://exemple.fr.',
  'newMail.ai.room': 'Un e-mail peut contenir {n} blocs. La suite a été laissée de côté.',
  'newMail.ai.noDraft': 'Aucun texte reçu. Réessayez.',
  'newMail.ai.blockGone': 'Ce texte n’est plus dans l’e-mail.',
  'newMail.ai.blockChanged': 'Le texte a été modifié entre-temps. Reformulez-le encore une fois.',
  'newMail.ai.missed': 'Là où vous avez modifié l’e-mail vous-même entre-temps, votre version est conservée.',
  'newMail.caption': 'Légende',
  'newMail.linkLong': 'Cette adresse est trop longue pour un e-mail. Utilisez-en une plus courte.',
  'newMail.dragHelp':
    'Appuyez sur la barre d’espace pour saisir le bloc, sur les flèches pour le déplacer, puis à nouveau sur la barre d’espace pour le déposer. Échap le laisse où il était.',
  'newMail.subject': 'Objet',
  'newMail.subjectHint': 'Ce que l’on voit en premier dans la boîte de réception',
  'newMail.preheader': 'Texte d’aperçu',
  'newMail.preheaderHint': 'La ligne affichée après l’objet',
  'newMail.lost.gone':
    'Quelqu’un a supprimé cet e-mail alors que vous l’aviez ouvert. Votre texte est toujours là.',
  'newMail.lost.locked': 'Cet e-mail n’est plus un brouillon. Vos dernières modifications n’y figurent pas.',
  'newMail.lost.contested':
    'Quelqu’un d’autre a modifié cet e-mail depuis. Ce que vous avez écrit se trouve seulement sur cet appareil.',
  'newMail.keepAsNew': 'Garder ma version comme nouvel e-mail',
  'newMail.discard': 'Abandonner ma version',
  'newMail.lost.role':
    'Vous pouvez désormais seulement consulter cet espace de travail. Ce que vous avez écrit reste sur cet appareil jusqu’à ce que vous puissiez écrire à nouveau.',
  'newMail.mailFull': 'Un e-mail peut contenir {n} blocs. Supprimez-en un d’abord.',
  'newMail.columnFull': 'Une colonne peut contenir {n} blocs. Supprimez-en un d’abord.',
  'newMail.name': 'Nom de l’e-mail',
  'newMail.ai.applied': 'C’est maintenant dans l’e-mail.',
}
