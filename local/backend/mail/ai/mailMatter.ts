import { mainClauses } from '../../manager/agent/mainClause.ts'
import { type Matter, matterOf } from '../../manager/agent/matter.ts'
import { isOrder, thingWanted } from '../../manager/agent/orders.ts'
import { evenlySpaced } from '../../manager/evenlySpaced.ts'

/** A brief that names the e-mail itself, such as "An email to our members about the new class". */
const NAMED =
  /^(?:(?:an?|the|ett|en) )?(?:\p{L}+ ){0,2}?(?:e-?mail|newsletter|mejl|nyhetsbrev|utskick)(?!\p{L})/iu

/** The recipients in an instruction, such as "all our customers". They are not repeated in the e-mail. */
const READERS =
  '(?:(?:all|of|our|my|the|new|old|loyal|regular|dear|alla|våra|mina|era|de|nya|trogna|kära) ){0,4}' +
  '(?:customers?|clients?|members?|guests?|people|everyone|everybody|all|readers?|subscribers?|visitors?|followers?|' +
  'patients|students|parents|regulars|them|(?:stam)?kund(?:er|erna)|medlem(?:mar|marna)|gäst(?:er|erna)|folk|' +
  'alla|läsar(?:e|na)|prenumerant(?:er|erna)|besökar(?:e|na)|följar(?:e|na)|patient(?:er|erna)|' +
  'elev(?:er|erna)|föräldra(?:r|rna)|dem)(?!\\p{L})'
/**
 * Any other recipients, such as "the book club". Excludes words such as "us" and "our": "Tell us about your summer" is
 * itself a message to the readers.
 */
const ANYBODY =
  '(?:(?!(?:we|i|us|me|our|the|vi|oss|mig|vår|våra|that|about|om|att|to|till|for|för) )\\p{L}+ ){0,4}'

/** Words before an instruction, such as "please" or "write an email to". */
const BEFORE = new RegExp(
  '^(?:(?:please|snälla|can you|could you|kan du|' +
    '(?:(?:write|draft|make|create|skriv|skriva|gör|göra|skapa) )?(?:(?:an?|the|ett|en) )?(?:\\p{L}+ )?(?:e-?mail|newsletter|post|mejl|nyhetsbrev|utskick|inlägg) (?:to|that|which|and|för att|som|och)) ){0,3}',
  'iu',
)

const order = (words: string) => new RegExp(`^(?:${words})(?=\\S)`, 'iu')

const TELLS =
  '(?:tells?|informs?|notif(?:y|ies)|reminds?|lets?(?=.{1,60} know(?!\\p{L}))|mejlar?|mailar?|berättar?|informerar?|meddelar?|påminn(?:er)?|tipsar?|upplys(?:er)?|låt(?=.{1,60} veta(?!\\p{L})))'

/**
 * Instructions to the writer, and the words that replace them in the e-mail. If `isName`, only a subject follows and
 * not a whole sentence.
 */
const ORDERS: { says: RegExp; instead?: string; isName?: boolean }[] = [
  { says: order(`thanks? (?:${READERS} |${ANYBODY})for `), instead: 'Thank you for ' },
  { says: order(`tackar? (?:${READERS} |${ANYBODY})för `), instead: 'Tack för ' },
  {
    says: order(
      `(?:invites?|bjuder in|bjud in) (?:${READERS} )?(?:to|till) (?!(?:come|visit|try|join|att) )`,
    ),
    isName: true,
  },
  { says: order(`(?:invites?|asks?|reminds?) ${READERS} to `) },
  { says: order(`(?:bjuder in|bjud in) ${READERS} (?:till )?att `) },
  { says: order(`wish(?:es)? ${READERS} `), instead: 'We wish you ' },
  { says: order(`önskar? ${READERS} (?:en )?(?=god|glad|trevlig)`), instead: 'Vi önskar dig ' },
  {
    says: order(`${TELLS} (?:för )?(?:${READERS} |${ANYBODY})(?:know |veta )?(?:about|on|of|om)(?! att) `),
    isName: true,
  },
  {
    says: order(
      `${TELLS} (?:för )?(?:${READERS}[:,]? (?:(?:know|veta):? )?(?:(?:that|om att|att) )?|${ANYBODY}(?:(?:know|veta) )?(?:that|om att|att) )`,
    ),
  },
  {
    says: order(
      '(?:announces?|advertises?|promotes?|presents?|introduces?|annonserar?|marknadsför|presenterar?|lanserar?) (?=(?:our|the|my|an?|vår|våra|vårt|min|mina|mitt|en|ett|den|det|nya) )',
    ),
    isName: true,
  },
]

/** Finds the message in an instruction such as "tell our customers that …". Undefined for any other text. */
export function newsIn(said: string): Matter | undefined {
  const asked = said.replace(BEFORE, '')
  for (const { says, instead = '', isName = false } of ORDERS) {
    const [told] = says.exec(asked) ?? []
    if (!told) continue
    // `matterOf` keeps the text after a colon as it is.
    const matter = matterOf(`Email: ${instead}${asked.slice(told.length)}`)
    return matter && { ...matter, words: mainClauses(matter.words, said), isStatement: !isName }
  }
  return undefined
}

/** Finds the message to the readers in a request for an e-mail. */
export const mailMatterAsked = (text: string): Matter | undefined =>
  newsIn(evenlySpaced(text)) ?? matterOf(text, { isLetter: true })

/** Finds the message to the readers in a brief. If the brief asks for nothing, all of it is the message. */
export function mailMatterOf(brief: string): Matter | undefined {
  const said = evenlySpaced(brief)
  const asked =
    newsIn(said) ?? (isOrder(said) || NAMED.test(said) ? matterOf(said, { isLetter: true }) : undefined)
  const thing = thingWanted(said)
  if (asked || thing === 'email' || thing === 'both') return asked
  const matter = matterOf(`Email: ${said}`)
  return matter && { ...matter, isStatement: true }
}
