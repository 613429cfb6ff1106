/*
 * Holds the German texts added to the workspace settings, nearly all for the list of places where
 * a former name is still in use.
 */
import type { newSettings as newSettingsEn } from '../../en/workspaces/newSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The introduction takes {names}, while the rows take {name} and the last line takes the number
 * {n}; mixing them up fails the placeholder test. The name stands between „ and “, the only pair
 * the German typography check accepts: a closing ” or a missing partner is reported. The two
 * address hints explain that changing an address does not cut off old replies or printed codes.
 */
export const newSettings: PackTexts<typeof newSettingsEn> = {
  'newSettings.support': 'Support von Brindlemark',
  'newSettings.oldName.title': 'Dein alter Name wird noch verwendet',
  'newSettings.oldName.text':
    '„{names}“ steht noch an diesen Stellen. Öffne sie und ändere den Namen. Eine Seite musst du danach neu veröffentlichen.',
  'newSettings.oldName.sender': 'Absender der E-Mails',
  'newSettings.oldName.sendingAddress': 'Absenderadresse: {name}',
  'newSettings.oldName.sendingAddressHint':
    'Wenn du sie änderst, erreichen dich Antworten auf frühere E-Mails trotzdem.',
  'newSettings.oldName.pagesAddress': 'Adresse deiner Seiten: {name}',
  'newSettings.oldName.pagesAddressHint':
    'Wenn du sie änderst, führt die alte trotzdem dorthin, auch von gedruckten Codes aus.',
  'newSettings.oldName.page': 'Seite: {name}',
  'newSettings.oldName.form': 'Anmeldeformular: {name}',
  'newSettings.oldName.mail': 'E-Mail: {name}',
  'newSettings.oldName.flow': 'Automatisierung: {name}',
  'newSettings.oldName.reply': 'Gespeicherte Antwort: {name}',
  'newSettings.oldName.post': 'Beitrag: {name}',
  'newSettings.oldName.voice': 'Markenstimme, nach der neue Texte entstehen',
  'newSettings.oldName.more': 'und {n} weitere',
  'newSettings.oldName.keep': 'Alten Namen dort lassen',
}
