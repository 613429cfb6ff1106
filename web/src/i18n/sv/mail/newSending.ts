import type { newSending as newSendingEn } from '../../en/mail/newSending.ts'

export const newSending: Record<keyof typeof newSendingEn, string> = {
  'mail.send.estimate.one': '{n} person har tackat ja till dina mejl.',
  'mail.send.estimateSegment.one':
    '{n} person har tackat ja till dina mejl. Hen får det om hen är med på den här listan.',
  'mail.send.fixFirst.one': 'Åtgärda problemet under Kontroller först ({n}).',
  'mail.line.sent.one': 'Skickat {date} till {n} person.',
  'newSending.summary': 'Det skickas {when}, till {who}.',
  'newSending.now': 'direkt',
  'newSending.at': '{date}',
  'newSending.afterReview': 'när Brindlemark har tittat på det',
  'newSending.afterReviewAt': 'när Brindlemark har tittat på det, tidigast {date}',
  'newSending.closed': 'Utskick är avstängda för den här arbetsytan.',
  'newSending.everyone': 'högst {n} personer',
  'newSending.everyone.one': '{n} person',
  'newSending.group': 'alla i ”{name}” som har tackat ja',
  'newSending.groupGone': 'Den här listan har tagits bort. Välj vilka som ska få mejlet.',
  'newSending.noSender':
    'De som får dina mejl behöver veta vem de kommer från. När det är ifyllt kan du skicka.',
  'newSending.unsure':
    'Anslutningen bröts innan svaret kom. När den är tillbaka ser du här hur det står till med mejlet. Du kan också trycka igen: ingen får det två gånger.',
}
