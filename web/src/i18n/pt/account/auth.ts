/*
 * Portuguese texts for signing in, signing up and asking for a new password, together with the
 * messages for when one of these fails. The error texts mostly say what to do next, such as using
 * the mail address when the Google window won't open.
 */
import { config } from '../../../config.ts'
import type { auth as authEn } from '../../en/account/auth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Hyphenated endings under 'auth.err.' match Firebase Auth codes without 'auth/'; camelCase ones
 * such as 'googleSignUp' and 'tooManySignUps' are not such codes. Here 'invalid-credential' leaves
 * open whether the address or the password is wrong, unlike 'wrong-password'. The label
 * 'auth.forgot' is quoted word for word in 'auth.err.google', 'authAction.resetText' and
 * 'verifyEmail.cannotSignIn', so new wording has to go into all four. 'auth.referred' has no entry
 * because it is on the English-only list in packTexts.ts.
 */
export const auth: LanguagePackTexts<typeof authEn> = {
  'auth.tagline1': 'É só falar',
  'auth.tagline2': 'e já está no ar.',
  'auth.signIn': 'Entrar',
  'auth.signUp': 'Criar conta',
  'auth.name': 'Nome',
  'auth.email': 'E-mail',
  'auth.password': 'Senha',
  'auth.earlyAccess':
    'O Brindlemark está em acesso antecipado. Crie uma conta: você entra na hora, ou mandamos um e-mail assim que for a sua vez.',
  'auth.continueGoogle': 'Continuar com o Google',
  'auth.haveAccount': 'Já tem uma conta? Entrar',
  'auth.noAccount': 'Criar uma conta',
  'auth.forgot': 'Esqueceu a senha?',
  'auth.fillEmail': 'Digite seu e-mail primeiro.',
  'auth.resetSent': 'Enviamos um link para o seu e-mail. Com ele você cria uma nova senha.',
  'auth.signInInstead': 'Entrar com este e-mail',
  'auth.agree': 'Ao continuar, você aceita os termos e a política de privacidade.',
  'auth.privacy': 'Política de privacidade',
  'auth.terms': 'Termos',
  'auth.err.invalid-credential': 'E-mail ou senha errados.',
  'auth.err.user-not-found': 'Não existe conta com esse e-mail.',
  'auth.err.wrong-password': 'Senha errada.',
  'auth.err.email-already-in-use': 'Esse e-mail já está em uso. Entre com ele.',
  'auth.err.weak-password': 'A senha precisa ter pelo menos 6 caracteres.',
  'auth.err.simplePassword':
    'Esta senha é simples demais. Escolha uma mais longa, com letras maiúsculas, números e símbolos.',
  'auth.err.invalid-email': 'Endereço de e-mail inválido.',
  'auth.err.popup-closed-by-user': 'O login foi cancelado.',
  'auth.err.popup-blocked':
    'Seu navegador bloqueou a janela do Google. Toque no botão de novo ou permita pop-ups nesta página.',
  'auth.err.google':
    'O login do Google não abre. Pode ser a sua conexão ou um bloqueador de anúncios. Entre com seu e-mail. Ainda não tem senha? Toque em "Esqueceu a senha?".',
  'auth.err.googleSignUp':
    'O login do Google não abre. Pode ser a sua conexão ou um bloqueador de anúncios. Crie sua conta com seu e-mail.',
  'auth.err.user-disabled': `Esta conta está fechada. Se você acha que é um engano, escreva para ${config.supportEmail}.`,
  'auth.err.tooManySignUps':
    'Tanta gente está criando conta que não podemos aceitar mais agora. Tente de novo em alguns minutos, alterne entre wifi e dados móveis, ou volte amanhã.',
  'auth.err.generic': 'Algo deu errado.',
}
