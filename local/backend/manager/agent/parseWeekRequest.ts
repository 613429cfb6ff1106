import { type ChangeRequest, parseRequest } from './changes/parseRequest.ts'
import { findInstructionIndex, isForReaders, type PreviousClause } from './isForReaders.ts'
import { THANKS } from './matchPhrases.ts'
import { countNamedDays } from './parseTime.ts'
import { isInstruction } from './sortInstructions.ts'

const WEEK =
  '(?:(?:the|my|our|this|next|coming|whole|a|nästa|hela|den|här|en|kommande) )*(?:week(?:ahead)?|veck(?:an?|oplan))'
const COUNT = '(?:\\d|one|two|three|four|five|six|seven|ett|två|tre|fyra|fem|sex|sju)'

/** Matches an order such as "plan next week from my ideas with 3 posts". */
const ORDER = new RegExp(
  `(?<!\\p{L})(?:plan|propose|suggest|make|create|planera|föreslå|gör|göra|skapa)(?!\\p{L})(?<between>[^:,.!?;]*?)` +
    `(?:${WEEK}|posts|inlägg)(?!\\p{L})` +
    `(?: (?:(?:for|in|till|i|under) ${WEEK}|` +
    '(?:ahead|som kommer|please|pls|for (?:me|us)|åt (?:mig|oss)|' +
    'from (?:my|our)(?: open| saved)? ideas|från (?:mina|våra)(?: öppna| sparade)? idéer|' +
    '(?:and|och) (?:what has worked(?: before)?|det som har fungerat(?: förut)?))))*' +
    `(?: (?:with |med )?${COUNT} (?:posts|inlägg)(?!\\p{L}))?`,
  'iu',
)
/** Words that may come between the verb and the week, as in "plan content for next week". */
const KNOWN_BETWEEN = new RegExp(
  `^(?: ?(?:${COUNT}|out|up|a|an|the|my|our|some|new|plan|posts?|content|social|media|everything|for|of|to|in|me|us|` +
    'en|ett|mina|våra|några|nya|förslag|inläggen?|allt|för|till|på|i|åt|mig|oss)(?!\\p{L}))*\\s*$',
  'iu',
)

const JOINING_WORDS = /^(?:[\s,.:;!?–-]|(?:and|but|since|because|och|men|eftersom|för)(?!\p{L}))+/iu
const TOPIC_INTRODUCTION =
  /^(?:(?:about|around|on|with(?: a)?(?: focus on)?|mention|remember(?: that)?|om|kring|med(?: fokus på)?|nämn|tänk på att|glöm inte(?: att)?)(?!\p{L})\s*)+/iu
const GREETING = /^(?:(?:hi|hey|hello|hej|hallå|ruvo|good morning|god morgon|godmorgon)(?!\p{L})[\s,.!]*)+/iu
const REQUEST_OPENING =
  /(?:^|[\s,.!?;]+)(?:(?:please|pls|so|och|and|so|så|now|nu|snälla|can|could|would|you|u|kan|kunde|skulle|vill|du|ni|jag|i|want|need|to|att)[\s,]*)*$/iu
const COURTESY = new RegExp(`(?:[,.!]?\\s*(?:please|pls|snälla|${THANKS}))+[\\s.!]*$`, 'iu')

interface WeekRequest {
  /** The topics for the week, such as "autumn offer, closed on Thursday". */
  brief: string
  /** Changes to the proposed posts, such as "at 9" or "shorter". */
  request: ChangeRequest
  unknown: string[]
}

const CLAUSES = /([,.;!?]\s+(?:(?:and|och)\s+)?|\s+(?:and|och)\s+|\s(?=(?:but|men)\s))/i

export function parseWeekRequest(text: string): WeekRequest {
  const order = ORDER.exec(text)
  if (!order) return { brief: '', request: parseRequest(''), unknown: [] }
  const { between = '' } = order.groups ?? {}
  const before = text.slice(0, order.index).replace(REQUEST_OPENING, '').replace(GREETING, '')
  const after = text.slice(order.index + order[0].length).replace(COURTESY, '')
  const parts = after.replace(JOINING_WORDS, '').split(CLAUSES)
  const topics: string[] = []
  const changes: string[] = []
  const unknown = [
    ...(KNOWN_BETWEEN.test(between) ? [] : [between.trim()]),
    ...(before ? before.split(/[.!?;]\s+/).filter((part) => !isTopic(part, 'nothing')) : []),
  ]
  const isVerbatim = /^\s*:/.test(after)
  // True for "only on Friday", which sets the day of the posts. In "we have jazz on Friday", the day belongs to the
  // topic.
  let isOnly = false
  let hasTopic = isVerbatim
  for (const [index, clause] of parts.entries()) {
    // `split` also returns what stood between the clauses, at the odd indexes.
    if (index % 2 === 1) {
      topics.push(clause)
      continue
    }
    if (!/[\p{L}\d]/u.test(clause)) continue
    const [change] = parseRequest(clause).clauses.flatMap(({ change }) => change ?? [])
    isOnly = change?.kind === 'when' && (change.isOnly || (isOnly && countNamedDays(clause) > 0))
    const isHour =
      change?.kind === 'when' && countNamedDays(clause) === 0 && (index === 0 || /^all/i.test(clause))
    const topic = index === 0 ? clause.replace(TOPIC_INTRODUCTION, '') : clause
    const isNewTopic =
      topic === clause && (!hasTopic || (!isVerbatim && /[.!?]/.test(parts[index - 1] ?? '')))
    // Two kinds of changes are skipped: `again` ("schedule it" or "once more") changes no post, and the caller reads
    // the `count` of posts with `parsePostCount`.
    if (isOnly || isHour || change?.kind === 'text') changes.push(clause)
    else if (change?.kind === 'again' || change?.kind === 'count') continue
    else if (isVerbatim ? findInstructionIndex(topic) < 0 : isTopic(topic, isNewTopic ? 'nothing' : 'name')) {
      topics.push(topic)
      hasTopic = true
    } else unknown.push(clause)
  }
  const brief = topics
    .join('')
    .replace(/^[\s,.;!?]*(?:(?:and|och)\s+)?/i, '')
    .replace(/[\s,;]+$/, '')
  return {
    brief: [before, brief].filter(Boolean).join('\n'),
    request: parseRequest(changes.join('\n')),
    unknown,
  }
}

const isTopic = (clause: string, previous: PreviousClause): boolean =>
  !isInstruction(clause) && findInstructionIndex(clause) < 0 && isForReaders(clause, previous)
