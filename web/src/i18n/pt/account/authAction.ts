/*
 * Portuguese texts for someone who opens an account link of a kind the app doesn't use. A title
 * and a text cover password links, confirmation links and the remaining kinds, and point to the
 * app's own mails instead.
 */
import { config } from '../../../config.ts'
import type { authAction as authActionEn } from '../../en/account/authAction.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'authAction.resetText' quotes the label in 'auth.forgot'. Only 'authAction.otherText' needs
 * backticks, for the support address.
 */
export const authAction: LanguagePackTexts<typeof authActionEn> = {
  'authAction.resetTitle': 'Defina uma nova senha',
  'authAction.resetText':
    'O Brindlemark envia seus próprios e-mails de senha. Abra a página de login, digite seu e-mail e toque em "Esqueceu a senha?". Enviamos um link para você definir uma nova senha.',
  'authAction.verifyTitle': 'Confirme seu e-mail no Brindlemark',
  'authAction.verifyText':
    'O Brindlemark confirma endereços com um e-mail próprio. Entre, e se o seu ainda precisar ser confirmado, o app envia um link.',
  'authAction.otherTitle': 'Este link não é usado',
  'authAction.otherText': `O Brindlemark não usa este tipo de link. Se você não esperava o e-mail, pode ignorá-lo. Dúvidas? Escreva para ${config.supportEmail}.`,
  'authAction.nothingChanged': 'Abrir este link não mudou nada na sua conta.',
  'authAction.signIn': 'Ir para o login',
}
