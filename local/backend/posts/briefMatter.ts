import { newsIn } from '../mail/ai/mailMatter.ts'
import { matterOf } from '../manager/agent/matter.ts'
import { isOrder } from '../manager/agent/orders.ts'
import { evenlySpaced } from '../manager/evenlySpaced.ts'

const POST =
  '(?:posts?|captions?|inlägg|bildtext(?:er)?|beitr[aä]ge?|publication|publicación|légende|legenda)'

/**
 * Matches a brief that only names its topic, such as "Funny post about Mondays", but not "Our post about curls was
 * great".
 */
const NAMED = new RegExp(
  `^(?!(?:our|my|the|this|your|vårt|mitt|ditt|ert) )(?:\\p{L}+ ){0,2}${POST} (?:about|om)(?!\\p{L})`,
  'iu',
)

/** Matches a request to write a post, but not calls to the followers such as "Write a comment" or "Skriv till oss". */
const ASKS = new RegExp(
  '^(?:(?:please|can you|could you|snälla|kan du) )*' +
    `(?:\\p{L}+ ){1,5}?${POST}(?!\\p{L})|` +
    '(?:write|skriva?) (?:something|some|någo[tn]|några|two|three|four|five|två|tre|fyra|fem|\\d+)(?!\\p{L})',
  'iu',
)

/** German, French, Spanish and Portuguese requests. The local backend writes only English and Swedish. */
const VERBS = /^(?:schreib|écri|rédige|escrib|escrev)/iu

/**
 * Extracts what the followers should read: "Tell our followers that we are closed on Friday" becomes "we are closed on
 * Friday". Undefined if the brief asks for a post without saying what about.
 */
export function briefMatterOf(brief: string): string | undefined {
  const said = evenlySpaced(brief)
  const isAsked = isOrder(said)
  const matter = newsIn(said) ?? (isAsked || NAMED.test(said) ? matterOf(said) : undefined)
  if (matter) return matter.words
  return (isAsked || VERBS.test(said)) && ASKS.test(said) ? undefined : brief
}
