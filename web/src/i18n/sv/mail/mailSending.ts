import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'

export const mailSending: Record<keyof typeof mailSendingEn, string> = {
  'mail.send.estimate.one': '{n} person har tackat ja till dina mejl.',
  'mail.send.estimateSegment.one':
    '{n} person har tackat ja till dina mejl. Hen får det om hen är med på den här listan.',
  'mail.send.fixFirst.one': 'Åtgärda problemet under Kontroller först ({n}).',
  'mail.line.sent.one': 'Skickat {date} till {n} person.',
  'mail.send.summary': 'Det skickas {when}, till {who}.',
  'mail.send.begins': 'Det börjar skickas {when}, till {who}.',
  'mail.send.rightAway': 'direkt',
  'mail.send.at': '{date}',
  'mail.send.afterReview': 'när Brindlemark har sagt ja',
  'mail.send.afterReviewAt': 'när Brindlemark har sagt ja, tidigast {date}',
  'mail.send.waiting':
    '{n} personer till väntar: Brindlemark kontrollerar fortfarande hur de tackade ja. De får det här mejlet bara om det är klart innan det skickas.',
  'mail.send.waiting.one':
    '{n} person till väntar: Brindlemark kontrollerar fortfarande hur hen tackade ja. Hen får det här mejlet bara om det är klart innan det skickas.',
  'mail.send.spreadsDays':
    'Du kan skicka {cap} mejl om dagen, så det tar ungefär {days} dagar tills alla har fått det.',
  'mail.send.behind':
    'Ett annat av dina mejl är hos sin första lilla grupp till omkring {date}. Det här skickas efter det.',
  'mail.send.farMore':
    'Nu når det {people} personer, inte {before}. Titta på siffrorna igen innan du skickar.',
  'mail.send.closed': 'Utskick är avstängda för den här arbetsytan.',
  'mail.send.hold.admin': 'vi behöver titta på dina mejl först. Vi skriver till dig när det är klart.',
  'mail.send.hold.sample_failed':
    'en första liten grupp hade för många problem med ditt mejl. Vi tittar på det och skriver till dig.',
  'mail.send.hold.repeat_pause':
    'två av dina mejl stoppades inom 30 dagar. Vi tittar på dem och skriver till dig.',
  'mail.send.upTo': 'högst {n} personer',
  'mail.send.upTo.one': '{n} person',
  'mail.send.group': 'alla i ”{name}” som har tackat ja',
  'mail.send.groupGone': 'Den här listan har tagits bort. Välj vilka som ska få mejlet.',
  'mail.send.noSender':
    'De som får dina mejl behöver veta vem de kommer från. När det är ifyllt kan du skicka.',
  'mail.send.noSenderYet':
    'De som får dina mejl behöver veta vem de kommer från. Be arbetsytans ägare fylla i det under E-postinställningar. Sedan kan du skicka.',
  'mail.send.keepSending': 'Fortsätt skicka',
}
