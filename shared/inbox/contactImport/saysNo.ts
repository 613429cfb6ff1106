import { writtenOut } from '../emailAddress.ts'
import { plainLetters } from './headerKey.ts'

/** How lists in six languages say that somebody gets no e-mails, in a header or in somebody's own words. */

/** In plain letters, with a blank between words: "emailOptOut" is "email opt out". */
const plainWords = (text: unknown): string =>
  plainLetters(writtenOut(text).replace(/([a-z])(?=[A-Z])/g, '$1 '))
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()

const LEFT =
  'unsub|opt(?:ed|ing|s)? ?out|avregistr|avanmal|avprenum|abgemeldet|abbestell|abmeld|ausgetragen|' +
  'desabonn|desinscri|desuscri|descadastr|dad[oa]s? de baja|dio de baja|' +
  'bounced|(?:hard|soft|mail) bounce|suppressed|suppression|blocklist|blacklist|undeliverable|studsa|sparrad|unzustellbar|gesperrt|injoignable|bloquead'

const NOT =
  '(?:no|not|dont|don t|never|stop|refused?|inga|ingen|inget|ej|inte|aldrig|nej|undanber|kein|keine|keinen|nicht|' +
  'nie|pas|ne plus|plus de?|aucun|aucune|sans|jamais|non|sin|nunca|ningun|nao|sem|nenhum)'

const MAILINGS =
  'newsletters?|nyhetsbrev|mailings?|marketing|marknadsforing|reklam|utskick|advertising|werbung|rundbrief|' +
  'infolettres?|publicite|prospection|boletin|boletines|publicidad|publicidade|propaganda|consent|permission|' +
  'samtycke|einwilligung|consentement|consentimiento|consentimento|subscribed|subscriber|prenumerant|abonnent|abonne'

const MAILS =
  `(?:${MAILINGS}|e ?mails?|mails?|mejl|mejla|e ?post|courriels?|correos?|` +
  'contact(?! (?:lens|allerg))|contacter|contactar|contatar|contato|kontakt|kontakta|kontaktieren|anschreiben)'

/** "No emails", "Do not contact", "Vill inte ha reklam", but not "No of emails". */
const SAYS_NO = new RegExp(
  `${LEFT}|\\b${NOT} (?:(?!of |reply )\\w+ ){0,3}?${MAILS}\\b|do ?not ?(?:e ?mail|mail|contact|send|market)|\\bno ?e ?mails?\\b`,
)

/** "Fecha de baja", but not "Planta baja". */
const SPANISH_LEAVING =
  /^(?:(?:fecha|data) )?(?:de )?baja(?: (?:de |del |en )?(?:newsletter|boletin|correos?))?$/

/** "Not unsubscribed", "Subscribed/unsubscribed": here a yes may well mean something else. */
const TWOFOLD = new RegExp(
  `\\b${NOT} (?:\\w+ ){0,2}?\\w*(?:${LEFT})|\\bsubscribed?\\b.*unsubscri|opt(?:ed)? ?in\\b.*out\\b|\\b(?:since|sedan|seit|depuis|desde)\\b`,
)

const OTHER_CHANNEL = /sms|whatsapp|\bpush\b|\btext messages?\b|phone|telefon|\bcalls?\b/

/** "Consent withdrawn", "Subscription end date". */
const ENDED =
  /\b(?:withdr[ae]wn?|revoked|end|ended|expired|declined|refused|aterkallat|widerrufen|retire|revoca?do|revogado)\b/

/** Of a list, or as well of a gym. */
const GONE = new RegExp(
  '\\b(?:cancell?ed|removed|deleted|excluded|declined|left|quit|dnc|spam|complained|avslutad|uppsagd|borttagen|avbojt|' +
    'sparr|gekundigt|abgelehnt|widerspruch|resilie|refus|cancelad[oa]|cancelou|eliminad[oa]|excluid[oa]|removid[oa])\\b',
)

/** "Yes/no" tells how a column answers, not what. */
const ANSWER_PAIR =
  /\b(?:yes|y|ja|j|oui|o|si|s|sim|true) (?:or |eller |oder |ou |o )?(?:no|n|nej|nein|non|nao|false)\b/g

const ABOUT_MAILINGS = new RegExp(`\\b(?:${MAILINGS})\\b|opt ?in|gdpr|rgpd|dsgvo`)

/** "Marketing source" tells where somebody heard of the business. */
const ORIGIN = /\b(?:source|channel|campaign|method|kalla|kanal|quelle|origine?|origem|origen|canal)\b/

export const saysNo = (text: unknown): boolean => SAYS_NO.test(plainWords(text))

/** Whether a mark under a header means a no to e-mails. */
export function noInHeader(header: unknown): 'surely' | 'perhaps' | undefined {
  const words = plainWords(header).replace(ANSWER_PAIR, '').trim()
  if (SPANISH_LEAVING.test(words)) return 'surely'
  if (SAYS_NO.test(words)) return TWOFOLD.test(words) || OTHER_CHANNEL.test(words) ? 'perhaps' : 'surely'
  const hasEnded = ENDED.test(words) && (ABOUT_MAILINGS.test(words) || words.includes('subscription'))
  return hasEnded || GONE.test(words) ? 'perhaps' : undefined
}

/** "Newsletter", "Reklam ja/nej", "GDPR": whatever stands there may be a no. */
export function isAboutMailings(header: unknown): boolean {
  const words = plainWords(header)
  return ABOUT_MAILINGS.test(words) && !OTHER_CHANNEL.test(words) && !ORIGIN.test(words)
}
