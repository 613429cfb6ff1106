import { type Request, requestOf } from './changes/request.ts'

/** Words that a new text obeys by holding nothing more than it was given. */
const OBEYED = new RegExp(
  `^(?:(?:but|and|also|men|och|please|snälla|gärna|helst|just|bara) )*(?:${[
    "(?:do not|don['’]t|never|without|utan att) (?:mention|say|tell|writ|us|includ|nämn|säg|berätt|skriv|använd)",
    '(?:nämn|säg|berätta|skriv|använd) (?:inte|inget|inga)',
    'avoid|undvik|leave out|hoppa över|skip',
    '(?:no|without|inga|utan)(?: \\p{L}+)? (?:emoji|hashtag|smiley|exclamation|utropstecken)\\p{L}*',
    '(?:(?:keep|make|write|håll|gör|skriv) (?:it|that|this|det|den) )?(?:\\p{L}+ )?(?:short|simple|kort|enkelt)\\W*$',
  ].join('|')})(?!\\p{L})`,
  'iu',
)

const PICTURE =
  /^(?:(?:and|och) )?(?:with|add|use|med|lägg till|använd) (?:an?|the|en) (?:picture|photo|image|bild)\W*$/iu

/** What was said to the agent beside the matter of a new text. */
export interface Besides {
  /** Nothing has to be done for these. */
  obeyed: string[]
  /** It may find none that suits. */
  wantsPicture: boolean
  request: Request
}

export function besidesOf(asides: string[]): Besides {
  const obeyed = asides.filter((aside) => OBEYED.test(aside))
  const others = asides.filter((aside) => !obeyed.includes(aside))
  const wishes = others.filter((aside) => !PICTURE.test(aside))
  return { obeyed, wantsPicture: wishes.length < others.length, request: requestOf(wishes.join('\n')) }
}
