/*
 * Swedish texts for the steps between signing up and getting in: confirming the e-mail address,
 * asking for a place, waiting on the list, or being turned down for now. The site name and support
 * address come from the config, while the other values are left as brace tokens.
 */
import { config } from '../../../config.ts'
import type { access as accessEn } from '../../en/account/access.ts'

/**
 * Two kinds of placeholder meet here. A ${config...} part is resolved once, when the module loads,
 * whereas {email} stays in the string as plain characters for whoever displays it. The verify text
 * quotes the button "Bekräfta min e-post", which is the wording of verifyEmail.confirm, so the two
 * have to change together.
 */
export const access: Record<keyof typeof accessEn, string> = {
  'access.otherAccount': 'Byt konto',
  'access.verify.title': 'Bekräfta din e-post',
  'access.verify.text':
    'Vi har skickat en länk till {email}. Öppna den och tryck på Bekräfta min e-post. Om du blir ombedd, logga in med det här kontot först. Kom sedan tillbaka hit.',
  'access.verify.hint': 'Inget mejl efter några minuter? Titta i skräpposten eller skicka länken igen.',
  'access.verify.done': 'Jag har bekräftat min e-post',
  'access.verify.resend': 'Skicka länken igen',
  'access.verify.notYet': 'Adressen är inte bekräftad än. Öppna länken i mejlet först.',
  'access.verify.sent': 'En ny länk är på väg till {email}.',
  'access.request.title': 'Be om en plats',
  'access.request.text':
    'Vi släpper in folk lite i taget medan vi blir klara med det sista. Berätta kort om dig, så får du komma in så snart vi kan.',
  'access.request.name': 'Ditt namn',
  'access.request.company': 'Varumärke eller företag',
  'access.request.website': 'Webbplats eller Instagram (frivilligt)',
  'access.request.reason': 'Vad vill du använda Brindlemark till? (frivilligt)',
  'access.request.send': 'Be om en plats',
  'access.pending.title': 'Du står på listan',
  'access.pending.text':
    'Tack för att du är intresserad. Vi släpper in några konton i taget och mejlar {email} så fort det är din tur.',
  'access.pending.site': `Läs mer på ${config.siteName}`,
  'access.rejected.title': 'Inte öppet för det här kontot än',
  'access.rejected.text': `Vi kan inte öppna Brindlemark för det här kontot just nu. Undrar du något? Skriv till ${config.supportEmail}.`,
}
