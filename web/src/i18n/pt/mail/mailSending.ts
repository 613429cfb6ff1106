/*
 * Adds Portuguese sending texts that sit beside those in messages/sending.ts: singular forms,
 * reasons for a hold and the question asked before editing. The keys ending in .one pair with
 * plural keys of the same stem there, so the two files must be reworded together.
 */
import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * With {n} as 1, estimate.one reads "1 pessoa aceitou receber seus e-mails.", while the plural
 * form for 12 starts "Até 12 pessoas aceitaram". The hold texts begin in lower case because they
 * read as the rest of a sentence; capitalising them would break that join.
 */
export const mailSending: LanguagePackTexts<typeof mailSendingEn> = {
  'mail.send.estimate.one': '{n} pessoa aceitou receber seus e-mails.',
  'mail.send.estimateSegment.one':
    '{n} pessoa aceitou receber seus e-mails. Ela recebe se estiver neste grupo.',
  'mail.send.fixFirst.one': 'Corrija antes {n} problema em Verificações.',
  'mail.line.sent.one': 'Enviado em {date} para {n} pessoa.',
  'mail.send.closed': 'O envio está desativado para este espaço de trabalho.',
  'mail.send.hold.admin': 'precisamos olhar seus e-mails antes. Avisamos você quando terminar.',
  'mail.send.hold.sample_failed':
    'um primeiro grupo pequeno teve problemas demais com seu e-mail. Estamos olhando e avisamos você.',
  'mail.send.hold.repeat_pause':
    'dois dos seus e-mails foram interrompidos em 30 dias. Estamos olhando e avisamos você.',
  'mail.send.keepSending': 'Continuar enviando',
  'mail.confirm.edit':
    'Editar este e-mail? Ele volta a ser um rascunho e só sai quando você o agendar de novo.',
}
