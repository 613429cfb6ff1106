/*
 * French wording for dictating a post: the button titles, the progress line and one message for
 * each error code under `dictate.error.`.
 */
import type { dictate as dictateEn } from '../../en/posts/dictate.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Double quotes surround the texts that contain a straight apostrophe. `{elapsed}` and `{max}` are
 * inserted as given, so they must arrive already formatted. The "trois minutes" in
 * 'dictate.startTitle' is fixed wording and does not follow `{max}`.
 */
export const dictate: LanguagePackTexts<typeof dictateEn> = {
  'dictate.cancel': "Annuler l'enregistrement",
  'dictate.error.mic-denied':
    "Brindlemark n'a pas accès au microphone. Autorisez-le dans les réglages du navigateur ou du téléphone, puis réessayez.",
  'dictate.error.mic-failed': "L'enregistrement a échoué. Réessayez.",
  'dictate.error.mic-missing': 'Aucun microphone trouvé.',
  'dictate.error.too-short': "L'enregistrement était trop court. Parlez un peu plus longtemps.",
  'dictate.error.unsupported':
    "Ce navigateur ne peut pas enregistrer de son. Ouvrez Brindlemark dans un navigateur classique comme Safari ou Chrome, pas dans l'application Instagram ou Facebook, ou écrivez au clavier.",
  'dictate.recording': 'Enregistrement {elapsed} sur {max}',
  'dictate.sending': 'Transcription',
  'dictate.start': 'Dicter',
  'dictate.startTitle':
    "Parlez au lieu d'écrire, jusqu'à trois minutes. Le texte arrive dans le champ, où vous pouvez le modifier.",
  'dictate.stop': 'Arrêter et transcrire',
}
