/*
 * Spanish wording for the places where a workspace's former name is still in use, such as sender,
 * addresses, pages, forms and saved replies. It also tells the user what changing an address does
 * to old replies and printed codes, and offers to keep the old name.
 */
import type { newSettings as newSettingsEn } from '../../en/workspaces/newSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * {names} in the introduction stands for the old name or names, while {name} in the rows
 * identifies a single item or address: a value of "Verano" gives "Página: Verano". The two
 * placeholders are not interchangeable.
 */
export const newSettings: PackTexts<typeof newSettingsEn> = {
  'newSettings.support': 'Soporte de Brindlemark',
  'newSettings.oldName.title': 'Tu nombre anterior sigue en uso',
  'newSettings.oldName.text':
    '"{names}" todavía aparece en estos sitios. Ábrelos y cambia el nombre. Una página también hay que volver a publicarla.',
  'newSettings.oldName.sender': 'Remitente de los correos',
  'newSettings.oldName.sendingAddress': 'Dirección de envío: {name}',
  'newSettings.oldName.sendingAddressHint':
    'Si la cambias, las respuestas a correos anteriores te siguen llegando.',
  'newSettings.oldName.pagesAddress': 'Dirección de tus páginas: {name}',
  'newSettings.oldName.pagesAddressHint':
    'Si la cambias, la antigua sigue llevando allí, también desde códigos impresos.',
  'newSettings.oldName.page': 'Página: {name}',
  'newSettings.oldName.form': 'Formulario de registro: {name}',
  'newSettings.oldName.mail': 'Correo: {name}',
  'newSettings.oldName.flow': 'Automatización: {name}',
  'newSettings.oldName.reply': 'Respuesta guardada: {name}',
  'newSettings.oldName.post': 'Publicación: {name}',
  'newSettings.oldName.voice': 'Voz de marca, con la que se escriben los textos nuevos',
  'newSettings.oldName.more': 'y {n} más',
  'newSettings.oldName.keep': 'Dejar ahí el nombre anterior',
}
