import { findMessageInInstruction } from '../mail/ai/findMailMessage.ts'
import { isCreationRequest } from '../manager/agent/orders.ts'
import { parseTopic } from '../manager/agent/parseTopic.ts'
import { collapseWhitespace } from '../manager/collapseWhitespace.ts'

const POST_WORDS =
  '(?:posts?|captions?|inlägg|bildtext(?:er)?|beitr[aä]ge?|publication|publicación|légende|legenda)'

/** Matches "Funny post about Mondays", but not "Our post about curls was great". */
const NAMES_TOPIC = new RegExp(
  `^(?!(?:our|my|the|this|your|vårt|mitt|ditt|ert) )(?:\\p{L}+ ){0,2}${POST_WORDS} (?:about|om)(?!\\p{L})`,
  'iu',
)

/** Doesn't match "Write a comment" or "Skriv till oss", which are calls to the followers. */
const REQUESTS_POST = new RegExp(
  '^(?:(?:please|can you|could you|snälla|kan du) )*' +
    `(?:\\p{L}+ ){1,5}?${POST_WORDS}(?!\\p{L})|` +
    '(?:write|skriva?) (?:something|some|någo[tn]|några|two|three|four|five|två|tre|fyra|fem|\\d+)(?!\\p{L})',
  'iu',
)

/** Matches German, French, Spanish and Portuguese requests. Their topics can't be extracted. */
const FOREIGN_REQUEST = /^(?:schreib|écri|rédige|escrib|escrev)/iu

/**
 * Extracts what the followers should read: "Tell our followers that we are closed on Friday" becomes "we are closed on
 * Friday". Undefined if the brief asks for a post, but no topic is found. Any other brief, such as "We are closed on
 * Friday", is returned unchanged.
 */
export function extractPostContent(brief: string): string | undefined {
  const text = collapseWhitespace(brief)
  const isInstruction = isCreationRequest(text)
  const content =
    findMessageInInstruction(text) ?? (isInstruction || NAMES_TOPIC.test(text) ? parseTopic(text) : undefined)
  if (content) return content.words
  return (isInstruction || FOREIGN_REQUEST.test(text)) && REQUESTS_POST.test(text) ? undefined : brief
}
