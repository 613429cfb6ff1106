/*
 * Supplies the Portuguese wording for a support label and for a notice that lists where a former
 * name is still in use, one line per kind of place. The English object is imported as a type only,
 * so it shapes the keys here without being loaded at runtime.
 */
import type { newSettings as newSettingsEn } from '../../en/workspaces/newSettings.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * Brace tokens are ordinary characters in these strings and nothing here fills them, so keep their
 * spelling: {names} in the lead sentence, {name} in a single place's line, {n} in the line that
 * cuts a long list short. Both address hints promise that the old address keeps working after a
 * change, so they must stay true to how addresses are handled.
 */
export const newSettings: PackTexts<typeof newSettingsEn> = {
  'newSettings.support': 'Suporte do Brindlemark',
  'newSettings.oldName.title': 'Seu nome antigo ainda está em uso',
  'newSettings.oldName.text':
    '"{names}" ainda aparece nestes lugares. Abra cada um e mude o nome. Uma página também precisa ser publicada de novo.',
  'newSettings.oldName.sender': 'Remetente dos e-mails',
  'newSettings.oldName.sendingAddress': 'Endereço de envio: {name}',
  'newSettings.oldName.sendingAddressHint':
    'Se você mudar, as respostas a e-mails anteriores continuam chegando.',
  'newSettings.oldName.pagesAddress': 'Endereço das suas páginas: {name}',
  'newSettings.oldName.pagesAddressHint':
    'Se você mudar, o antigo continua levando até elas, também por códigos impressos.',
  'newSettings.oldName.page': 'Página: {name}',
  'newSettings.oldName.form': 'Formulário de inscrição: {name}',
  'newSettings.oldName.mail': 'E-mail: {name}',
  'newSettings.oldName.flow': 'Automação: {name}',
  'newSettings.oldName.reply': 'Resposta salva: {name}',
  'newSettings.oldName.post': 'Post: {name}',
  'newSettings.oldName.voice': 'Voz da marca, que serve de base para novos textos',
  'newSettings.oldName.more': 'e mais {n}',
  'newSettings.oldName.keep': 'Deixar o nome antigo lá',
}
