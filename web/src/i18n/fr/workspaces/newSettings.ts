/*
 * French wording for the support label and for the list of places where a workspace's former name
 * still appears. Most entries under `newSettings.oldName.` name one kind of place, and `{name}`
 * tells which item it is.
 */
import type { newSettings as newSettingsEn } from '../../en/workspaces/newSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The plain spaces inside « {names} » are intended: `translate` turns them into non-breaking ones
 * for French. It does so before filling in the names, so spaces within a name stay ordinary. The
 * sender and brand voice entries take no `{name}`. `{n}` in 'newSettings.oldName.more' is the
 * number left over.
 */
export const newSettings: PackTexts<typeof newSettingsEn> = {
  'newSettings.support': 'Support Brindlemark',
  'newSettings.oldName.title': 'Votre ancien nom est encore utilisé',
  'newSettings.oldName.text':
    '« {names} » figure encore à ces endroits. Ouvrez-les et changez le nom. Une page doit aussi être publiée à nouveau.',
  'newSettings.oldName.sender': 'Expéditeur des e-mails',
  'newSettings.oldName.sendingAddress': 'Adresse d’envoi : {name}',
  'newSettings.oldName.sendingAddressHint':
    'Si vous la changez, les réponses aux e-mails déjà envoyés vous parviennent toujours.',
  'newSettings.oldName.pagesAddress': 'Adresse de vos pages : {name}',
  'newSettings.oldName.pagesAddressHint':
    'Si vous la changez, l’ancienne y mène toujours, même depuis des codes imprimés.',
  'newSettings.oldName.page': 'Page : {name}',
  'newSettings.oldName.form': 'Formulaire d’inscription : {name}',
  'newSettings.oldName.mail': 'E-mail : {name}',
  'newSettings.oldName.flow': 'Automatisation : {name}',
  'newSettings.oldName.reply': 'Réponse enregistrée : {name}',
  'newSettings.oldName.post': 'Publication : {name}',
  'newSettings.oldName.voice': 'Ton de la marque, dont s’inspirent les nouveaux textes',
  'newSettings.oldName.more': 'et {n} de plus',
  'newSettings.oldName.keep': 'Y laisser l’ancien nom',
}
