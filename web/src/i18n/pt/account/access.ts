/*
 * Portuguese texts for the steps between creating an account and getting in: confirm the address,
 * ask for early access, wait on the list, or be turned down. The key's second part names the step,
 * and the waiting and refusal texts take the site name and support address from config.
 */
import { config } from '../../../config.ts'
import type { access as accessEn } from '../../en/account/access.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'access.verify.text' tells the reader to tap "Confirmar meu e-mail", which is the button label
 * 'verifyEmail.confirm', so the two have to change together. {email} is left for display time,
 * also in strings without backticks.
 */
export const access: LanguagePackTexts<typeof accessEn> = {
  'access.otherAccount': 'Usar outra conta',
  'access.verify.title': 'Confirme seu e-mail',
  'access.verify.text':
    'Enviamos um link para {email}. Abra o link e toque em Confirmar meu e-mail. Se for preciso, entre antes com esta conta. Depois volte para cá.',
  'access.verify.hint':
    'O e-mail não chegou depois de alguns minutos? Olhe na pasta de spam ou envie o link de novo.',
  'access.verify.done': 'Já confirmei meu e-mail',
  'access.verify.resend': 'Enviar o link de novo',
  'access.verify.notYet': 'O endereço ainda não foi confirmado. Abra primeiro o link do e-mail.',
  'access.verify.sent': 'Um link novo está a caminho de {email}.',
  'access.request.title': 'Peça acesso antecipado',
  'access.request.text':
    'O Brindlemark está em acesso antecipado enquanto terminamos os últimos detalhes. Conte um pouco sobre você, e liberamos sua entrada assim que der.',
  'access.request.name': 'Seu nome',
  'access.request.company': 'Marca ou empresa',
  'access.request.website': 'Site ou Instagram (opcional)',
  'access.request.reason': 'Para que você quer usar o Brindlemark? (opcional)',
  'access.request.send': 'Pedir acesso',
  'access.pending.title': 'Você está na lista',
  'access.pending.text':
    'Obrigado pelo interesse. Liberamos algumas contas novas por vez e mandamos um e-mail para {email} assim que a sua estiver pronta.',
  'access.pending.site': `Saiba mais em ${config.siteName}`,
  'access.rejected.title': 'Ainda não está aberto para esta conta',
  'access.rejected.text': `Não podemos abrir o Brindlemark para esta conta agora. Dúvidas? Escreva para ${config.supportEmail}.`,
}
