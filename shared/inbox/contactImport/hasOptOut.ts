import { toText } from '../emailAddress.ts'
import { toPlainLowerCase } from './headerKey.ts'

/** These constants are parts of regular expressions. They match text that `normalizeClauses` has normalised. */

const MAILINGS =
  'news ?letters?|nyhetsbrev\\w*|mailings?|marketing|marknadsforing|reklam\\w*|\\w*utskick\\w*|advertising|\\w*werbung|' +
  'rundbriefe?|infolettres?|publicite|pub|prospection|boletin|boletines|boletim|publicidade?|propaganda'

const MAILS = `${MAILINGS}|(?:e|werbe)?mail(?:s|en|a|as|ing|list\\w*)?|mejl(?:a|as|ad|en|listan?)?|epost|courriels?|correos?`

const CONTACT =
  'contact|contacter|contactar|contatar|kontakta[ds]?|kontaktieren|anschreiben|angeschrieben werden|be e?mailed|be (?:contacted|e?mailed)'

/** The lookahead excludes waiting lists. */
const LISTS = '(?:list|listan?|liste|verteiler)(?! (?:de espera|d attente))'

const REMOVED = 'remove[ds]?|removal|bort|borttagen|retirer|quitar|tirar|sair|salir'

const NO =
  'no|not|never|dont|doesnt|(?!didn)\\w+n t|widerspruch|stop|hates?|too many|ing(?:a|en|et)|ej|inte|aldrig|slippa|sluta|nej|for manga|' +
  'undanbe\\w*|avboj\\w*|sagt upp|stryk|sparrad|gesperrt|' +
  'kein\\w*|nicht|nie|nein|zu viele|pas|ne|plus(?= d| recevoir)|aucune?|jamais|refuse\\w*|trop|nunca|ningun\\w*|demasiad\\w*|nao|nenhum\\w*|demais|' +
  'declined?|bajas?|' +
  REMOVED

/**
 * With one of these words between a "no" and "email", a text does not refuse e-mails: "Never got the newsletter", "No
 * receipt by email".
 */
const OTHER_TOPICS =
  '(?:\\w*(?:repl|answer|svar|antwort|repond|respond)\\w*|of|has|have|got|received|read|check|call|show|paid|receipt|invoice|kvitto\\w*|faktura\\w*|rechnung|far|fatt|tiene|recibio|confirmado|tem|recebeu)'

const UNSUBSCRIBED =
  'unsub|opt(?:ed|ing|s)? ?out|avregistr|avanmal|avprenum|abgemeldet|abbestell|abmeld|ausgetragen|desabonn|desinscri|' +
  'desuscri|descadastr|(?:dad[oa]s?|dio) de baja|bounce[ds]|hard ?bounce|suppress|blocklist|blacklist|undeliverable|studsa|' +
  'sparrlist|unzustellbar|sperrliste|injoignable|werbe(?:sperre|widerspr)'

const OPT_OUT = new RegExp(
  [
    // "Unsubscribed", but not "unsubscribed from the course".
    `(?<!\\b(?:without|utan|ohne|sans|sin|sem) )\\b(?:${UNSUBSCRIBED})\\w*\\b(?! (?:\\w+ )?(?:from|of|fran|vom|von|du|del|da|do) (?!(?:\\w+ )?(?:${MAILS}|${LISTS})\\b))`,
    // "No more emails", "does not want the newsletter".
    `(?<!\\b(?:(?:has|have|with|fick|laser|svarar|hat|n a|lit) |har (?=ing)))\\b(?:${NO}) (?:(?!${OTHER_TOPICS}\\b)\\w+ ){0,3}?(?:${MAILS})\\b(?! addresse?s?\\b)`,
    // "Taken off the mailing list".
    `\\b(?:${REMOVED}|off|aus|stryk) (?:(?:me|her|him|them|from|the|our|your|e?mail|mailing|fran|av|de|la|da|do|dem|der) )*(?:${LISTS})\\b`,
    // "Left the newsletter".
    `\\b(?:left|cancel\\w*) (?:(?:the|our|a|o|el|la) )?(?:${MAILINGS})\\b`,
    // "Do not contact again".
    `\\b(?:${NO}) (?:\\w+ ){0,2}?(?:${CONTACT})(?= again| by| per| via| par| por| ?(?:$|\\|))`,
    // "Newsletter: no", "Newsletter? No thanks".
    `\\b(?:${MAILS})(?:[ |]\\w+ |[ |]+)(?:no|not|inte|ej|nej|nein|nicht|gekundigt|non|nao)(?: (?:thanks|tack|danke|merci|gracias|obrigad[oa]))?(?= ?(?:$|\\|)| mer\\b)`,
    // "Sans publicité".
    `\\b(?:sans|sin|sem) (?:${MAILINGS})\\b`,
  ].join('|'),
)

/** Separators of clauses. "No perfume, wants emails" does not refuse e-mails, because the "no" is in another clause. */
const CLAUSE_END =
  /[,;|!?()\n]|\.(?=\s|$)| [-–—/] | (?:but|men|aber|pero|only|bara|nur|sondern|mejor|utan(?= mejl)) /g

/** "No e-mails, please!" becomes "no emails| please|". */
const normalizeClauses = (text: string): string =>
  toPlainLowerCase(text)
    .replace(CLAUSE_END, '|')
    .replace(/[^a-z0-9|]+/g, ' ')
    .replace(/\be (?=mail|post)/g, 'e')
    .trim()

export const hasOptOut = (note: unknown): boolean => OPT_OUT.test(normalizeClauses(toText(note)))

/** Splits "unsubscribedAt" into words, and drops "yes/no", which only describes the cells below. */
const normalizeHeader = (header: unknown): string =>
  normalizeClauses(toText(header).replace(/([a-z])(?=[A-Z])/g, '$1 '))
    .replace(/\|/g, ' ')
    .replace(
      /\b(?:yes|y|ja|j|oui|o|si|s|sim|true) (?:or |eller |oder |ou |o )?(?:no|n|nej|nein|non|nao|false)\b/,
      '',
    )

/** Headers that may mean an opt-out from e-mails, or something else: "Cancelled on". */
const PERHAPS_UNSUBSCRIBED =
  /^(?:cancell?ed|removed|deleted|blocked|declined|left|quit|stopp?|no|nej|nein|non|nao|baja|withdrawn|revoked|aterkallat|avbojt|avsluta[dt]|widerrufen|revocado|revogado|borttagen|ta bort|tackat nej|gekundigt|abgelehnt|widerspruch|resilie|cancelad[oa]|eliminad[oa]|removid[oa])(?: (?:on|at|date|datum|am|le|em|thanks|tack|danke|merci|gracias|obrigad[oa]))?$/

/** Together with `CONSENT`, these words may refuse e-mails: "Consent withdrawn", "Cancelou a subscrição". */
const ENDED = /\b(?:withdr[ae]wn?|revoked|ended|cancel\w+|aterkallat|widerrufen|retire|revocado|revogado)\b/
const CONSENT = /consent|permission|samtyck|einwilligung|subscri|suscri|prenumer|opt ?in|gdpr|rgpd|dsgvo|lgpd/

/** Headers that look like opt-outs, but may mean something else: "Not unsubscribed", "SMS opt-out". */
const PERHAPS_NO_OPT_OUT =
  /\b(?:not|no|non|inte|ej|nicht) unsub|\bsubscribed?\b.*unsub|sms|whatsapp|\bpush\b|phone|telefon/

/** Whether a "yes" or an "x" in a column with this header refuses e-mails. */
export function findOptOutInHeader(header: unknown): 'surely' | 'perhaps' | undefined {
  const words = normalizeHeader(header)
  if (OPT_OUT.test(words)) return PERHAPS_NO_OPT_OUT.test(words) ? 'perhaps' : 'surely'
  return PERHAPS_UNSUBSCRIBED.test(words) || (ENDED.test(words) && CONSENT.test(words))
    ? 'perhaps'
    : undefined
}

const ABOUT_MAILS = new RegExp(
  `\\b(?:${MAILS}|offers|spam|erbjudanden|angebote|offres|ofertas)\\b|${CONSENT.source}`,
)

/** Headers that say nothing about consent to e-mails: "Last email sent", "Newsletter source", "SMS marketing". */
const NOT_CONSENT =
  /^(?!.*(?:mail|mejl)).*(?:sms|whatsapp|phone|telefon)|\b(?:last|senaste?|letzte\w*|derniere?|ultim\w*|sent|opened|clicked|source|kalla|quelle|address|adress\w*|name|number)\b/

/** Also true for "Email", which may be the header of the addresses. */
export function mayBeAboutEmailConsent(header: unknown): boolean {
  const words = normalizeHeader(header)
  return ABOUT_MAILS.test(words) && !NOT_CONSENT.test(words)
}
