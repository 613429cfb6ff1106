/*
 * Swedish text for sending a mail: the summary of when and to whom, warnings that change the
 * expected audience or timing, reasons for a hold, and the outcome when the server doesn't answer.
 * The summary sentences have slots for {when} and {who}, and several shorter entries are
 * lower-case fragments shaped to fit them. Outcomes come in two parallel groups for the same six
 * actions, one for an unknown result and one for a known failure. Several texts are also held in
 * mailSending under mail.send.* keys, so a change of wording belongs in both places.
 */
import type { newSending as newSendingEn } from '../../en/mail/newSending.ts'

/**
 * The fragments have to read well inside the summary: "direkt" for {when} and "högst 40 personer"
 * for {who} give "Det skickas direkt, till högst 40 personer." A capital letter or full stop in a
 * fragment would break that sentence. The singular everyone.one drops "högst", and waiting.one
 * changes the pronoun from "de" to "hen", so neither is just a new noun ending. Keep unsure.* and
 * notDone.* apart: the first says nobody knows yet whether the action happened, the second states
 * that it did not. Mixing them could lead someone to send the same mail twice.
 */
export const newSending: Record<keyof typeof newSendingEn, string> = {
  'mail.send.estimate.one': '{n} person har tackat ja till dina mejl.',
  'mail.send.estimateSegment.one':
    '{n} person har tackat ja till dina mejl. Hen får det om hen är med på den här listan.',
  'mail.send.fixFirst.one': 'Åtgärda problemet under Kontroller först ({n}).',
  'mail.line.sent.one': 'Skickat {date} till {n} person.',
  'newSending.summary': 'Det skickas {when}, till {who}.',
  'newSending.begins': 'Det börjar skickas {when}, till {who}.',
  'newSending.now': 'direkt',
  'newSending.at': '{date}',
  'newSending.afterReview': 'när Brindlemark har sagt ja',
  'newSending.afterReviewAt': 'när Brindlemark har sagt ja, tidigast {date}',
  'newSending.waiting':
    '{n} personer till väntar: Brindlemark kontrollerar fortfarande hur de tackade ja. De får det här mejlet bara om det är klart innan det skickas.',
  'newSending.waiting.one':
    '{n} person till väntar: Brindlemark kontrollerar fortfarande hur hen tackade ja. Hen får det här mejlet bara om det är klart innan det skickas.',
  'newSending.spreads':
    'Du kan skicka {cap} mejl om dagen, så det tar ungefär {days} dagar tills alla har fått det.',
  'newSending.behind':
    'Ett annat av dina mejl är hos sin första lilla grupp till omkring {date}. Det här skickas efter det.',
  'newSending.farMore':
    'Nu når det {people} personer, inte {before}. Titta på siffrorna igen innan du skickar.',
  'newSending.closed': 'Utskick är avstängda för den här arbetsytan.',
  'newSending.hold.admin': 'vi behöver titta på dina mejl först. Vi skriver till dig när det är klart.',
  'newSending.hold.sample_failed':
    'en första liten grupp hade för många problem med ditt mejl. Vi tittar på det och skriver till dig.',
  'newSending.hold.repeat_pause':
    'två av dina mejl stoppades inom 30 dagar. Vi tittar på dem och skriver till dig.',
  'newSending.everyone': 'högst {n} personer',
  'newSending.everyone.one': '{n} person',
  'newSending.group': 'alla i ”{name}” som har tackat ja',
  'newSending.groupGone': 'Den här listan har tagits bort. Välj vilka som ska få mejlet.',
  'newSending.noSender':
    'De som får dina mejl behöver veta vem de kommer från. När det är ifyllt kan du skicka.',
  'newSending.noSenderYet':
    'De som får dina mejl behöver veta vem de kommer från. Be arbetsytans ägare fylla i det under E-postinställningar. Sedan kan du skicka.',
  'newSending.keepSending': 'Fortsätt skicka',
  'newSending.unsure.send':
    'Servern svarade inte, och ingen vet än om mejlet skickades. Det ser du här så snart det är klart.',
  'newSending.unsure.schedule':
    'Servern svarade inte, och ingen vet än om mejlet schemalades. Det ser du här så snart det är klart.',
  'newSending.unsure.edit':
    'Servern svarade inte, och ingen vet än om mejlet är ett utkast igen. Det ser du här så snart det är klart.',
  'newSending.unsure.pause':
    'Servern svarade inte, och ingen vet än om utskicket pausades. Det ser du här så snart det är klart.',
  'newSending.unsure.resume':
    'Servern svarade inte, och ingen vet än om utskicket fortsätter. Det ser du här så snart det är klart.',
  'newSending.unsure.cancel':
    'Servern svarade inte, och ingen vet än om utskicket stoppades. Det ser du här så snart det är klart.',
  'newSending.over': 'Mejlet hade redan gått ut till alla.',
  'newSending.notDone.send': 'Servern svarade inte. Mejlet skickades inte.',
  'newSending.notDone.schedule': 'Servern svarade inte. Mejlet schemalades inte.',
  'newSending.notDone.edit': 'Servern svarade inte. Mejlet är inte ett utkast än.',
  'newSending.notDone.pause': 'Servern svarade inte. Utskicket pausades inte, utan fortsätter.',
  'newSending.notDone.resume': 'Servern svarade inte. Utskicket är fortfarande pausat.',
  'newSending.notDone.cancel': 'Servern svarade inte. Utskicket har inte stoppats.',
}
