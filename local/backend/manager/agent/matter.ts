/** What a post is to be about, taken out of the request for it. */
export interface Matter {
  words: string
  /** It is what somebody wants said, not only the name of a subject. */
  isStatement: boolean
  /** What was said to whoever writes, and so is not for the readers. */
  asides: string[]
  /** The request without the matter: it may say when. */
  request: string
}

const REQUEST =
  /(?<!\p{L})(?:posts?|drafts?|something|write|inlägg(?:et)?|utkast|något|skriv(?:a|er)?)(?!\p{L})[^:]*?(?::|(?<!\p{L})(about|om|that|att)(?!\p{L}):?)\s*(.+)$/isu

/** "We are closed on Friday, write a post about it". */
const SAID_BEFORE = /^(.+?)[,.!]\s+[^,.!]*\s(?:about|om)\s+(?:it|this|that|det|detta)\W*$/isu

const THAT = /^(?:that|att)\s+/i
const SAYS = /^(?:says?|säger)(?: that| att)?:?\s+/i

const SENTENCES = /(?<=[.!?])(?=\s)/
const CLAUSES = /(?=[,;]\s|\s[–-]\s|\s(?:but|men|without|utan)\s)/i

/** What only a writer can do. "Book now" and "say hello" are for the readers. */
const TO_WRITER = new RegExp(
  `^(?:(?:but|and|also|men|och|please|snälla|gärna|helst|just|bara) )*(?:${[
    "(?:do not|don['’]t|never|without|utan att) (?:mention|say|tell|writ|us|includ|nämn|säg|berätt|skriv|använd)",
    '(?:nämn|säg|berätta|skriv|använd) (?:inte|inget|inga)',
    'mention|nämn|avoid|undvik|skip|hoppa över|leave out',
    '(?:keep|make|write|post|schedule|publish|håll|gör|skriv|lägg upp|posta|publicera|schemalägg) (?:it|that|this|det|den)',
    '(?:\\p{L}+ ){0,3}(?:emoji|hashtag|smiley|exclamation|utropstecken)\\p{L}*',
    '(?:with|add|med|lägg till) (?:a|an|the|en) (?:picture|photo|image|bild)',
    '(?:\\p{L}+ )?(?:short|warm|friendly|funny|formal|kort|varmt|roligt|formellt)\\W*$',
    '(?:in|på) (?:english|swedish|engelska|svenska)',
    'thanks|thank you|tack',
  ].join('|')})(?!\\p{L})`,
  'iu',
)

/** "…, but do not say that" is about the reason before it. */
const NOT_THAT = /(?:not|n['’]t|never|inte)(?!\p{L}).* (?:it|that|this|det|detta)\W*$/isu
const REASON = /,?\s(?:because|since|eftersom|för)\s.*$/is

/** "… and write that" goes on with the matter. */
const ALSO = /,?\s(?:and|och) (?:also )?(?:write|say|mention|skriv|säg|nämn|berätta) (?:that|att) (\p{L})/giu

const EDGES = /^[\s,;–-]+|(?<![\s,;–-])[\s,;–-]+$/g

/** What somebody wants a post about; undefined when they have not said it. */
export function matterOf(text: string): Matter | undefined {
  const before = SAID_BEFORE.exec(text)?.[1]
  const [, marker = '', after = ''] = REQUEST.exec(text) ?? []
  const rest = (before ?? after).trim()
  const asides: string[] = []
  const kept = rest
    .replace(THAT, '')
    .replace(SAYS, '')
    .replace(ALSO, (_, letter: string) => `. ${letter.toUpperCase()}`)
    .split(SENTENCES)
    .map((sentence) => {
      const clauses = sentence.split(CLAUSES)
      const place = clauses.findIndex((clause) => TO_WRITER.test(clause.replace(EDGES, '')))
      if (place < 0) return sentence
      const before = clauses.slice(0, place).join('')
      const open = NOT_THAT.test(clauses[place] ?? '') ? before.replace(REASON, '') : before
      // What follows may well be the reason that nobody is to read.
      asides.push(sentence.slice(open.length).replace(EDGES, ''))
      return open
    })
  const words = kept.join('').replace(EDGES, '')
  if (!/\p{L}{2}/u.test(words)) return undefined
  const isNamed = before === undefined && /^(?:about|om)$/i.test(marker) && !THAT.test(rest)
  return {
    words,
    isStatement: !isNamed || /: \p{L}/u.test(words),
    asides,
    request: [text.replace(rest, ''), ...asides].join(' '),
  }
}
