import { headerKey } from './headerKey.ts'

/** The words by which lists in six languages tell who gets e-mails. */

/** How lists say yes and no, also those that a spreadsheet has saved. As `headerKey` gives them. */
export const YES_WORDS = 'yes y true 1 ja j sant wahr oui vrai si verdadero sim verdadeiro'
export const NO_WORDS =
  'no n false 0 nej falskt nein falsch non faux falso nao nothanks nejtack neindanke nonmerci nogracias naoobrigado'

/** How lists call people in other languages than English: who wants e-mails, who no longer does, and who gets none. */
const SUBSCRIBED_WORDS =
  'prenumererar abonniert bestatigt abonne abonnee confirme suscrito suscrita subscrito subscrita confirmado ' +
  'inscrit inscrite inscrito inscrita ' +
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

/** Marks, the colours of traffic lights, and what stands where somebody has agreed. */
export const YES_MARKS = new Set([
  ...'x ✓ ✔ ☑ ✅ 👍 + gron green grun vert verde'.split(' '),
  ...'pa on an fine visst erteilt accord volontiers concedido concedida pode'.split(' '),
  ...['of course', 'bien sur', "d'accord"],
  ...EMAIL_WORDS,
])
export const NO_MARKS = new Set('✗ ✘ ❌ 👎 - – rod red rot rouge rojo vermelho av off aus'.split(' '))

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
  'bounced|(?:hard|soft|mail) bounce|suppressed|suppression|blocklist|blacklist|undeliverable|studsa|sparr(?!is)|unzustellbar|gesperrt|injoignable|bloquead'

/** "För många brev": whoever wants fewer may want none. */
export const REFUSAL =
  'no|nope|none|non|hates?|inga|ingen|inget|nej|undanber|slippa|kein\\w*|nein|aucune?|sans|sin|ningun\\w*|sem|nenhum\\w*|nada|nao|' +
  '\\w+n t|dont|doesnt|didnt|not|never|stopp?|sluta|arreter|parar de|refus\\w*|ej|inte|aldrig|nichts?|nie|unerwunscht|pas|ne|plus de?|jamais|nunca|' +
  'too (?:many|much|often)|fewer|for (?:manga|mycket|ofta)|farre|zu (?:viele?|oft)|weniger|trop|moins|demasiad\\w*|menos|demais'

/** Of a clause. */
export const END = ' ?(?:$|\\|)'

export const MAILINGS =
  'newsletter\\w*|nyhetsbrev\\w*|mailings?|marketing|marknadsforing\\w*|reklam\\w*|\\w*utskick\\w*|advertising|\\w*werbung|' +
  'rundbrief|infolettres?|publicite|prospection|boletin|boletines|publicidad|publicidade|propaganda|consent|permission|' +
  'samtycke|samtyckt|einwilligung|consentement|consentimiento|consentimento|subscribe[dr]|prenumer\\w*|abonnent|abonnee?|suscrit[oa]|subscrit[oa]'

export const MAILS =
  `${MAILINGS}|e ?mails?|mails?|mejl|mejla|e ?post|courriels?|correos?|` +
  'contact(?! (?:lens|allerg))|contacter|contactar|contatar|contato|kontakt|kontakta|kontaktieren|anschreiben'

/** What a note speaks of that is about getting mails, or being on a list. */
export const LETTERS =
  `${MAILS}|(?:e ?mail|mail|mejl)\\w*|contacted|kontakta[dst]|relanc\\w*|letters?|brev(?:et|en)?|briefe|post|lettres?|courriers?|cartas|` +
  'gdpr|rgpd|dsgvo|lgpd|(?<!waiting )list|lista|listan|liste|verteiler'

/** Also these speak of mails, in a header: "Can we send you offers?" */
export const SENDING =
  'offers?|promo\\w*|spam|erbjudand\\w*|angebote?n?|offres?|ofertas?|pub|werbe\\w*|' +
  'send|write|skicka|skriva|schicken|schreiben|ecrire|envoyer|escribir\\w*|enviar|escrever'

/** And these in somebody's own words, together with a no. */
export const WRITING =
  `${LETTERS}|${SENDING}|messages?|infos?|sending|writing|skick\\w*|skriv\\w*|schick\\w*|schreib\\w*|angeschrieben|` +
  'ecri\\w*|envoy\\w*|envois?|escrib\\w*|escrev\\w*|envi\\w*|mandar?|mandamos|interested|intresserad|interessiert|' +
  'disturb|deranger|molestar|incomodar|perturbar|' +
  'receive|recevoir|recibir|receber|erhalten|bekommen|hear from|(?:from|fran|von|de) (?:us|oss|uns|nous|nosotros)'

/** A plain yes, of whoever speaks of mails. */
export const AGREEING =
  'yes|ja|jo|oui|si|sim|sure|ok|okay|fine|gar bra|gerne?|garna|volontiers|wants?(?! to)|vill (?:ha|fa)|mochte|veut|souhaite|' +
  'quiere|quer|accept\\w*|acept\\w*|aceit\\w*|sign(?:ed|e|erat|up)?|subscribed|anmald|angemeldet|prenumererar|abonne\\w*|' +
  'inscrit\\w*|suscrit\\w*|subscrit\\w*|likes?|loves?|gillar|prefers?|foredrar|bevorzugt'

export const TAKE_OFF =
  'remove[ds]?|deleted?|bort|borttagen|loschen|geloscht|streichen|retirer|enlever|supprimer|sair|tirar|remover|excluir|quitar|borrar|salir|sacar'

/** Ways to reach somebody without an e-mail. */
export const OTHER_WAYS =
  'sms|whatsapp|push|text messages?|(?:tele)?phone|telefon\\w*|calls?|ringa?|anrufen?|appeler|llamar|ligar'

export const ONLY = 'only|bara|endast|enbart|nur|seulement|uniquement|solo|apenas|somente'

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
  '\\b(?:cancell?ed|removed|deleted|excluded|declined|left|quit|spam|complained|avslutad|uppsagd|borttagen|avbojt|' +
    'sparr|gekundigt|abgelehnt|widerspruch|resilie|refus|cancelad[oa]|cancelou|eliminad[oa]|excluid[oa]|removid[oa])\\b',
)

/** "Yes/no" tells how a column answers, not what. */
export const ANSWER_PAIR =
  /\b(?:yes|y|ja|j|oui|o|si|s|sim|true) (?:or |eller |oder |ou |o )?(?:no|n|nej|nein|non|nao|false)\b/g

/** "Contact person", "Mailing address", "Last emailed": what is written down of somebody, and no wish of theirs. */
export const RECORD =
  /^(?:contact|contacto|contato|kontakt)$|\b(?:name|namn|nom|nome|nombre|person\w*|number|nummer|numero|address|adress\w*|postadress\w*|label|value|emergency|last|senaste?|letzte\w*|derniere?|ultim\w*|language|opened|clicked|sent)\b/

/** "Marketing source" or "Referred by" tells where somebody comes from. */
export const ORIGIN =
  /\b(?:source|referr\w*|heard|found|booked|bokad|channel|campaign|method|kalla|kanal|quelle|origine?|origem|origen|canal)\b/

/** A mark in such a column means that mails to the person come back. In any other, that they left. */
export const UNREACHED_HEADER =
  /bounc|clean|suppress|blocklist|blacklist|undeliver|studsa|sparrad|unzustellbar|gesperrt|injoignable|bloque/
