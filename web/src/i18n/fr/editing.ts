import type { editing as editingEn } from '../en/editing.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const editing: LanguagePackTexts<typeof editingEn> = {
  'editing.discard': 'Abandonner',
  'editing.keepMine': 'Utiliser ma version',
  'editing.onlyLook':
    'Vous pouvez maintenant seulement consulter ce qui est ici : ceci n’est donc pas enregistré. Votre texte reste sur cet appareil. Demandez à un propriétaire de vous laisser modifier, ou copiez-le et envoyez-le à quelqu’un qui le peut.',
  'editing.overtaken': 'Ceci vient d’être modifié ailleurs. Relisez-le, puis appuyez à nouveau.',
  'editing.overwrite': 'Ceci a été modifié ailleurs entre-temps. Voici ce qui est enregistré maintenant :',
  'editing.replace': 'Remplacer',
  'editing.savedHere': 'Enregistré sur cet appareil',
  'editing.savedNow': 'Voici ce qui est enregistré maintenant :',
  'editing.undo': 'Annuler les modifications',
  'editing.unsavable':
    'Ceci n’est pas enregistré : quelqu’un l’a supprimé, envoyé ou publié entre-temps, ou vous ne pouvez plus le modifier. Copiez votre texte si vous en avez encore besoin.',
  'editing.unsaved': 'Pas encore enregistré',
}
