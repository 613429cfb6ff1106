import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} pessoa aceitou receber seus e-mails.',
  'mail.send.estimateSegment.one':
    '{n} pessoa aceitou receber seus e-mails. Ela recebe se estiver neste grupo.',
  'mail.send.fixFirst.one': 'Corrija antes {n} problema em Verificações.',
  'mail.line.sent.one': 'Enviado em {date} para {n} pessoa.',
  'mail.send.summary': 'Sai {when}, para {who}.',
  'mail.send.begins': 'Começa a sair {when}, para {who}.',
  'mail.send.rightAway': 'agora mesmo',
  'mail.send.at': 'em {date}',
  'mail.send.afterReview': 'assim que o Brindlemark liberar',
  'mail.send.afterReviewAt': 'assim que o Brindlemark liberar, e não antes de {date}',
  'mail.send.waiting':
    'Mais {n} pessoas esperam: o Brindlemark ainda está conferindo como elas disseram sim. Elas só recebem este e-mail se isso terminar antes de ele sair.',
  'mail.send.waiting.one':
    'Mais {n} pessoa espera: o Brindlemark ainda está conferindo como ela disse sim. Ela só recebe este e-mail se isso terminar antes de ele sair.',
  'mail.send.spreadsDays':
    'Você pode enviar {cap} e-mails por dia, então leva cerca de {days} dias até todo mundo receber.',
  'mail.send.behind':
    'Outro e-mail seu está com seu primeiro grupo pequeno até mais ou menos {date}. Este sai depois disso.',
  'mail.send.farMore':
    'Agora ele chega a {people} pessoas, e não a {before}. Veja os números de novo antes de enviar.',
  'mail.send.closed': 'O envio está desativado para este espaço de trabalho.',
  'mail.send.hold.admin': 'precisamos olhar seus e-mails antes. Avisamos você quando terminar.',
  'mail.send.hold.sample_failed':
    'um primeiro grupo pequeno teve problemas demais com seu e-mail. Estamos olhando e avisamos você.',
  'mail.send.hold.repeat_pause':
    'dois dos seus e-mails foram interrompidos em 30 dias. Estamos olhando e avisamos você.',
  'mail.send.upTo': 'até {n} pessoas',
  'mail.send.upTo.one': '{n} pessoa',
  'mail.send.group': 'todo mundo do grupo "{name}" que aceitou receber',
  'mail.send.groupGone': 'Este grupo foi apagado. Escolha quem recebe o e-mail.',
  'mail.send.noSender':
    'As pessoas precisam saber de quem vêm seus e-mails. Depois de preencher isso, você já pode enviar.',
  'mail.send.noSenderYet':
    'As pessoas precisam saber de quem vêm seus e-mails. Peça ao dono deste espaço de trabalho para preencher isso em Configurações de e-mail. Depois você já pode enviar.',
  'mail.send.keepSending': 'Continuar enviando',
}
