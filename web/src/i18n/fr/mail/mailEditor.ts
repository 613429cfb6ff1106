/*
 * French wording for the mail editor: field labels, keyboard help for moving blocks, size limits
 * and the notices around AI text. Block limits arrive through {n}, so with n = 40 the room notice
 * reads "Un e-mail peut contenir 40 blocs" and the number never needs editing here.
 */
import type { mailEditor as mailEditorEn } from '../../en/mail/mailEditor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Each text here also stands in newMail.ts under the newMail prefix with identical wording, so a
 * change to one belongs in the other too. The drag help describes a key sequence (space, arrows,
 * space, Échap) and must match what the keys do. The one-minute delay in goesOut is fixed text,
 * not a slot.
 */
export const mailEditor: LanguagePackTexts<typeof mailEditorEn> = {
  'mail.editor.goesOut':
    'Cet e-mail part tout seul. Vos modifications s’appliquent une minute après votre dernier mot.',
  'mail.editor.toAutomation': 'Retour à l’automatisation',
  'mail.editor.ready': 'Votre nouvel e-mail est prêt.',
  'mail.editor.templateName': 'Donnez d’abord un nom au modèle.',
  'mail.editor.textFull': 'C’est plus qu’un bloc ne peut contenir. Mettez la suite dans un autre bloc Texte.',
  'mail.editor.linkRefused':
    'Ce n’est ni l’adresse d’une page ni une adresse e-mail. Écrivez-la comme https://exemple.fr.',
  'mail.editor.ai.room': 'Un e-mail peut contenir {n} blocs. La suite a été laissée de côté.',
  'mail.editor.ai.noDraft': 'Aucun texte reçu. Réessayez.',
  'mail.editor.ai.blockGone': 'Ce texte n’est plus dans l’e-mail.',
  'mail.editor.ai.blockChanged': 'Le texte a été modifié entre-temps. Reformulez-le encore une fois.',
  'mail.editor.ai.missed':
    'Là où vous avez modifié l’e-mail vous-même entre-temps, votre version est conservée.',
  'mail.editor.caption': 'Légende',
  'mail.editor.linkLong': 'Cette adresse est trop longue pour un e-mail. Utilisez-en une plus courte.',
  'mail.editor.dragHelp':
    'Appuyez sur la barre d’espace pour saisir le bloc, sur les flèches pour le déplacer, puis à nouveau sur la barre d’espace pour le déposer. Échap le laisse où il était.',
  'mail.editor.subject': 'Objet',
  'mail.editor.subjectHint': 'Ce que l’on voit en premier dans la boîte de réception',
  'mail.editor.preheader': 'Texte d’aperçu',
  'mail.editor.preheaderHint': 'La ligne affichée après l’objet',
  'mail.editor.mailFull': 'Un e-mail peut contenir {n} blocs. Supprimez-en un d’abord.',
  'mail.editor.columnFull': 'Une colonne peut contenir {n} blocs. Supprimez-en un d’abord.',
  'mail.editor.name': 'Nom de l’e-mail',
  'mail.editor.ai.applied': 'C’est maintenant dans l’e-mail.',
}
