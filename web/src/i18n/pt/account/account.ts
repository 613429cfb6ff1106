/*
 * Portuguese texts for the account settings: profile, password change and the choice of optional
 * mails. People who sign in with Google have no password to change, so they get their own
 * explanation and a link for creating one.
 */
import type { account as accountEn } from '../../en/account/account.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The hyphenated endings under 'account.err.' match Firebase Auth error codes without their
 * 'auth/' prefix, so they must keep that exact spelling; 'mismatch' is for two new passwords that
 * differ. 'invalid-credential' and 'wrong-password' share one sentence because here only the
 * current password can be wrong. Under 'account.pref.' a label goes with a second key ending in
 * Hint, which says when that mail is sent.
 */
export const account: LanguagePackTexts<typeof accountEn> = {
  'account.title': 'Conta',
  'account.profile': 'Perfil',
  'account.email': 'E-mail',
  'account.emailHint': 'É o endereço do seu login. Fale com a gente para mudar.',
  'account.password': 'Senha',
  'account.currentPassword': 'Senha atual',
  'account.newPassword': 'Nova senha',
  'account.newPasswordAgain': 'Nova senha outra vez',
  'account.changePassword': 'Trocar senha',
  'account.passwordChanged': 'Senha trocada',
  'account.forgotInstead': 'Esqueceu? Receber um link por e-mail',
  'account.googleOnly':
    'Você entra com o Google, então não há senha para trocar. Se quiser uma, peça um link por e-mail.',
  'account.sendSetLink': 'Receber um link para criar uma senha',
  'account.err.mismatch': 'As duas senhas novas não são iguais.',
  'account.err.invalid-credential': 'A senha atual está errada.',
  'account.err.wrong-password': 'A senha atual está errada.',
  'account.err.weak-password': 'A nova senha precisa ter pelo menos 6 caracteres.',
  'account.err.requires-recent-login': 'Saia, entre de novo e tente outra vez.',
  'account.emails': 'E-mails do Brindlemark',
  'account.emailsText': 'E-mails de login e de segurança são sempre enviados. Estes aqui são opcionais.',
  'account.pref.inbox': 'Caixa de entrada',
  'account.pref.inboxHint': 'Conversas que ninguém assumiu e conversas atribuídas a você.',
  'account.pref.productUpdates': 'Novidades do produto',
  'account.pref.productUpdatesHint': 'Novas funções e mudanças, no máximo algumas vezes por mês.',
  'account.pref.weeklySummary': 'Resumo da semana',
  'account.pref.weeklySummaryHint': 'O que foi publicado e como foi, toda segunda-feira.',
  'account.pref.publishFailures': 'Problemas de publicação',
  'account.pref.publishFailuresHint': 'Quando um post agendado falha ou um canal precisa ser reconectado.',
}
