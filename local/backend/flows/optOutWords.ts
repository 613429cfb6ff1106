import { truncate } from '../../../shared/truncate.ts'
import { buildPhrasePattern, splitIntoPlainWords } from './splitIntoPlainWords.ts'

/** `classifyClauses` replaces the words that match a pattern with its key: "please stop" becomes "POLITE STOP". */
const KINDS = Object.entries({
  /** Matches "You never write", which is a complaint, but not "You can stop writing", which is an opt-out. */
  YOU: buildPhrasePattern('^(?:(?:hi|hej|hallo) )?(?:you|ni|ihr|vous)(?= (?!can|kan|could|konnt|pouvez))'),
  WHY: buildPhrasePattern('^(?:why|did|have|has|varfor|har|warum|habt|haben|pourquoi|avez|por ?que|habeis)'),
  POLITE: buildPhrasePattern(
    '👍|👌|please|pls|plz|thanks?|thank you|now|hi|hello|hey|(?:can|could|would) you|snalla|tack|nu|hej|kan (?:ni|du)',
    'bitte|danke|jetzt|hallo|konnen sie|konnt ihr|kannst du|merci|s il (?:vous|te) plait|svp|stp|bonjour',
    'por favor|gracias|ya|hola|obrigad[oa]|ja|ola|agora|pued(?:es?|en)|podeis|podem?|(?:vous )?pouvez(?: vous)?',
  ),
  /** "I want to get texts" matches, but "I want to text you" does not. */
  WANT: buildPhrasePattern(
    'want(?! to (?!get|receive))|vill(?= .*(?:ha|fa)(?: |$))',
    'rather|helst|lieber|plutot|interest\\w+|intress\\w+|interess\\w+|interes\\w+|(?:(?<!i )will(?! not)|mochte|veux|souhaite|quiero|quero)(?!.* (?:schreiben|ecrire|escribir|escrever))',
  ),
  'EMAILS MESSAGES': buildPhrasePattern('mailing ?list\\w*|liste de diffusion'),
  EMAILS: buildPhrasePattern(
    'e ?mail\\w*|mail(?!and)\\w*|werbemails?|\\w*mejl\\w*|e ?post\\w*|rundmails?|\\w*verteiler|courriels?|correos?(?: electronicos?)?',
  ),
  'EMAILS NEWS': buildPhrasePattern('newsletters?|nyhetsbrev\\w*|infolettre|boletin(?:es)?|boletim|boletins'),
  MESSAGES: buildPhrasePattern(
    'messag\\w+|hear from|promo\\w*|text(?:s|ing)?|sms\\w*|spam\\w*|ads|offers|writ(?:e|ing)|contact\\w*|bother\\w*|bots?|repl(?:y|ies)',
    '\\w*meddeland\\w+|\\w*utskick\\w*|reklam(?:en)?|annonser|erbjudanden|(?:auto\\w*)?svar(?:en|et)?|messa|skriv\\w*|kontakt\\w*',
    '\\w*nachricht\\w*|werb\\w+|\\w*antwort\\w*|\\w*schreib\\w*|(?:la|de|vos) pubs?|publicit\\w+|reponses?|ecri\\w+',
    'mensaj\\w+|publicidad|respuestas?|escrib\\w+|mensage\\w+|propaganda|respostas?|escrev\\w+',
  ),
  START: buildPhrasePattern('start|starta'),
  SEND: buildPhrasePattern('send\\w*|skicka|schick\\w*|envo[iy]\\w+|envi\\w+|mand(?!el)\\w+'),
  /** Each of these words is an opt-out by itself. */
  LEAVE: buildPhrasePattern(
    'unsu\\w*cri(?!bed)\\w*|unsub|opt(?:ing)? ?out|(?:remove|delete) me|take me (?:off?|out|from(?! \\d))|ta bort mig|avregist\\w+|avanmal\\w*|avprenumerer\\w*|sluta stora',
    'abmeld\\w+|abgemeldet|meld\\w*(?= .*ab(?: |$))|austragen|abbestell\\w+',
    'desabonn\\w+|desinscri\\w+|(?:me )?d(?:ar?|ad|en|oy|eis)(?:me)? de baja|desuscri\\w+',
    'descadastr\\w+|(?:leave|lamna|lass(?:en sie)?|lais|fich|dej|deix)\\w*(?: [^ ]+){0,3} (?:alone|i ?fred|ruhe|paix|tranquil\\w+|paz)',
  ),
  STOP: buildPhrasePattern(
    'st[op]{2,}(?:a|en)?(?! (?:by|at|in))|stoppt|stopall|quit|^end|end(?= th)|enough(?= )|sluta|slipp\\w+|avsluta\\w*|(?:det )?racker(?: det)?(?= .*med)|hor\\w*(?: sie)? auf|aufhoren|arret(?:er?|ez)?',
    // "Para" can also mean "for", and "chega" "arrives". So they count only in some positions.
    '^baja|para(?= de )|^para(?! [a-z])|para[dr]|paren?|parem|basta(?= de|$)|chega de|dej(?:ar?|ad|en) de|deix\\w+ de|(?<![a-z] )sa(?:ir|lir)',
  ),
  /** Unlike `LEAVE`, no opt-out by itself: "cancel" may be about an appointment. */
  REMOVE: buildPhrasePattern(
    'remov(?:er?|a|am)|delete|out(?= of)|take(?= .*off)|get off|stryk\\w*|cancel(?:ar?|ad|en|e|em)?|(?:ta|plocka) bort|sag\\w* upp|kundig\\w*|losch\\w*|streich\\w*|entfern\\w*|nehm(?:t|en)(?= .*aus)|(?<=aus .*)nehmen',
    'annul\\w+|retir\\w+|supprim\\w+|enlev\\w+|borr(?:ar?|ad|en)(?:me)?|quit(?:ar?|ad|en)(?:me)?|elimin\\w+|tir(?:ar?|em?)',
  ),
  LIST: buildPhrasePattern('list\\w*|subscri\\w+|suscri\\w+|prenumeration\\w*'),
  GET: buildPhrasePattern(
    'get(?:ting)?|got|receiv(?:ed?|ing)|far?|fick|fatt|bekomm\\w+|erhalt\\w+|recevoir|recois|recu|recib\\w+|receb\\w+|lleg\\w+',
  ),
  'NO MORE': buildPhrasePattern('plus de?(?! [a-z])|sem mais|sin mas'),
  MORE: buildPhrasePattern('more|any ?more|again|longer|fler|mer|igen|langre|mehr|plus|mas|(?<=nao .*)mais'),
  NO: buildPhrasePattern(
    'no|not|don ?t|never|nej|ej|inte|inga|inget|aldrig|nicht|nein|keine?n?|nichts|nie|non|pas|ne|n|jamais|nunca|nada|nao',
  ),
  /** Words that make no difference. */
  '-': buildPhrasePattern(
    'here|stuff|things|i|me|my|you|your|it|this|that|these|those|the|an?|all|any|to|from|of|off|with|for|and|or|can|do|how|what|is|s|there|could|marketing|want|would|like|address',
    'auto(?:mati\\w+)?',
    'har|sant|nagra|skulle|vilja|se|grejer|jag|vill|mig|min|mina|ni|du|er|era|ert|dina|det|den|de|dem|dessa|en|ett|alla|att|till|fran|med|pa|och|eller|kan|man|hur|vad|ar|garna|ha|adress',
    'hier|sachen|ich|mich|mir|eine?n?|meine?n?|ihr|sie|euch|eure?[nm]?|ihre?[nm]?|de[rmn]|die|diese?n?|das|alle|zu|von|vom|aus|ab|mit|und|oder|haben|adresse',
    'comment|ici|je|moi|m|me|mon|une?|vous|vos|votre|le|la|les|l|ces|ce|de|des|d|du|aux?|et|ou|voudrais',
    'aqui|como|estas|que|me|mi|una?|el|los|las|del|sus?|tus?|vuestr[oa]s?|voss[oa]s?|estos|con|y|quisiera|o|os|as|da|dos?|das|meu|uma?|seus?|suas?|esses?|essas|com',
  ),
})

/** Only the beginning of a longer text is searched, because the patterns in `KINDS` are slow. */
const MAX_LENGTH = 1000

/**
 * Turns "Stop sending messages, please!" into the clauses "STOP SEND MESSAGES" and "POLITE". Punctuation ends a
 * clause, except a comma after "auf", as in the German "Hört auf, mir zu schreiben" ("Stop writing to me").
 */
const classifyClauses = (text: string): string[] =>
  truncate(text, MAX_LENGTH)
    .split(/(?<=[.,;:!?\n])(?<! auf,)/i)
    .map((part) => {
      const clause = KINDS.reduce(
        (rest, [kind, pattern]) => rest.replace(pattern, kind),
        splitIntoPlainWords(part).join(' '),
      )
      return part.endsWith('?') ? `${clause} ?` : clause
    })

const findUnknownWords = (clause: string): string[] => clause.match(/[^A-Z\s?-]+/g) ?? []

const splitIntoSentences = (text: string): string[] => text.split(/(?<=[.!?\n])/)

const hasOnlyKnownWords = (clause: string): boolean => findUnknownWords(clause).length === 0

/**
 * Whether a clause refuses something: "Stop …" and "No more …", but not "Don't stop …", "I get no more …" or "No more
 * …?"
 */
const isRefusal = (clause: string): boolean =>
  !/WHY.*\?|YOU/.test(clause) &&
  (/STOP|REMOVE|LEAVE/.test(clause)
    ? !/NO (?:WANT|POLITE|[ -])*(?:STOP|REMOVE|LEAVE)|STOP [ -]*NO/.test(clause)
    : /NO .*(?:WANT|MORE|NEWS|MESSAGES.*EMAILS)|(?:WANT|MORE).* NO/.test(clause) &&
      !/\?|^(?!.*WANT).*GET/.test(clause))

/**
 * Whether a clause clearly refuses e-mails or messages. With a word such as "stop", any words may follow: "Stop the
 * newsletter for our café". Without one, unknown words make it unclear: "I don't want text on the cake".
 */
function clearlyEnds(clause: string, kind: 'EMAILS' | 'MESSAGES'): boolean {
  const refusal = kind === 'EMAILS' ? '(?:NO|STOP|LEAVE|REMOVE)' : '(?:NO|STOP|LEAVE)'
  const [refusedPart] = new RegExp(`${refusal} .*${kind}|${kind}.* ${refusal}`).exec(clause) ?? []
  const isClear = /STOP|LEAVE|MORE/.test(clause) && !/^(?!.*NEWS).*\?|REMOVE(?!.*(?:LIST|NEWS))/.test(clause)
  if (refusedPart === undefined || !isRefusal(clause)) return false
  // Short unknown words in between don't matter: "Stop ur newsletter". A longer one may name something else to stop:
  // "Stop the order in my last email".
  return isClear ? findUnknownWords(refusedPart).every(({ length }) => length < 5) : hasOnlyKnownWords(clause)
}

export const refusesEmails = (text: string): boolean =>
  splitIntoSentences(text).some((sentence) => {
    const parts = classifyClauses(sentence)
    // The refusal may be in another clause than "emails": "Too many emails, unsubscribe me". The unknown words "too
    // many" make the first clause a complaint. "Stop, email me" has no such words, and does not refuse e-mails.
    const isComplaint = parts.some((clause) => clause.includes('EMAILS') && !hasOnlyKnownWords(clause))
    return parts.some(
      (clause) =>
        clearlyEnds(clause, 'EMAILS') ||
        (isComplaint && /STOP|LEAVE/.test(clause) && isRefusal(clause) && hasOnlyKnownWords(clause)),
    )
  })

/** "No emails thanks" and "Don't text me" may be meant only for now, so they are no clear opt-outs. */
const isShortRefusal = (clause: string, kind: 'EMAILS' | 'MESSAGES'): boolean =>
  new RegExp(`NO .*${kind}|${kind}.* NO`).test(clause) &&
  hasOnlyKnownWords(clause) &&
  !/\?|GET|YOU|STOP/.test(clause)

/** Whether a text may refuse e-mails, so that a member has to decide: "Can you remove my email from the booking?" */
export function mayRefuseEmails(text: string): boolean {
  const parts = classifyClauses(text)
  const mayBeAboutEmailConsent = (clause: string) => /(?:NO|STOP|LEAVE|REMOVE)[^a-z]*EMAILS|NEWS/.test(clause)
  return (
    isShortRefusal(parts.join(' '), 'EMAILS') ||
    parts.some((clause) => isRefusal(clause) && mayBeAboutEmailConsent(clause))
  )
}

/**
 * Whether a clause clearly asks for no more messages, such as "Stop texting me". Then the text is an opt-out, whatever
 * else it says.
 */
const endsMessages = (clause: string): boolean =>
  clearlyEnds(clause, 'MESSAGES') ||
  (/^(?!.*EMAILS).*(?:SEND|WANT.*GET|GET.*WANT)/.test(clause) &&
    isRefusal(clause) &&
    hasOnlyKnownWords(clause))

/**
 * Whether a clause is an opt-out that does not name messages, such as "Stop!". If the text says more, it may be about
 * something else, such as an appointment.
 */
const isBareStop = (clause: string): boolean =>
  /^(?:(?:STOP|POLITE|[ ?])+|(?:POLITE )*STOP [ -]+)$/.test(clause) ||
  (/^(?!.*EMAILS).*(?:LEAVE|LIST)/.test(clause) && isRefusal(clause))

/**
 * The word that our messages tell contacts to write. Matches "STOP" and "Stop." at the start of a sentence, but not
 * "Stop! I'll take the table".
 */
const KEYWORD = /(?:^|[.!?\n])\s*(?:STOPP?\b|[Ss]topp?(?=[.\n]))/

export function parseOptOut(text: string): { intent?: 'stop' | 'maybeStop' | 'start'; saysMore: boolean } {
  const parts = classifyClauses(text).filter((clause) => !/^(?:POLITE|NO|[ ?])*$/.test(clause))
  const isAboutStop = (clause: string) =>
    isRefusal(clause) && /MESSAGES|^(?!.*EMAILS).*SEND/.test(clause) && !/REMOVE(?!.*LIST)/.test(clause)
  const stops = parts.filter((clause) => endsMessages(clause) || isBareStop(clause) || isAboutStop(clause))
  const saysMore =
    stops.length < parts.length || !stops.every((clause) => endsMessages(clause) || hasOnlyKnownWords(clause))
  if (KEYWORD.test(text) || stops.some(endsMessages) || (stops.length > 0 && !saysMore)) {
    return { intent: 'stop', saysMore }
  }
  if (
    stops.length > 0 ||
    /\bSTOPP?\b/.test(text) ||
    parts.some((clause) => isShortRefusal(clause, 'MESSAGES'))
  ) {
    return { intent: 'maybeStop', saysMore: true }
  }
  const isStart = parts.length > 0 && parts.every((clause) => /^(?:START|POLITE| )+$/.test(clause))
  return { intent: isStart ? 'start' : undefined, saysMore: saysMore && !isStart }
}

/**
 * Whether a text clearly says more than an auto-reply's keywords. With the keyword "book", "I need to book off
 * tomorrow" does, but "I'd like to book" does not.
 */
export function saysMoreThanKeywords(keywords: readonly string[], text: string): boolean {
  const known = keywords.flatMap(splitIntoPlainWords)
  const isKnown = (word = '') => known.some((one) => word.startsWith(one))
  const words = splitIntoPlainWords(text)
  // In Swedish, "boka" means to book, but "boka av" to cancel and "boka om" to rebook.
  if (words.some((word, at) => /^(?:av|om|off|ab|um)$/.test(word) && isKnown(words[at - 1]))) return true
  const clause = classifyClauses(words.filter((word) => !isKnown(word)).join(' ')).join(' ')
  return /NO|STOP|REMOVE/.test(clause) || findUnknownWords(clause).length > 1
}
