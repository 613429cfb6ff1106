import { newsIn } from '../mail/ai/mailMatter.ts'
import { matterOf } from '../manager/agent/matter.ts'
import { isOrder } from '../manager/agent/orders.ts'
import { evenlySpaced } from '../manager/evenlySpaced.ts'

const POST =
  '(?:posts?|captions?|inlägg|bildtext(?:er)?|beitr[aä]ge?|publication|publicación|légende|legenda)'

/** "Funny post about Mondays"; "our post about curls" was there before. */
const NAMED = new RegExp(
  `^(?!(?:our|my|the|this|your|vårt|mitt|ditt|ert) )(?:\\p{L}+ ){0,2}${POST} (?:about|om)(?!\\p{L})`,
  'iu',
)

/** Asks whoever writes; "write a comment" and "skriv till oss" ask the followers. */
const ASKS = new RegExp(
  '^(?:(?:please|can you|could you|snälla|kan du) )*' +
    `(?:\\p{L}+ ){1,5}?${POST}(?!\\p{L})|` +
    '(?:write|skriva?) (?:something|some|någo[tn]|några|two|three|four|five|två|tre|fyra|fem|\\d+)(?!\\p{L})',
  'iu',
)

/** The services write in none of these languages. */
const VERBS = /^(?:schreib|écri|rédige|escrib|escrev)/iu

/**
 * What of a brief is for the followers. Many ask for a post as they would ask a person; undefined where they have not said
 * what it is to say.
 */
export function briefMatterOf(brief: string): string | undefined {
  const said = evenlySpaced(brief)
  const isAsked = isOrder(said)
  const matter = newsIn(said) ?? (isAsked || NAMED.test(said) ? matterOf(said) : undefined)
  if (matter) return matter.words
  return (isAsked || VERBS.test(said)) && ASKS.test(said) ? undefined : brief
}
