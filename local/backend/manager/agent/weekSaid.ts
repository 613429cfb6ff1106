import { besidesOf, isToWriter } from './besides.ts'
import { type Request, requestOf } from './changes/request.ts'
import { countDays } from './timeSaid.ts'
import { THANKS } from './understanding.ts'

const WEEK =
  '(?:(?:the|my|our|this|next|coming|whole|a|nästa|hela|den|här|en|kommande) )*(?:week(?:ahead)?|veck(?:an?|oplan))'

/** The order for a week, with what is known anyway: whose it is, and what it is made from. */
const ORDER = new RegExp(
  `(?<!\\p{L})(?:plan|propose|suggest|make|create|planera|föreslå|gör|göra|skapa)(?!\\p{L})[^:,.!?;]*?` +
    `(?:${WEEK}|posts|inlägg)(?!\\p{L})` +
    `(?: (?:(?:for|in|till|i|under) ${WEEK}|` +
    '(?:ahead|som kommer|please|pls|for (?:me|us)|åt (?:mig|oss)|' +
    'from (?:my|our)(?: open| saved)? ideas|från (?:mina|våra)(?: öppna| sparade)? idéer|' +
    '(?:and|och) (?:what has worked(?: before)?|det som har fungerat(?: förut)?))))*' +
    '(?: (?:with |med )?(?:\\d|\\p{L}+) (?:posts|inlägg)(?!\\p{L}))?',
  'iu',
)

const BETWEEN = /^(?:[\s,.:;!?–-]|(?:and|but|since|because|och|men|eftersom|för)(?!\p{L}))+/iu
/** What leads to the matter of the week. */
const ABOUT =
  /^(?:(?:about|around|on|with(?: a)?(?: focus on)?|mention|remember(?: that)?|om|kring|med(?: fokus på)?|nämn|tänk på att|glöm inte(?: att)?)(?!\p{L})\s*)+/iu
const LEADS = new RegExp(
  `^\\s(?:(?:and|but|since|because|och|men|eftersom|för)\\s|${ABOUT.source.slice(1)})`,
  'iu',
)
const GREETING = /^(?:(?:hi|hey|hello|hej|hallå|ruvo)(?!\p{L})[\s,.!]*)+/iu
const ASKING =
  /(?:^|[\s,.!?;]+)(?:(?:please|pls|so|och|and|so|så|now|nu|snälla|can|could|would|you|u|kan|kunde|skulle|vill|du|ni|jag|i|want|need|to|att)[\s,]*)*$/iu
const COURTESY = new RegExp(`(?:[,.!]?\\s*(?:please|pls|snälla|${THANKS}))+[\\s.!]*$`, 'iu')

interface WeekSaid {
  /** What is special about the week. */
  brief: string
  /** Days and hours for its posts, and how they should read. */
  request: Request
  unknown: string[]
}

const CLAUSES = /([,.;!?]\s+(?:(?:and|och)\s+)?|\s+(?:and|och)\s+)/i

/** What is said beside the order for a week: "Plan next week at 9, we have an autumn offer". */
export function weekSaid(text: string): WeekSaid {
  const order = ORDER.exec(text)
  if (!order) return { brief: '', request: requestOf(''), unknown: [] }
  const before = text.slice(0, order.index).replace(ASKING, '').replace(GREETING, '')
  const after = text.slice(order.index + order[0].length).replace(COURTESY, '')
  const [first = '', ...others] = after.replace(BETWEEN, '').split(CLAUSES)
  const kept: string[] = []
  const wishes: string[] = []
  const unknown: string[] = []
  // Another day than "only on Friday" belongs to the matter, and so does an hour that follows on one.
  let isOnly = false
  for (const [index, clause] of [first, ...others].entries()) {
    if (index % 2 === 1) {
      kept.push(clause)
      continue
    }
    const { obeyed, request } = besidesOf([clause])
    const [wish] = request.clauses.flatMap(({ wish }) => wish ?? [])
    isOnly = wish?.kind === 'when' && (wish.isOnly || (isOnly && countDays(clause) > 0))
    const isHour = wish?.kind === 'when' && countDays(clause) === 0 && (index === 0 || /^all/i.test(clause))
    if (isOnly || isHour || wish?.kind === 'text') wishes.push(clause)
    else if (wish?.kind === 'again' || wish?.kind === 'count' || obeyed.length > 0) continue
    else if (isToWriter(clause) || (index === 0 && /^\s\p{L}/u.test(after) && !LEADS.test(after)))
      unknown.push(clause)
    else kept.push(index === 0 ? clause.replace(ABOUT, '') : clause)
  }
  const brief = kept
    .join('')
    .replace(/^[\s,.;!?]*(?:(?:and|och)\s+)?/i, '')
    .replace(/[\s,;]+$/, '')
  return { brief: [before, brief].filter(Boolean).join('\n'), request: requestOf(wishes.join('\n')), unknown }
}
