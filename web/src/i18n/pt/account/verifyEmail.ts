/*
 * Portuguese texts for the page behind the confirmation link in the mail. They cover asking for
 * the tap that confirms, having to sign in first, being signed in with another account, success
 * and failure.
 */
import type { verifyEmail as verifyEmailEn } from '../../en/account/verifyEmail.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'verifyEmail.confirm' is named in 'verifyEmail.signInText' and in 'access.verify.text', so its
 * wording has to match there. {email} in 'verifyEmail.otherText' is the account now signed in, not
 * the one that got the mail. The two hints for a failed link differ in where to get a new one:
 * 'deadHint' offers it on this page, 'failedHint' sends the reader to the app.
 */
export const verifyEmail: LanguagePackTexts<typeof verifyEmailEn> = {
  'verifyEmail.askTitle': 'Confirme seu e-mail',
  'verifyEmail.askText':
    'Toque no botão para confirmar que este endereço é seu. Só faça isso se você criou uma conta Brindlemark com ele.',
  'verifyEmail.confirm': 'Confirmar meu e-mail',
  'verifyEmail.signInTitle': 'Entre para confirmar',
  'verifyEmail.signInText':
    'Entre com a conta que recebeu este e-mail. Depois toque em Confirmar meu e-mail. Assim, só você pode confirmar seu endereço.',
  'verifyEmail.signIn': 'Entrar',
  'verifyEmail.cannotSignIn':
    'Não consegue entrar? Toque em "Esqueceu a senha?" na página de login. O link que enviamos também confirma seu endereço.',
  'verifyEmail.otherTitle': 'Este link é de outra conta',
  'verifyEmail.otherText': 'Você entrou como {email}. Saia e entre com a conta que recebeu este e-mail.',
  'verifyEmail.signOut': 'Sair e trocar de conta',
  'verifyEmail.doneTitle': 'E-mail confirmado',
  'verifyEmail.doneText': 'Obrigado. Continue no Brindlemark para terminar a configuração.',
  'verifyEmail.continue': 'Continuar',
  'verifyEmail.failedTitle': 'O link não funcionou',
  'verifyEmail.deadHint': 'Abra o e-mail mais recente do Brindlemark ou peça um link novo aqui.',
  'verifyEmail.failedHint': 'Abra o e-mail mais recente do Brindlemark ou envie um link novo pelo app.',
}
