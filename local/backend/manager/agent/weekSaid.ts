import { isToWriter } from './besides.ts'
import { type Request, requestOf } from './changes/request.ts'
import { doubtAt, type Follows, isForReaders } from './forReaders.ts'
import { countDays } from './timeSaid.ts'
import { THANKS } from './understanding.ts'

const WEEK =
  '(?:(?:the|my|our|this|next|coming|whole|a|nästa|hela|den|här|en|kommande) )*(?:week(?:ahead)?|veck(?:an?|oplan))'
const COUNT = '(?:\\d|one|two|three|four|five|six|seven|ett|två|tre|fyra|fem|sex|sju)'

/** The order for a week, with what is known anyway: whose it is, and what it is made from. */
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
/** "Plan three posts for next week". */
const KNOWN_BETWEEN = new RegExp(
  `^(?: ?(?:${COUNT}|out|up|a|an|the|my|our|some|new|plan|posts?|content|social|media|everything|for|of|to|in|me|us|` +
    'en|ett|mina|våra|några|nya|förslag|inläggen?|allt|för|till|på|i|åt|mig|oss)(?!\\p{L}))*\\s*$',
  'iu',
)

const BETWEEN = /^(?:[\s,.:;!?–-]|(?:and|but|since|because|och|men|eftersom|för)(?!\p{L}))+/iu
/** What leads to the matter of the week. */
const ABOUT =
  /^(?:(?:about|around|on|with(?: a)?(?: focus on)?|mention|remember(?: that)?|om|kring|med(?: fokus på)?|nämn|tänk på att|glöm inte(?: att)?)(?!\p{L})\s*)+/iu
const GREETING = /^(?:(?:hi|hey|hello|hej|hallå|ruvo|good morning|god morgon|godmorgon)(?!\p{L})[\s,.!]*)+/iu
const ASKING =
  /(?:^|[\s,.!?;]+)(?:(?:please|pls|so|och|and|so|så|now|nu|snälla|can|could|would|you|u|kan|kunde|skulle|vill|du|ni|jag|i|want|need|to|att)[\s,]*)*$/iu
const COURTESY = new RegExp(`(?:[,.!]?\\s*(?:please|pls|snälla|${THANKS}))+[\\s.!]*$`, 'iu')

interface WeekSaid {
  /** What is special about the week. */
  brief: string
  /** Days and hours for its posts, and how they should read. */
  request: Request
  /** What is neither surely for the readers nor a known wish. */
  unknown: string[]
}

const CLAUSES = /([,.;!?]\s+(?:(?:and|och)\s+)?|\s+(?:and|och)\s+|\s(?=(?:but|men)\s))/i

/** What is said beside the order for a week: "Plan next week at 9, we have an autumn offer". */
export function weekSaid(text: string): WeekSaid {
  const order = ORDER.exec(text)
  if (!order) return { brief: '', request: requestOf(''), unknown: [] }
  const { between = '' } = order.groups ?? {}
  const before = text.slice(0, order.index).replace(ASKING, '').replace(GREETING, '')
  const after = text.slice(order.index + order[0].length).replace(COURTESY, '')
  const parts = after.replace(BETWEEN, '').split(CLAUSES)
  const kept: string[] = []
  const wishes: string[] = []
  const unknown = [
    ...(KNOWN_BETWEEN.test(between) ? [] : [between.trim()]),
    ...(before ? before.split(/[.!?;]\s+/).filter((part) => !isMatter(part, 'nothing')) : []),
  ]
  // What follows a colon is somebody's own text.
  const isOwn = /^\s*:/.test(after)
  // Another day than "only on Friday" belongs to the matter, and so does an hour that follows on one.
  let isOnly = false
  let isBegun = isOwn
  for (const [index, clause] of parts.entries()) {
    if (index % 2 === 1) {
      kept.push(clause)
      continue
    }
    if (!/[\p{L}\d]/u.test(clause)) continue
    const [wish] = requestOf(clause).clauses.flatMap(({ wish }) => wish ?? [])
    isOnly = wish?.kind === 'when' && (wish.isOnly || (isOnly && countDays(clause) > 0))
    const isHour = wish?.kind === 'when' && countDays(clause) === 0 && (index === 0 || /^all/i.test(clause))
    const matter = index === 0 ? clause.replace(ABOUT, '') : clause
    const isNew = matter === clause && (!isBegun || (!isOwn && /[.!?]/.test(parts[index - 1] ?? '')))
    if (isOnly || isHour || wish?.kind === 'text') wishes.push(clause)
    else if (wish?.kind === 'again' || wish?.kind === 'count') continue
    else if (isOwn ? doubtAt(matter) < 0 : isMatter(matter, isNew ? 'nothing' : 'name')) {
      kept.push(matter)
      isBegun = true
    } else unknown.push(clause)
  }
  const brief = kept
    .join('')
    .replace(/^[\s,.;!?]*(?:(?:and|och)\s+)?/i, '')
    .replace(/[\s,;]+$/, '')
  return { brief: [before, brief].filter(Boolean).join('\n'), request: requestOf(wishes.join('\n')), unknown }
}

const isMatter = (clause: string, follows: Follows): boolean =>
  !isToWriter(clause) && doubtAt(clause) < 0 && isForReaders(clause, follows)
