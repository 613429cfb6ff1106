import { findRequestedKind, isCreationRequest } from '../../manager/agent/orders.ts'
import { parseTopic, type RequestedTopic } from '../../manager/agent/parseTopic.ts'
import { toMainClauses } from '../../manager/agent/toMainClauses.ts'
import { collapseWhitespace } from '../../manager/collapseWhitespace.ts'

/** Matches a brief such as "An email to our members about the new class". */
const NAMES_MAIL =
  /^(?:(?:an?|the|ett|en) )?(?:\p{L}+ ){0,2}?(?:e-?mail|newsletter|mejl|nyhetsbrev|utskick)(?!\p{L})/iu

const RECIPIENTS =
  '(?:(?:all|of|our|my|the|new|old|loyal|regular|dear|alla|våra|mina|era|de|nya|trogna|kära) ){0,4}' +
  '(?:customers?|clients?|members?|guests?|people|everyone|everybody|all|readers?|subscribers?|visitors?|followers?|' +
  'patients|students|parents|regulars|them|(?:stam)?kund(?:er|erna)|medlem(?:mar|marna)|gäst(?:er|erna)|folk|' +
  'alla|läsar(?:e|na)|prenumerant(?:er|erna)|besökar(?:e|na)|följar(?:e|na)|patient(?:er|erna)|' +
  'elev(?:er|erna)|föräldra(?:r|rna)|dem)(?!\\p{L})'
/**
 * Other recipients, such as "book club members". Words such as "us" are excluded, because "Tell us about your summer"
 * is itself a message to the readers.
 */
const OTHER_RECIPIENTS =
  '(?:(?!(?:we|i|us|me|our|the|vi|oss|mig|vår|våra|that|about|om|att|to|till|for|för) )\\p{L}+ ){0,4}'

/** Words before an instruction, such as "please" or "write an email to". */
const OPENING_WORDS = new RegExp(
  '^(?:(?:please|snälla|can you|could you|kan du|' +
    '(?:(?:write|draft|make|create|skriv|skriva|gör|göra|skapa) )?(?:(?:an?|the|ett|en) )?(?:\\p{L}+ )?(?:e-?mail|newsletter|post|mejl|nyhetsbrev|utskick|inlägg) (?:to|that|which|and|för att|som|och)) ){0,3}',
  'iu',
)

const buildInstructionPattern = (words: string) => new RegExp(`^(?:${words})(?=\\S)`, 'iu')

const TELLS =
  '(?:tells?|informs?|notif(?:y|ies)|reminds?|lets?(?=.{1,60} know(?!\\p{L}))|mejlar?|mailar?|berättar?|informerar?|meddelar?|påminn(?:er)?|tipsar?|upplys(?:er)?|låt(?=.{1,60} veta(?!\\p{L})))'

/**
 * Instructions to the writer, and the words that replace them in the e-mail. `isTopicOnly`: a topic such as "our new
 * class" follows, and not a whole sentence.
 */
const INSTRUCTIONS: { pattern: RegExp; replacement?: string; isTopicOnly?: boolean }[] = [
  {
    pattern: buildInstructionPattern(`thanks? (?:${RECIPIENTS} |${OTHER_RECIPIENTS})for `),
    replacement: 'Thank you for ',
  },
  {
    pattern: buildInstructionPattern(`tackar? (?:${RECIPIENTS} |${OTHER_RECIPIENTS})för `),
    replacement: 'Tack för ',
  },
  {
    pattern: buildInstructionPattern(
      `(?:invites?|bjuder in|bjud in) (?:${RECIPIENTS} )?(?:to|till) (?!(?:come|visit|try|join|att) )`,
    ),
    isTopicOnly: true,
  },
  { pattern: buildInstructionPattern(`(?:invites?|asks?|reminds?) ${RECIPIENTS} to `) },
  { pattern: buildInstructionPattern(`(?:bjuder in|bjud in) ${RECIPIENTS} (?:till )?att `) },
  { pattern: buildInstructionPattern(`wish(?:es)? ${RECIPIENTS} `), replacement: 'We wish you ' },
  {
    pattern: buildInstructionPattern(`önskar? ${RECIPIENTS} (?:en )?(?=god|glad|trevlig)`),
    replacement: 'Vi önskar dig ',
  },
  {
    pattern: buildInstructionPattern(
      `${TELLS} (?:för )?(?:${RECIPIENTS} |${OTHER_RECIPIENTS})(?:know |veta )?(?:about|on|of|om)(?! att) `,
    ),
    isTopicOnly: true,
  },
  {
    pattern: buildInstructionPattern(
      `${TELLS} (?:för )?(?:${RECIPIENTS}[:,]? (?:(?:know|veta):? )?(?:(?:that|om att|att) )?|${OTHER_RECIPIENTS}(?:(?:know|veta) )?(?:that|om att|att) )`,
    ),
  },
  {
    pattern: buildInstructionPattern(
      '(?:announces?|advertises?|promotes?|presents?|introduces?|annonserar?|marknadsför|presenterar?|lanserar?) (?=(?:our|the|my|an?|vår|våra|vårt|min|mina|mitt|en|ett|den|det|nya) )',
    ),
    isTopicOnly: true,
  },
]

/** Finds the message in an instruction such as "tell our customers that …". */
export function findMessageInInstruction(text: string): RequestedTopic | undefined {
  const instruction = text.replace(OPENING_WORDS, '')
  for (const { pattern, replacement = '', isTopicOnly = false } of INSTRUCTIONS) {
    const [opening] = pattern.exec(instruction) ?? []
    if (!opening) continue
    // `parseTopic` reads the text after a colon as the topic.
    const topic = parseTopic(`Email: ${replacement}${instruction.slice(opening.length)}`)
    return topic && { ...topic, words: toMainClauses(topic.words, text), isStatement: !isTopicOnly }
  }
  return undefined
}

export const findMessageInRequest = (text: string): RequestedTopic | undefined =>
  findMessageInInstruction(collapseWhitespace(text)) ?? parseTopic(text, { isEmail: true })

/** A brief that asks for nothing, such as "We are closed on Friday", is itself the message. */
export function findMessageInBrief(brief: string): RequestedTopic | undefined {
  const text = collapseWhitespace(brief)
  const requestedTopic =
    findMessageInInstruction(text) ??
    (isCreationRequest(text) || NAMES_MAIL.test(text) ? parseTopic(text, { isEmail: true }) : undefined)
  const kind = findRequestedKind(text)
  // "Write an email" contains no message.
  if (requestedTopic || kind === 'email' || kind === 'both') return requestedTopic
  const topic = parseTopic(`Email: ${text}`)
  return topic && { ...topic, isStatement: true }
}
