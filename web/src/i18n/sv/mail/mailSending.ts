/*
 * Swedish wording for the sending step of a mail: audience estimates, the reasons sending is held,
 * and the prompt shown before a scheduled mail goes back to draft. The English map is imported as
 * a type only, so it sets which keys must exist here without adding any runtime import.
 */
import type { mailSending as mailSendingEn } from '../../en/mail/mailSending.ts'

/**
 * The Record type rejects a missing or unknown key at compile time, but it doesn't compare
 * placeholders, so {n} and {date} have to be kept by hand. Keys ending in .one hold singular
 * wording: with n = 1 the estimate reads "1 person har tackat ja". The hold reasons start in lower
 * case, unlike the full sentences around them. The four .one entries also appear in newSending
 * with the same text, so change both together.
 */
export const mailSending: Record<keyof typeof mailSendingEn, string> = {
  'mail.send.estimate.one': '{n} person har tackat ja till dina mejl.',
  'mail.send.estimateSegment.one':
    '{n} person har tackat ja till dina mejl. Hen får det om hen är med på den här listan.',
  'mail.send.fixFirst.one': 'Åtgärda problemet under Kontroller först ({n}).',
  'mail.line.sent.one': 'Skickat {date} till {n} person.',
  'mail.send.closed': 'Utskick är avstängda för den här arbetsytan.',
  'mail.send.hold.admin': 'vi behöver titta på dina mejl först. Vi skriver till dig när det är klart.',
  'mail.send.hold.sample_failed':
    'en första liten grupp hade för många problem med ditt mejl. Vi tittar på det och skriver till dig.',
  'mail.send.hold.repeat_pause':
    'två av dina mejl stoppades inom 30 dagar. Vi tittar på dem och skriver till dig.',
  'mail.send.keepSending': 'Fortsätt skicka',
  'mail.confirm.edit':
    'Vill du ändra mejlet? Det blir ett utkast och skickas inte förrän du schemalägger det igen.',
}
