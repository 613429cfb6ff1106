import { type ChangeRequest, parseRequest } from './changes/parseRequest.ts'
import { THANKS } from './matchPhrases.ts'
import { DAY } from './parseTime.ts'

/**
 * Recognises instructions to the agent in a request for a text, such as "keep it short", so that they don't end up in
 * the text.
 */

const IT = '(?:it|that|this|det|den)'
const SYMBOLS = '(?:emoji|hashtag|smiley|exclamation|utropstecken)\\p{L}*'
const TONE = '(?:short|warm|friendly|funny|formal|kort|varm|rolig|formell)t?'

const startingWith = (...words: string[]) =>
  new RegExp(
    `^(?:(?:but|and|also|then|men|och|sen|please|snälla|gärna|helst|just|bara) )*(?:${words.join('|')})(?!\\p{L})`,
    'iu',
  )

const PICTURE = '(?:with|add|use|med|lägg till|använd) (?:an?|the|en) (?:picture|photo|image|bild)'

/**
 * Instructions such as "don't mention the price". A new text says little more than the words of its topic, so the agent
 * doesn't change it because of them.
 */
const ALWAYS_FOLLOWED = [
  "(?:do not|don['’]t|never|without|utan att) (?:mention|say|tell|writ|us|includ|nämn|säg|berätt|skriv|använd)\\p{L}*",
  '(?:nämn|säg|berätta|skriv|använd) (?:inte|inget|inga)',
  'avoid|undvik|skip|hoppa över|leave out',
  `(?:no|without|inga|utan)(?: \\p{L}+)? ${SYMBOLS}`,
  `(?:(?:keep|make|write|håll|gör|skriv) ${IT} )?(?:\\p{L}+ )?(?:short|simple|kort|enkelt)\\W*$`,
]

/**
 * After "and", only these count as instructions. Others may belong to the text, as in "stay at home and avoid the
 * rain".
 */
const CLEAR_AFTER_AND = [
  `(?:post|schedule|publish|posta|publicera|schemalägga?|lägga? (?:upp|ut)) ${IT}`,
  `(?:put|lägga?) ${IT} (?:up|out|upp|ut|${DAY})`,
  `(?:send|skicka) (?:${IT} (?:out|ut)|(?:out|ut) ${IT})`,
  `(?:make|let|get|gör|låt|få) ${IT} (?:to |att )?(?:sound|look|feel|låta?|kännas)`,
  `(?:make|keep|håll|gör) ${IT} (?:\\p{L}+ )?${TONE}\\W*$`,
  "(?:do not|don['’]t|never) (?:mention|use|includ)\\p{L}*|(?:nämn|använd) (?:inte|inget|inga)",
  `(?:no|without|use|inga|utan|använd) (?:\\p{L}+ )?${SYMBOLS}`,
  PICTURE,
  `${THANKS}\\W*$`,
]

/** "Book now" and "say hello" are missing, because they may be meant for the readers of the text. */
const FOR_AGENT = startingWith(
  ...CLEAR_AFTER_AND,
  ...ALWAYS_FOLLOWED,
  'mention|nämn',
  `(?:keep|make|write|let|håll|gör|skriv|låt) ${IT}`,
  `(?:\\p{L}+ ){0,3}${SYMBOLS}`,
  `(?:\\p{L}+ )?${TONE}\\W*$`,
  '(?:in|på) (?:english|swedish|engelska|svenska)',
)
const FOR_AGENT_AFTER_AND = startingWith(...CLEAR_AFTER_AND)

export const isInstruction = (clause: string): boolean =>
  (/^\s(?:and|och)\s/i.test(clause) ? FOR_AGENT_AFTER_AND : FOR_AGENT).test(clause.replace(/^[\s,;–-]+/, ''))

const IS_ALWAYS_FOLLOWED = startingWith(...ALWAYS_FOLLOWED)
/** "Don't tell anyone yet" also asks to publish later, so keeping it out of the text is not enough. */
const ALSO_ASKS_TO_WAIT =
  /(?<!\p{L})(?:yet|until|any(?:one|body)|nobody|än|förrän|någon|nån|ingen)(?!\p{L})/iu
const IS_PICTURE = startingWith(`${PICTURE}\\W*$`)

interface SortedInstructions {
  /** Instructions that need no change to the new text, such as "don't mention the price". */
  followed: string[]
  wantsPicture: boolean
  request: ChangeRequest
}

export function sortInstructions(instructions: string[]): SortedInstructions {
  const followed = instructions.filter(
    (instruction) => IS_ALWAYS_FOLLOWED.test(instruction) && !ALSO_ASKS_TO_WAIT.test(instruction),
  )
  const others = instructions.filter((instruction) => !followed.includes(instruction))
  const changes = others.filter((instruction) => !IS_PICTURE.test(instruction))
  return {
    followed: followed,
    wantsPicture: changes.length < others.length,
    request: parseRequest(changes.join('\n')),
  }
}
