/*
 * Portuguese wording for sending an e-mail: who gets it and when, why it waits, and what is known
 * after the server fails to answer. Some values are whole sentences, while others are lowercase
 * fragments that fit the {when} and {who} slots of the summary and begins texts. Keys ending in
 * .one hold the singular as a complete text, because verbs and pronouns change along with the
 * noun. The four keys that start with mail. appear here in the singular only.
 */
import type { newSending as newSendingEn } from '../../en/mail/newSending.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * Keep the fragments lowercase and without a full stop, or they break the sentence around them.
 * With when = "agora mesmo" and who = "até 40 pessoas", summary reads "Sai agora mesmo, para até
 * 40 pessoas."; the singular drops "até", giving "para 1 pessoa". The hold.* texts also start in
 * lowercase, as the continuation of a sentence. unsure.* and notDone.* cover the same six actions
 * but promise different things: unsure leaves the outcome open, notDone states that the action did
 * not happen. Mixing them up could lead someone to send twice.
 */
export const newSending: PackTexts<typeof newSendingEn> = {
  'mail.send.estimate.one': '{n} pessoa aceitou receber seus e-mails.',
  'mail.send.estimateSegment.one':
    '{n} pessoa aceitou receber seus e-mails. Ela recebe se estiver neste grupo.',
  'mail.send.fixFirst.one': 'Corrija antes {n} problema em Verificações.',
  'mail.line.sent.one': 'Enviado em {date} para {n} pessoa.',
  'newSending.summary': 'Sai {when}, para {who}.',
  'newSending.begins': 'Começa a sair {when}, para {who}.',
  'newSending.now': 'agora mesmo',
  'newSending.at': 'em {date}',
  'newSending.afterReview': 'assim que o Brindlemark liberar',
  'newSending.afterReviewAt': 'assim que o Brindlemark liberar, e não antes de {date}',
  'newSending.waiting':
    'Mais {n} pessoas esperam: o Brindlemark ainda está conferindo como elas disseram sim. Elas só recebem este e-mail se isso terminar antes de ele sair.',
  'newSending.waiting.one':
    'Mais {n} pessoa espera: o Brindlemark ainda está conferindo como ela disse sim. Ela só recebe este e-mail se isso terminar antes de ele sair.',
  'newSending.spreads':
    'Você pode enviar {cap} e-mails por dia, então leva cerca de {days} dias até todo mundo receber.',
  'newSending.behind':
    'Outro e-mail seu está com seu primeiro grupo pequeno até mais ou menos {date}. Este sai depois disso.',
  'newSending.farMore':
    'Agora ele chega a {people} pessoas, e não a {before}. Veja os números de novo antes de enviar.',
  'newSending.closed': 'O envio está desativado para este espaço de trabalho.',
  'newSending.hold.admin': 'precisamos olhar seus e-mails antes. Avisamos você quando terminar.',
  'newSending.hold.sample_failed':
    'um primeiro grupo pequeno teve problemas demais com seu e-mail. Estamos olhando e avisamos você.',
  'newSending.hold.repeat_pause':
    'dois dos seus e-mails foram interrompidos em 30 dias. Estamos olhando e avisamos você.',
  'newSending.everyone': 'até {n} pessoas',
  'newSending.everyone.one': '{n} pessoa',
  'newSending.group': 'todo mundo do grupo "{name}" que aceitou receber',
  'newSending.groupGone': 'Este grupo foi apagado. Escolha quem recebe o e-mail.',
  'newSending.noSender':
    'As pessoas precisam saber de quem vêm seus e-mails. Depois de preencher isso, você já pode enviar.',
  'newSending.noSenderYet':
    'As pessoas precisam saber de quem vêm seus e-mails. Peça ao dono deste espaço de trabalho para preencher isso em Configurações de e-mail. Depois você já pode enviar.',
  'newSending.keepSending': 'Continuar enviando',
  'newSending.unsure.send':
    'O servidor não respondeu, e ainda não dá para saber se o e-mail foi enviado. Você vê isso aqui assim que der para saber.',
  'newSending.unsure.schedule':
    'O servidor não respondeu, e ainda não dá para saber se o e-mail foi agendado. Você vê isso aqui assim que der para saber.',
  'newSending.unsure.edit':
    'O servidor não respondeu, e ainda não dá para saber se o e-mail voltou a ser rascunho. Você vê isso aqui assim que der para saber.',
  'newSending.unsure.pause':
    'O servidor não respondeu, e ainda não dá para saber se o envio foi pausado. Você vê isso aqui assim que der para saber.',
  'newSending.unsure.resume':
    'O servidor não respondeu, e ainda não dá para saber se o envio continua. Você vê isso aqui assim que der para saber.',
  'newSending.unsure.cancel':
    'O servidor não respondeu, e ainda não dá para saber se o envio foi cancelado. Você vê isso aqui assim que der para saber.',
  'newSending.over': 'O e-mail já tinha saído para todo mundo.',
  'newSending.notDone.send': 'O servidor não respondeu. O e-mail não foi enviado.',
  'newSending.notDone.schedule': 'O servidor não respondeu. O e-mail não foi agendado.',
  'newSending.notDone.edit': 'O servidor não respondeu. O e-mail ainda não voltou a ser rascunho.',
  'newSending.notDone.pause': 'O servidor não respondeu. O envio não foi pausado e continua.',
  'newSending.notDone.resume': 'O servidor não respondeu. O envio continua pausado.',
  'newSending.notDone.cancel': 'O servidor não respondeu. O envio não foi cancelado.',
}
