/*
 * Provides the Portuguese texts for the people who oversee sending across workspaces: opening or
 * closing sending, approving large first mails and imports, and resuming what was paused.
 * Questions under the confirm keys spell out the consequence of an action before it is taken. The
 * map is merged into the combined one by messages.ts, and some of its entries are fragments made
 * to be placed inside others.
 */
import type { review as reviewEn } from '../../../en/mail/messages/review.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * importLine is assembled from parts: with list "Clientes", n 80, an approved decision and a
 * passed gate it reads "Clientes: 80 pessoas. Aprovada. O primeiro envio foi bem." That is why the
 * decision and gate texts carry their own full stops, and why decisions are feminine, agreeing
 * with "importação". By contrast, noSender stays in lower case with no full stop so that it can
 * follow "Remetente: ". The figure of 50 people in confirmImport is fixed text and must match the
 * sample rule. Both resume texts for automations warn that the count restarts and refused
 * recipients are tried again.
 */
export const review: LanguagePackTexts<typeof reviewEn> = {
  'mail.review.intro':
    'Espaços de trabalho com o e-mail ativado. Libere o envio para um deles, aprove os primeiros e-mails grandes e as importações, e retome e-mails que pararam.',
  'mail.review.none': 'Nenhum espaço de trabalho está com o e-mail ativado.',
  'mail.review.suspended': 'Suspenso',
  'mail.review.sendingOn': 'Envio liberado',
  'mail.review.sendingOff': 'Envio fechado',
  'mail.review.openSending': 'Liberar o envio',
  'mail.review.closeSending': 'Fechar o envio',
  'mail.review.confirmOpen': 'Deixar este espaço enviar e-mails para seus contatos?',
  'mail.review.sender': 'Remetente: {status} {reason}',
  'mail.review.noSender': 'não configurado',
  'mail.review.makeActive': 'Ativar',
  'mail.review.confirmActive': 'Deixar este espaço enviar de novo?',
  'mail.review.putInReview': 'Colocar em revisão',
  'mail.review.counts': '{total} enviados, {hard} devolvidos, {complained} spam, {unsubs} cancelaram',
  'mail.review.approve': 'Aprovar',
  'mail.review.sendBack': 'Devolver',
  'mail.review.refuse': 'Recusar',
  'mail.review.confirmApprove': 'Aprovar este e-mail? Ele sai no horário marcado.',
  'mail.review.confirmResume': 'Retomar este e-mail? Ele envia o resto.',
  'mail.review.imports': 'Importações',
  'mail.review.importLine': '{list}: {n} pessoas. {decision} {gate}',
  'mail.review.decision.approved': 'Aprovada.',
  'mail.review.decision.rejected': 'Recusada.',
  'mail.review.decision.waiting': 'Aguardando aprovação.',
  'mail.review.gate.passed': 'O primeiro envio foi bem.',
  'mail.review.gate.failed': 'O primeiro envio falhou.',
  'mail.review.gate.waiting': 'O primeiro envio ainda não foi feito.',
  'mail.review.confirmImport':
    'Aprovar esta importação? Os contatos dela passam a poder receber e-mails. O primeiro e-mail para mais de 50 pessoas vai antes para um grupo pequeno.',
  'mail.review.automations': 'Automações pausadas automaticamente',
  'mail.review.automationsNote':
    'O Brindlemark pausou estas automações para proteger os envios. Ao retomar, a contagem recomeça do zero, e quem o SES recusou volta a ser tentado.',
  'mail.review.confirmResumeAutomation':
    'Retomar esta automação? A contagem recomeça do zero, e quem o SES recusou tem mais uma tentativa.',
  'mail.review.automationsError': 'Não foi possível carregar as automações pausadas: {error}',
}
