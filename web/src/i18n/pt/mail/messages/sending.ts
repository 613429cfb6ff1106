/*
 * Gives the Portuguese texts for sending a mail, from choosing recipients and time to progress,
 * pauses, actions and results. The groups follow that course: mail.send covers the choices
 * beforehand, mail.line the current state, mail.pause the reason for a stop, and mail.stat the
 * figures. One entry takes the support address from config as the module loads; the other
 * placeholders remain literal until display. Singular partners for four of the counted texts live
 * in ../mailSending.ts.
 */
import { config } from '../../../../config.ts'
import type { sending as sendingEn } from '../../../en/mail/messages/sending.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * Four progress lines share the opening "{done} de {total} enviados" and differ in what follows:
 * sending adds nothing, capWait blames the daily limit, wave announces the next part and held says
 * a check is under way. With 400 of 900 sent, wave starts "400 de 900 enviados." and then gives a
 * date. Pause texts quote the buttons "Retomar" and "Editar", so they must follow
 * mail.action.resume and mail.action.edit. The 1.000-person review threshold and two-hour sample
 * wait are fixed wording, unlike {n} and {cap}. clicksHelp promises that clickers are not
 * recorded, which binds how clicks are counted.
 */
export const sending: LanguagePackTexts<typeof sendingEn> = {
  'mail.send.title': 'Enviar este e-mail',
  'mail.send.close': 'Fechar',
  'mail.send.who': 'Quem recebe',
  'mail.send.everyone': 'Quem aceitou receber e-mails',
  'mail.send.loading': 'Contando quem pode receber…',
  'mail.send.estimate': 'Até {n} pessoas aceitaram receber seus e-mails.',
  'mail.send.estimateSegment':
    'Até {n} pessoas aceitaram receber seus e-mails. Só quem está neste grupo recebe.',
  'mail.send.spreads': 'Você pode enviar {cap} e-mails por dia. Todo mundo recebe até mais ou menos {date}.',
  'mail.send.firstSample':
    'Você ainda não enviou um e-mail para mais de {n} pessoas de uma vez, por isso um grupo pequeno recebe antes. Se tudo correr bem, as outras pessoas recebem cerca de duas horas depois.',
  'mail.send.review':
    'O Brindlemark olha um primeiro e-mail para mais de 1.000 pessoas antes de ele sair. Respondemos em um dia útil.',
  'mail.send.nobody': 'Ninguém aceitou receber seus e-mails ainda, então não há para quem enviar.',
  'mail.send.when': 'Quando',
  'mail.send.now': 'Agora',
  'mail.send.later': 'Mais tarde',
  'mail.send.timezone': 'Horário de {tz}.',
  'mail.send.fixFirst': 'Corrija antes os {n} problemas em Verificações.',
  'mail.send.pickFuture': 'Escolha um horário que ainda não passou.',
  'mail.send.test': 'Enviar um teste para mim',
  'mail.send.testSent': 'Um teste está a caminho de {email}.',
  'mail.send.sendNow': 'Enviar agora',
  'mail.send.schedule': 'Agendar',
  'mail.line.scheduled': 'Sai em {date}.',
  'mail.line.review': 'O Brindlemark olha o e-mail antes de ele sair. Respondemos em um dia útil.',
  'mail.line.preparing': 'Reunindo todo mundo que aceitou receber seus e-mails.',
  'mail.line.sample':
    'Um grupo pequeno recebeu primeiro. Se tudo correr bem, as outras pessoas recebem a partir de {date}, mais ou menos.',
  'mail.line.capWait':
    '{done} de {total} enviados. O resto sai a partir de {date}, por causa do limite diário.',
  'mail.line.wave': '{done} de {total} enviados. A próxima parte sai a partir de {date}.',
  'mail.line.held': '{done} de {total} enviados. O resto espera enquanto o Brindlemark confere uma coisa.',
  'mail.line.sending': '{done} de {total} enviados.',
  'mail.line.sent': 'Enviado em {date} para {n} pessoas.',
  'mail.line.cancelled': 'Cancelado. Ninguém mais recebe.',
  'mail.line.noRecipients': 'Ninguém da lista podia receber na hora do envio, então nada foi enviado.',
  'mail.line.failed': 'Não foi possível enviar.',
  'mail.line.senderReview':
    'Está esperando enquanto o Brindlemark confere seus envios. Sai assim que isso terminar, e nós avisamos você.',
  'mail.line.closed':
    'O envio está desativado para este espaço de trabalho, então o e-mail espera. Nada se perde.',
  'mail.line.suspended': `Este espaço de trabalho está suspenso, então nada é enviado. Escreva para ${config.supportEmail} e resolvemos juntos.`,
  'mail.pause.user': 'Você pausou. Toque em Retomar para enviar o resto.',
  'mail.pause.sample_failed':
    'O grupo pequeno recebeu primeiro, e surgiram problemas demais. O Brindlemark está olhando.',
  'mail.pause.bounces': 'Endereços demais não funcionaram. O Brindlemark está olhando.',
  'mail.pause.complaints': 'Gente demais marcou como spam. O Brindlemark está olhando.',
  'mail.pause.unsubscribes': 'Gente demais se descadastrou. O Brindlemark está olhando.',
  'mail.pause.blocks':
    'Alguns provedores de e-mail começaram a bloquear a mensagem. O Brindlemark está olhando.',
  'mail.pause.reject':
    'A Amazon, que entrega nossos e-mails, recusou uma mensagem. O Brindlemark está olhando.',
  'mail.pause.checks':
    'Um link ou uma imagem não passou na última verificação antes do envio. Toque em Editar, corrija e envie de novo.',
  'mail.pause.tenant': 'A Amazon pausou os e-mails deste espaço de trabalho. O Brindlemark está olhando.',
  'mail.pause.account': 'O e-mail está pausado em todo o Brindlemark por enquanto. Nada se perde.',
  'mail.pause.admin': 'O Brindlemark precisa olhar antes de o resto sair.',
  'mail.pause.no_recipients': 'Ninguém da lista podia receber.',
  'mail.action.yes': 'Sim',
  'mail.action.edit': 'Editar',
  'mail.action.pause': 'Pausar',
  'mail.action.resume': 'Retomar',
  'mail.action.cancel': 'Cancelar o envio',
  'mail.action.copy': 'Copiar para um novo rascunho',
  'mail.confirm.cancel':
    'Parar de enviar este e-mail? Ninguém mais vai receber, e não dá para retomar depois.',
  'mail.stat.sent': 'Enviados',
  'mail.stat.delivered': 'Entregues',
  'mail.stat.bounced': 'Não chegaram',
  'mail.stat.unsubscribed': 'Cancelaram',
  'mail.stat.complained': 'Marcados como spam',
  'mail.stat.clicksTitle': 'Cliques por link',
  'mail.stat.clicksHelp': 'Contamos os cliques em cada link. Não registramos quem clicou.',
}
