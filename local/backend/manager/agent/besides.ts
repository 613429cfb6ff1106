import { type Request, requestOf } from './changes/request.ts'
import { DAY } from './timeSaid.ts'
import { THANKS } from './understanding.ts'

/** What people say to the agent beside the matter of a text. */

const IT = '(?:it|that|this|det|den)'
const SIGNS = '(?:emoji|hashtag|smiley|exclamation|utropstecken)\\p{L}*'
const TONE = '(?:short|warm|friendly|funny|formal|kort|varm|rolig|formell)t?'

/** Clauses that begin with any of these. */
const beginning = (...words: string[]) =>
  new RegExp(
    `^(?:(?:but|and|also|then|men|och|sen|please|snälla|gärna|helst|just|bara) )*(?:${words.join('|')})(?!\\p{L})`,
    'iu',
  )

const PICTURE = '(?:with|add|use|med|lägg till|använd) (?:an?|the|en) (?:picture|photo|image|bild)'

/** What a new text obeys by holding nothing more than it was given. */
const OBEYED = [
  "(?:do not|don['’]t|never|without|utan att) (?:mention|say|tell|writ|us|includ|nämn|säg|berätt|skriv|använd)\\p{L}*",
  '(?:nämn|säg|berätta|skriv|använd) (?:inte|inget|inga)',
  'avoid|undvik|skip|hoppa över|leave out',
  `(?:no|without|inga|utan)(?: \\p{L}+)? ${SIGNS}`,
  `(?:(?:keep|make|write|håll|gör|skriv) ${IT} )?(?:\\p{L}+ )?(?:short|simple|kort|enkelt)\\W*$`,
]

/** Also after "and" these can't be for the readers. */
const CLEAR = [
  `(?:post|schedule|publish|posta|publicera|schemalägga?|lägga? (?:upp|ut)) ${IT}`,
  `(?:put|lägga?) ${IT} (?:up|out|upp|ut|${DAY})`,
  `(?:send|skicka) (?:${IT} (?:out|ut)|(?:out|ut) ${IT})`,
  `(?:make|let|get|gör|låt|få) ${IT} (?:to |att )?(?:sound|look|feel|låta?|kännas)`,
  `(?:make|keep|håll|gör) ${IT} (?:\\p{L}+ )?${TONE}\\W*$`,
  "(?:do not|don['’]t|never) (?:mention|use|includ)\\p{L}*|(?:nämn|använd) (?:inte|inget|inga)",
  `(?:no|without|use|inga|utan|använd) (?:\\p{L}+ )?${SIGNS}`,
  PICTURE,
  `${THANKS}\\W*$`,
]

/** What only a writer can do. "Book now" and "say hello" are for the readers. */
const TO_WRITER = beginning(
  ...CLEAR,
  ...OBEYED,
  'mention|nämn',
  `(?:keep|make|write|let|håll|gör|skriv|låt) ${IT}`,
  `(?:\\p{L}+ ){0,3}${SIGNS}`,
  `(?:\\p{L}+ )?${TONE}\\W*$`,
  '(?:in|på) (?:english|swedish|engelska|svenska)',
)
const AND_TO_WRITER = beginning(...CLEAR)

/** Whether a clause, with what joins it to the one before, is said to whoever writes. */
export const isToWriter = (clause: string): boolean =>
  (/^\s(?:and|och)\s/i.test(clause) ? AND_TO_WRITER : TO_WRITER).test(clause.replace(/^[\s,;–-]+/, ''))

const IS_OBEYED = beginning(...OBEYED)
/** "Don't tell anyone yet" wants more than a silent text. */
const WANTS_MORE = /(?<!\p{L})(?:yet|until|any(?:one|body)|nobody|än|förrän|någon|nån|ingen)(?!\p{L})/iu
const IS_PICTURE = beginning(`${PICTURE}\\W*$`)

interface Besides {
  /** Nothing has to be done for these. */
  obeyed: string[]
  /** It may find none that suits. */
  wantsPicture: boolean
  request: Request
}

/** What is to be done about all that was said beside the matter. */
export function besidesOf(asides: string[]): Besides {
  const obeyed = asides.filter((aside) => IS_OBEYED.test(aside) && !WANTS_MORE.test(aside))
  const others = asides.filter((aside) => !obeyed.includes(aside))
  const wishes = others.filter((aside) => !IS_PICTURE.test(aside))
  return { obeyed, wantsPicture: wishes.length < others.length, request: requestOf(wishes.join('\n')) }
}
