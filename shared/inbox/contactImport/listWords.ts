import { headerKey } from './headerKey.ts'

/** The words by which lists in six languages tell who gets e-mails. */

/** How lists say yes and no, also those that a spreadsheet has saved. As `headerKey` gives them. */
export const YES_WORDS = 'yes y true 1 ja j sant wahr oui vrai si verdadero sim verdadeiro'
export const NO_WORDS =
  'no n false 0 nej falskt nein falsch non faux falso nao nothanks nejtack neindanke nonmerci nogracias naoobrigado'

/** How lists call people in other languages than English: who wants e-mails, who no longer does, and who gets none. */
const SUBSCRIBED_WORDS =
  'prenumererar abonniert bestatigt abonne abonnee confirme suscrito suscrita confirmado inscrito inscrita ' +
  'aktiv anmald angemeldet actif activo activa ativo ativa'
const LEFT_WORDS =
  'avregistrerad avanmald abgemeldet abbestellt desabonne desabonnee desinscrit desinscrite baja dadodebaja ' +
  'dadadebaja descadastrado descadastrada inaktiv inactif inactivo inactiva inativo inativa'
export const BLOCKED_WORDS = 'studsat sparrad unzustellbar gesperrt injoignable bloqueado bloqueada'

/** As `headerKey` gives them. */
export const STATUS_WORDS = {
  subscribed:
    'subscribed subscribe subscriber active optedin optin confirmed confirmedsubscriber singleoptin ' +
    `doubleoptin emailsubscribed ${SUBSCRIBED_WORDS} ${YES_WORDS}`,
  unsubscribed:
    'unsubscribed unsubscribe optedout optout cancelled canceled inactive deleted removed notsubscribed ' +
    `${NO_WORDS} ${LEFT_WORDS}`,
  bounced:
    'bounced cleaned hardbounce hardbounced bounce invalid undeliverable blocklisted blacklisted blocked ' +
    `suppressed ${BLOCKED_WORDS}`,
  complained: 'complained complaint spam spamcomplaint spamcomplaints markedasspam junk reportedspam abuse',
  pending:
    'pending unconfirmed notconfirmed nonsubscribed neversubscribed transactional paused needsapproval ' +
    'awaitingconfirmation unknown none',
}

/** E-mail, among the ways to reach somebody. */
export const EMAIL_WORDS = 'email e-mail mail mejl epost e-post courriel correo'.split(' ')

/** Marks, and the colours of traffic lights. */
export const YES_MARKS = new Set([
  ...'x ✓ ✔ ☑ ✅ 👍 + ok okay gron green grun vert verde'.split(' '),
  ...EMAIL_WORDS,
])
export const NO_MARKS = new Set('✗ ✘ ❌ 👎 - – rod red rot rouge rojo vermelho'.split(' '))

/**
 * Whether a column says "S" and "N" for sim and não, or "O" and "N" for oui and non. Beside other letters, these mean
 * "suppressed" and "opted out".
 */
export function answersByLetter(cells: readonly unknown[]): boolean {
  const letters = new Set(cells.map(headerKey).filter(Boolean))
  return letters.size === 2 && letters.has('n') && (letters.has('s') || letters.has('o'))
}

/** What follows are parts of patterns, for text in plain letters. */

export const LEFT =
  'unsub|opt(?:ed|ing|s)? ?out|avregistr|avanmal|avprenum|abgemeldet|abbestell|abmeld|ausgetragen|' +
  'desabonn|desinscri|desuscri|descadastr|dad[oa]s? de baja|dio de baja|' +
  'bounced|(?:hard|soft|mail) bounce|suppressed|suppression|blocklist|blacklist|undeliverable|studsa|sparrad|unzustellbar|gesperrt|injoignable|bloquead'

/** These say no to what comes behind them: "no allergies". */
const NO_TO =
  'no|nope|none|non|hates?|inga|ingen|inget|nej|undanber|slippa|kein\\w*|nein|aucune?|sans|sin|ningun\\w*|sem|nenhum\\w*|nada|nao'

/** And these to what stands on either side: "mejla inte". */
export const NOT =
  'not|dont|don t|doesnt|doesn t|never|stopp?|refus\\w*|ej|inte|aldrig|nicht|nie|unerwunscht|pas|ne plus|plus de?|jamais|nunca'

export const REFUSAL = `${NO_TO}|${NOT}`

/** Of a clause. */
export const END = ' ?(?:$|\\|)'

/** Behind a word for e-mails, a no of its own: "Newsletter: nein danke". */
export const BARE_NO = `(?:${NO_TO})(?=${END}| (?:thanks?|tack|danke|merci|gracias|obrigad[oa]|more|mer|mehr|mas|mais|please|bitte)\\b)`

export const MAILINGS =
  'newsletter\\w*|nyhetsbrev\\w*|mailings?|marketing|marknadsforing\\w*|reklam\\w*|\\w*utskick\\w*|advertising|\\w*werbung|' +
  'rundbrief|infolettres?|publicite|prospection|boletin|boletines|publicidad|publicidade|propaganda|consent|permission|' +
  'samtycke|samtyckt|einwilligung|consentement|consentimiento|consentimento|subscribed|subscriber|prenumerant|abonnent|abonne'

export const MAILS =
  `${MAILINGS}|e ?mails?|mails?|mejl|mejla|e ?post|courriels?|correos?|` +
  'contact(?! (?:lens|allerg))|contacter|contactar|contatar|contato|kontakt|kontakta|kontaktieren|anschreiben'

/** Whatever a business may send, and how it does. */
export const WRITING =
  `${MAILS}|(?:e ?mail|mail|mejl|werbe)\\w*|contacted|kontakta[dst]|` +
  'offers?|promo\\w*|spam|erbjudand\\w*|angebote?n?|offres?|ofertas?|pub|messages?|' +
  'send|sending|write|writing|skick\\w*|skriv\\w*|schick\\w*|schreib\\w*|angeschrieben|' +
  'ecri\\w*|envoy\\w*|escrib\\w*|escrev\\w*|envi\\w*|mandar?|molestar|incomodar|interested|intresserad|interessiert'

/** "Ej svarat på mejl" is no wish. */
export const ANSWERING =
  'repl(?:y|ied|ies)|answer\\w*|respon\\w*|svara\\w*|antwort\\w*|repond\\w*|contest\\w*'

export const TAKE_OFF =
  'remove[ds]?|deleted?|bort|borttagen|loschen|geloscht|streichen|retirer|enlever|supprimer|sair|tirar|remover|excluir|quitar|borrar|salir|sacar'

/** Ways to reach somebody without an e-mail. */
export const OTHER_WAYS =
  'sms|whatsapp|push|text messages?|(?:tele)?phone|telefon\\w*|calls?|ringa?|anrufen?|appeler|llamar|ligar'

export const ONLY = 'only|bara|endast|enbart|nur|seulement|uniquement|solo|apenas|somente'

export const WISHES =
  'wants?|may|accepts?|vill|far|tar emot|mochte|will|darf|accepte|souhaite|veut|acepta|quiere|aceita|quer'

/** And these are whole patterns, for headers. */

/** "Fecha de baja", but not "Planta baja". */
export const SPANISH_LEAVING =
  /^(?:(?:fecha|data) )?(?:de )?baja(?: (?:de |del |en )?(?:newsletter|boletin|correos?))?$/

export const OTHER_CHANNEL = /sms|whatsapp|\bpush\b|\btext messages?\b|phone|telefon|\bcalls?\b/

/** "Consent withdrawn", "Subscription end date". */
export const ENDED =
  /\b(?:withdr[ae]wn?|revoked|end|ended|expired|declined|refused|aterkallat|widerrufen|retire|revoca?do|revogado)\b/

/** Of a list, or as well of a gym. */
export const GONE = new RegExp(
  '\\b(?:cancell?ed|removed|deleted|excluded|declined|left|quit|dnc|spam|complained|avslutad|uppsagd|borttagen|avbojt|' +
    'sparr|gekundigt|abgelehnt|widerspruch|resilie|refus|cancelad[oa]|cancelou|eliminad[oa]|excluid[oa]|removid[oa])\\b',
)

/** "Yes/no" tells how a column answers, not what. */
export const ANSWER_PAIR =
  /\b(?:yes|y|ja|j|oui|o|si|s|sim|true) (?:or |eller |oder |ou |o )?(?:no|n|nej|nein|non|nao|false)\b/g

/** "Marketing source" or "Referred by" tells where somebody comes from. */
export const ORIGIN =
  /\b(?:source|referr\w*|heard|found|booked|bokad|channel|campaign|method|kalla|kanal|quelle|origine?|origem|origen|canal)\b/

/** A mark in such a column means that mails to the person come back. In any other, that they left. */
export const UNREACHED_HEADER =
  /bounc|clean|suppress|blocklist|blacklist|undeliver|studsa|sparrad|unzustellbar|gesperrt|injoignable|bloque/
