import { startOf } from '../../../shared/cutText.ts'
import { phrases, plainWords } from './plainWords.ts'

/**
 * What the words of a no stand for, in any language: people need not know which one a business has. A word that is
 * missing here makes a message one for a member to read.
 */
const KINDS = Object.entries({
  /** Who does something, or no longer does it: "You never write". */
  YOU: phrases('^(?:(?:hi|hej|hallo) )?(?:you|ni|ihr|vous)(?= (?!can|kan|could|konnt|pouvez))'),
  /** Why something has ended, or whether. */
  WHY: phrases('^(?:why|did|have|has|varfor|har|warum|habt|haben|pourquoi|avez|por ?que|habeis)'),
  POLITE: phrases(
    '👍|👌|please|pls|plz|thanks?|thank you|now|hi|hello|hey|(?:can|could|would) you|snalla|tack|nu|hej|kan (?:ni|du)',
    'bitte|danke|jetzt|hallo|konnen sie|konnt ihr|kannst du|merci|s il (?:vous|te) plait|svp|stp|bonjour',
    'por favor|gracias|ya|hola|obrigad[oa]|ja|ola|agora|pued(?:es?|en)|podeis|podem?|(?:vous )?pouvez(?: vous)?',
  ),
  /** To have something, not to do it: "I don't want to text". */
  WANT: phrases(
    'want(?! to (?!get|receive))|vill(?= .*(?:ha|fa)(?: |$))',
    'rather|helst|lieber|plutot|interest\\w+|intress\\w+|interess\\w+|interes\\w+|(?:(?<!i )will(?! not)|mochte|veux|souhaite|quiero|quero)(?!.* (?:schreiben|ecrire|escribir|escrever))',
  ),
  'EMAILS MESSAGES': phrases('mailing ?list\\w*|liste de diffusion'),
  /** They come from elsewhere, and a no to them leaves the chat as it is. */
  EMAILS: phrases(
    'e ?mail\\w*|mail(?!and)\\w*|werbemails?|\\w*mejl\\w*|e ?post\\w*|rundmails?|\\w*verteiler|courriels?|correos?(?: electronicos?)?',
  ),
  'EMAILS NEWS': phrases('newsletters?|nyhetsbrev\\w*|infolettre|boletin(?:es)?|boletim|boletins'),
  MESSAGES: phrases(
    'messag\\w+|hear from|promo\\w*|text(?:s|ing)?|sms\\w*|spam\\w*|ads|offers|writ(?:e|ing)|contact\\w*|bother\\w*|bots?|repl(?:y|ies)',
    '\\w*meddeland\\w+|\\w*utskick\\w*|reklam(?:en)?|annonser|erbjudanden|(?:auto\\w*)?svar(?:en|et)?|messa|skriv\\w*|kontakt\\w*',
    '\\w*nachricht\\w*|werb\\w+|\\w*antwort\\w*|\\w*schreib\\w*|(?:la|de|vos) pubs?|publicit\\w+|reponses?|ecri\\w+',
    'mensaj\\w+|publicidad|respuestas?|escrib\\w+|mensage\\w+|propaganda|respostas?|escrev\\w+',
  ),
  START: phrases('start|starta'),
  SEND: phrases('send\\w*|skicka|schick\\w*|envo[iy]\\w+|envi\\w+|mand(?!el)\\w+'),
  /** Says enough by itself. */
  LEAVE: phrases(
    'unsu\\w*cri(?!bed)\\w*|unsub|opt(?:ing)? ?out|(?:remove|delete|take) me|ta bort mig|avregist\\w+|avanmal\\w*|avprenumerer\\w*|sluta stora',
    'abmeld\\w+|abgemeldet|meld\\w*(?= .*ab(?: |$))|austragen|abbestell\\w+',
    'desabonn\\w+|desinscri\\w+|(?:me )?d(?:ar?|ad|en|oy|eis)(?:me)? de baja|desuscri\\w+',
    'descadastr\\w+|(?:leave|lamna|lass(?:en sie)?|lais|fich|dej|deix)\\w*(?: [^ ]+){0,3} (?:alone|i ?fred|ruhe|paix|tranquil\\w+|paz)',
  ),
  STOP: phrases(
    'st[op]{2,}(?:a|en)?(?! (?:by|at|in))|stoppt|stopall|quit|^end|end(?= th)|enough(?= )|sluta|slipp\\w+|avsluta\\w*|(?:det )?racker(?: det)?(?= .*med)|hor\\w*(?: sie)? auf|aufhoren|arret(?:er?|ez)?',
    // "Para" and "chega" mean much else.
    '^baja|para(?= de )|^para(?! [a-z])|para[dr]|paren?|parem|basta(?= de|$)|chega de|dej(?:ar?|ad|en) de|deix\\w+ de|(?<![a-z] )sa(?:ir|lir)',
  ),
  /** By itself it may mean an appointment. */
  REMOVE: phrases(
    'remov(?:er?|a|am)|delete|out(?= of)|take(?= .*off)|get off|stryk\\w*|cancel(?:ar?|ad|en|e|em)?|(?:ta|plocka) bort|sag\\w* upp|kundig\\w*|losch\\w*|streich\\w*|entfern\\w*|nehm(?:t|en)(?= .*aus)|(?<=aus .*)nehmen',
    'annul\\w+|retir\\w+|supprim\\w+|enlev\\w+|borr(?:ar?|ad|en)(?:me)?|quit(?:ar?|ad|en)(?:me)?|elimin\\w+|tir(?:ar?|em?)',
  ),
  LIST: phrases('list\\w*|subscri\\w+|suscri\\w+|prenumeration\\w*'),
  GET: phrases(
    'get(?:ting)?|got|receiv(?:ed?|ing)|far?|fick|fatt|bekomm\\w+|erhalt\\w+|recevoir|recois|recu|recib\\w+|receb\\w+|lleg\\w+',
  ),
  'NO MORE': phrases('plus de?(?! [a-z])|sem mais|sin mas'),
  MORE: phrases('more|any ?more|again|longer|fler|mer|igen|langre|mehr|plus|mas|(?<=nao .*)mais'),
  NO: phrases(
    'no|not|don ?t|never|nej|ej|inte|inga|inget|aldrig|nicht|nein|keine?n?|nichts|nie|non|pas|ne|n|jamais|nunca|nada|nao',
  ),
  /** What stands between the others. */
  '-': phrases(
    'here|stuff|things|i|me|my|you|your|it|this|that|these|those|the|an?|all|any|to|from|of|off|with|for|and|or|can|do|how|what|is|s|there|could|marketing|want|would|like|address',
    'auto(?:mati\\w+)?',
    'har|sant|nagra|skulle|vilja|se|grejer|jag|vill|mig|min|mina|ni|du|er|era|ert|dina|det|den|de|dem|dessa|en|ett|alla|att|till|fran|med|pa|och|eller|kan|man|hur|vad|ar|garna|ha|adress',
    'hier|sachen|ich|mich|mir|eine?n?|meine?n?|ihr|sie|euch|eure?[nm]?|ihre?[nm]?|de[rmn]|die|diese?n?|das|alle|zu|von|vom|aus|ab|mit|und|oder|haben|adresse',
    'comment|ici|je|moi|m|me|mon|une?|vous|vos|votre|le|la|les|l|ces|ce|de|des|d|du|aux?|et|ou|voudrais',
    'aqui|como|estas|que|me|mi|una?|el|los|las|del|sus?|tus?|vuestr[oa]s?|voss[oa]s?|estos|con|y|quisiera|o|os|as|da|dos?|das|meu|uma?|seus?|suas?|esses?|essas|com',
  ),
})

/** Nobody needs more to say no, and the patterns take long on a long text. */
const LONGEST = 1000

/** Each part of a sentence, with its words' kinds. In German, a comma divides "Hört auf, mir zu schreiben". */
const partsOf = (text: string): string[] =>
  startOf(text, LONGEST)
    .split(/(?<=[.,;:!?\n])(?<! auf,)/i)
    .map((part) => {
      const said = KINDS.reduce(
        (left, [kind, words]) => left.replace(words, kind),
        plainWords(part).join(' '),
      )
      return part.endsWith('?') ? `${said} ?` : said
    })

const unknownIn = (said: string): string[] => said.match(/[^A-Z\s?-]+/g) ?? []

const sentencesOf = (text: string): string[] => text.split(/(?<=[.!?\n])/)

const isPlain = (said: string): boolean => unknownIn(said).length === 0

/** "Stop …" and "No more …", but not "Don't stop …", "I get no more …" or "No more …?" */
const isNo = (said: string): boolean =>
  !/WHY.*\?|YOU/.test(said) &&
  (/STOP|REMOVE|LEAVE/.test(said)
    ? !/NO (?:WANT|POLITE|[ -])*(?:STOP|REMOVE|LEAVE)|STOP [ -]*NO/.test(said)
    : /NO .*(?:WANT|MORE|NEWS|MESSAGES.*EMAILS)|(?:WANT|MORE).* NO/.test(said) &&
      !/\?|^(?!.*WANT).*GET/.test(said))

/**
 * Whether a part plainly ends what is named. Behind "Stop the newsletter" and "No more emails" anything may follow. In any
 * other, every word counts: "I don't want text on the cake", "Can you remove my email from the booking?"
 */
function ends(said: string, named: 'EMAILS' | 'MESSAGES'): boolean {
  const no = named === 'EMAILS' ? '(?:NO|STOP|LEAVE|REMOVE)' : '(?:NO|STOP|LEAVE)'
  const [near] = new RegExp(`${no} .*${named}|${named}.* ${no}`).exec(said) ?? []
  const isClear = /STOP|LEAVE|MORE/.test(said) && !/^(?!.*NEWS).*\?|REMOVE(?!.*(?:LIST|NEWS))/.test(said)
  if (near === undefined || !isNo(said)) return false
  // "Stop the silly newsletter" may be about more than that, "Stop ur newsletter" is not.
  return isClear ? unknownIn(near).every(({ length }) => length < 5) : isPlain(said)
}

/** Whether somebody wants no more e-mails. */
export const refusesEmails = (text: string): boolean =>
  sentencesOf(text).some((sentence) => {
    const parts = partsOf(sentence)
    // "Too many emails, unsubscribe me", but not "Stop, email me"
    const isComplaint = parts.some((said) => said.includes('EMAILS') && !isPlain(said))
    return parts.some(
      (said) =>
        ends(said, 'EMAILS') || (isComplaint && /STOP|LEAVE/.test(said) && isNo(said) && isPlain(said)),
    )
  })

/** "No emails thanks", "Don't text me": that may as well be about now. */
const isBareNo = (said: string, named: 'EMAILS' | 'MESSAGES'): boolean =>
  new RegExp(`NO .*${named}|${named}.* NO`).test(said) && isPlain(said) && !/\?|GET|YOU|STOP/.test(said)

/** Whether that may be meant, which a member has to decide: "Can you remove my email from the booking?" */
export function mayRefuseEmails(text: string): boolean {
  const parts = partsOf(text)
  const isNear = (said: string) => /(?:NO|STOP|LEAVE|REMOVE)[^a-z]*EMAILS|NEWS/.test(said)
  return isBareNo(parts.join(' '), 'EMAILS') || parts.some((said) => isNo(said) && isNear(said))
}

/** "Stop texting me", which is plain whatever else is said. */
const endsMessages = (said: string): boolean =>
  ends(said, 'MESSAGES') ||
  (/^(?!.*EMAILS).*(?:SEND|WANT.*GET|GET.*WANT)/.test(said) && isNo(said) && isPlain(said))

/** "Stop!", which may also be about an appointment. */
const isBareStop = (said: string): boolean =>
  /^(?:(?:STOP|POLITE|[ ?])+|(?:POLITE )*STOP [ -]+)$/.test(said) ||
  (/^(?!.*EMAILS).*(?:LEAVE|LIST)/.test(said) && isNo(said))

/** The word that our own texts ask for, whatever is said behind it. "Stop! I'll take the table" is something else. */
const KEYWORD = /(?:^|[.!?\n])\s*(?:STOPP?\b|[Ss]topp?(?=[.\n]))/

/** What somebody wants of automatic messages, and whether they say anything else, which a member has to read. */
export function readWish(text: string): { wish?: 'stop' | 'maybeStop' | 'start'; saysMore: boolean } {
  const parts = partsOf(text).filter((said) => !/^(?:POLITE|NO|[ ?])*$/.test(said))
  const isAboutStop = (said: string) =>
    isNo(said) && /MESSAGES|^(?!.*EMAILS).*SEND/.test(said) && !/REMOVE(?!.*LIST)/.test(said)
  const stops = parts.filter((said) => endsMessages(said) || isBareStop(said) || isAboutStop(said))
  const saysMore = stops.length < parts.length || !stops.every((said) => endsMessages(said) || isPlain(said))
  if (KEYWORD.test(text) || stops.some(endsMessages) || (stops.length > 0 && !saysMore)) {
    return { wish: 'stop', saysMore }
  }
  if (stops.length > 0 || /\bSTOPP?\b/.test(text) || parts.some((said) => isBareNo(said, 'MESSAGES'))) {
    return { wish: 'maybeStop', saysMore: true }
  }
  const isStart = parts.length > 0 && parts.every((said) => /^(?:START|POLITE| )+$/.test(said))
  return { wish: isStart ? 'start' : undefined, saysMore: saysMore && !isStart }
}

/** Whether a message says clearly more than an auto-reply's word: "I need to book off tomorrow", not "I'd like to book". */
export function saysMoreThan(keywords: readonly string[], text: string): boolean {
  const known = keywords.flatMap(plainWords)
  const isKnown = (word = '') => known.some((one) => word.startsWith(one))
  const words = plainWords(text)
  // "Boka av" and "boka om" turn the word around.
  if (words.some((word, at) => /^(?:av|om|off|ab|um)$/.test(word) && isKnown(words[at - 1]))) return true
  const said = partsOf(words.filter((word) => !isKnown(word)).join(' ')).join(' ')
  return /NO|STOP|REMOVE/.test(said) || unknownIn(said).length > 1
}
