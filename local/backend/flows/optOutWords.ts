import { phrases, plainWords } from './plainWords.ts'

/**
 * What the words of a no stand for, in any language: people need not know which one a business has. A word that is
 * missing here makes a message one for a member to read.
 */
const KINDS = Object.entries({
  POLITE: phrases(
    '👍|👌|please|pls|plz|thanks?|thank you|now|hi|hello|hey|(?:can|could|would) you|snalla|tack|nu|hej|kan (?:ni|du)',
    'bitte|danke|jetzt|hallo|konnen sie|konnt ihr|kannst du|merci|s il (?:vous|te) plait|svp|stp|bonjour',
    'por favor|gracias|ya|hola|obrigad[oa]|ja|ola|agora',
  ),
  /** To have something, not to do it: "I don't want to text". */
  WANT: phrases(
    'want(?! to (?!get|receive))|vill(?= .*(?:ha|fa)(?: |$))',
    '(?:(?<!i )will(?! not)|mochte|veux|souhaite|quiero|quero)(?!.* (?:schreiben|ecrire|escribir|escrever))',
  ),
  'EMAILS MESSAGES': phrases('mailing ?list\\w*'),
  /** They come from elsewhere, and a no to them leaves the chat as it is. */
  EMAILS: phrases(
    'e ?mail\\w*|mails?|mailing|mejl\\w*|maila|e ?post\\w*|newsletters?|nyhetsbrev\\w*|rundmails?|\\w*verteiler',
    'courriels?|infolettre|correos?(?: electronicos?)?|boletin(?:es)?|boletim|boletins',
  ),
  MESSAGES: phrases(
    'messag\\w+|text(?:s|ing)?|sms\\w*|spam\\w*|ads|offers|writ(?:e|ing)|contact\\w*|bother\\w*|bots?|repl(?:y|ies)',
    '\\w*meddeland\\w+|\\w*utskick\\w*|reklam(?:en)?|annonser|erbjudanden|(?:auto\\w*)?svar(?:en|et)?|messa|skriv\\w*|kontakt\\w*',
    '\\w*nachricht\\w*|werb\\w+|\\w*antwort\\w*|\\w*schreib\\w*|(?:la|de|vos) pubs?|publicit\\w+|reponses?|ecri\\w+',
    'mensaj\\w+|publicidad|respuestas?|escrib\\w+|mensage\\w+|propaganda|respostas?|escrev\\w+',
  ),
  START: phrases('start|starta'),
  SEND: phrases('send\\w*|skicka|schick\\w*|envo[iy]\\w+|envi\\w+|mand(?!el)\\w+'),
  /** Says enough by itself. */
  LEAVE: phrases(
    'unsu\\w*cri\\w*|unsub|opt(?:ing)? ?out|leave me alone|avregist\\w+|avanmal\\w*|avprenumerer\\w*|lamna mig i ?fred|sluta stora',
    'abmeld\\w+|meld\\w*(?: sie)? mich(?: bitte)? ab|abbestell\\w+|lass\\w* mich(?: bitte)? in ruhe',
    'desabonn\\w+|desinscri\\w+|laiss\\w+ moi tranquille|(?:dar|da|dad|de|den)me de baja|desuscri\\w+',
    'dej\\w+ en paz|descadastr\\w+|deix\\w+ em paz',
  ),
  STOP: phrases(
    'st[op]{2,}a?|stoppt|stopall|quit|^end|sluta|avsluta|hor\\w*(?: sie)? auf|aufhoren|arret(?:er?|ez)?',
    // "Para" and "chega" mean much else.
    '^baja|para(?= de )|^para(?! [a-z])|paren?|parar|parem|basta|chega de|dej(?:a|ad|en) de|(?<![a-z] )sa(?:ir|lir)',
  ),
  /** By itself it may mean an appointment. */
  REMOVE: phrases(
    'remov(?:er?|a|am)|delete|take(?= .*off)|cancel(?:ar?|ad|en|e|em)?|ta bort|sag\\w* upp|kundig\\w*|losch\\w*|streich\\w*|entfern\\w*|nehm(?:t(?= .*aus)|en(?<=aus .*))',
    'annul\\w+|retir(?:er|ez?|a|ad|en)|supprim\\w+|enlev\\w+|borr(?:a|ad|en)(?:me)?|quit(?:a|ad|en)(?:me)?|elimin\\w+|tir[ae]m?',
  ),
  LIST: phrases('list\\w*'),
  GET: phrases('get|receive|fa|bekommen|erhalten|recevoir|recibir|receber'),
  'NO MORE': phrases('plus de?(?! [a-z])|sem mais|sin mas'),
  MORE: phrases('more|any ?more|again|longer|fler|mer|langre|mehr|plus|mas|(?<=nao .*)mais'),
  NO: phrases(
    'no|not|don ?t|never|nej|inte|inga|inget|aldrig|nicht|nein|keine?n?|nie|non|pas|ne|n|jamais|nunca|nao',
  ),
  /** What stands between the others. */
  '-': phrases(
    'i|me|my|you|your|it|this|that|these|those|the|an?|all|any|to|from|of|off|with|for|and|or|can|do|how|what|is|s|want|would|like|address',
    'auto(?:mati\\w+)?',
    'jag|vill|mig|min|mina|ni|du|er|era|ert|dina|det|den|de|dem|dessa|en|ett|har|alla|att|till|fran|med|pa|och|eller|kan|man|hur|vad|ar|garna|ha|adress',
    'ich|mich|mir|eine?n?|meine?n?|ihr|sie|euch|eure?[nm]?|ihre?[nm]?|de[rmn]|die|diese?n?|das|alle|zu|von|vom|aus|mit|und|oder|haben|adresse',
    'je|moi|m|me|mon|une?|vous|vos|votre|le|la|les|l|ces|ce|de|des|d|du|aux?|et|ou|voudrais',
    'mi|una?|el|los|las|del|sus?|tus?|vuestr[oa]s?|estos|con|y|quisiera|o|os|as|da|dos?|das|meu|uma?|seus?|suas?|esses?|essas|com',
  ),
})

/** Each part of a sentence, with its words' kinds. In German, a comma divides "Hört auf, mir zu schreiben". */
const partsOf = (text: string): string[] =>
  text.split(/(?<=[.,;:!?\n])(?<! auf,)/i).map((part) => {
    const said = KINDS.reduce((left, [kind, words]) => left.replace(words, kind), plainWords(part).join(' '))
    return part.endsWith('?') ? `${said} ?` : said
  })

const unknownIn = (said: string): string[] => said.match(/[^A-Z\s?-]+/g) ?? []

const isPlain = (said: string): boolean => unknownIn(said).length === 0

/** "Stop …" and "No more …", but not "Don't stop …", "I get no more …" or "No more …?" */
const isNo = (said: string): boolean =>
  /STOP|REMOVE|LEAVE/.test(said)
    ? !/NO (?:WANT|POLITE|[ -])*(?:STOP|REMOVE|LEAVE)|STOP [ -]*NO/.test(said)
    : /NO .*(?:WANT|MORE)|(?:WANT|MORE).* NO/.test(said) && !/\?|^(?!.*WANT).*GET/.test(said)

/** Whether somebody wants no more e-mails. */
export const refusesEmails = (text: string): boolean =>
  partsOf(text).some((said) => said.includes('EMAILS') && isNo(said) && isPlain(said))

/** Whether that may be meant, which a member has to decide: "Too many emails, please stop", "No emails thanks". */
export function mayRefuseEmails(text: string): boolean {
  const whole = partsOf(text).join(' ')
  if (isPlain(whole) && /NO .*EMAILS|EMAILS.* NO/.test(whole) && !/\?|GET/.test(whole)) return true
  return text.split(/(?<=[.!?\n])/).some((sentence) => {
    const parts = partsOf(sentence)
    return parts.some(isNo) && parts.some((said) => said.includes('EMAILS'))
  })
}

/** "Stop texting me", which is plain whatever else is said. */
const endsMessages = (said: string): boolean => /MESSAGES|^(?!.*EMAILS).*STOP.* SEND/.test(said) && isNo(said)

/** "Stop!", which may also be about an appointment. */
const isBareStop = (said: string): boolean =>
  /^(?:(?:STOP|POLITE|[ ?])+|STOP [ -]+)$/.test(said) ||
  (/^(?!.*EMAILS).*(?:LEAVE|LIST)/.test(said) && isNo(said))

/** In capitals it is the word that our own texts ask for, whatever else is said. */
const KEYWORD = /(?:^|[.!?\n])\s*STOPP?\s*(?:[.!\n]|$)/

/** What somebody wants of automatic messages, and whether they say anything else, which a member has to read. */
export function readWish(text: string): { wish?: 'stop' | 'maybeStop' | 'start'; saysMore: boolean } {
  const parts = partsOf(text).filter((said) => !/^(?:POLITE|NO|[ ?])*$/.test(said))
  const stops = parts.filter((said) => endsMessages(said) || isBareStop(said))
  const saysMore = stops.length < parts.length || !stops.every(isPlain)
  if (stops.length > 0) {
    const isPlainStop =
      !saysMore || KEYWORD.test(text) || stops.some((said) => endsMessages(said) && isPlain(said))
    return { wish: isPlainStop ? 'stop' : 'maybeStop', saysMore }
  }
  const isStart = parts.length > 0 && parts.every((said) => /^(?:START|POLITE| )+$/.test(said))
  return { wish: isStart ? 'start' : undefined, saysMore: saysMore && !isStart }
}

/** Whether a message says clearly more than an auto-reply's word: "I need to book off tomorrow", not "I'd like to book". */
export function saysMoreThan(keywords: readonly string[], text: string): boolean {
  const known = keywords.flatMap(plainWords)
  const others = plainWords(text).filter((word) => !known.some((one) => word.startsWith(one)))
  const said = partsOf(others.join(' ')).join(' ')
  return /NO|STOP|REMOVE/.test(said) || unknownIn(said).length > 1
}
