import { calendar } from './abilities/calendar.ts'
import { changing } from './abilities/changing.ts'
import { channels } from './abilities/channels.ts'
import { email } from './abilities/email.ts'
import { listIdeas, noteIdea } from './abilities/ideas.ts'
import { language } from './abilities/language.ts'
import { liked } from './abilities/liked.ts'
import { forget, recall, remember } from './abilities/memory.ts'
import { pictures } from './abilities/pictures.ts'
import { posted } from './abilities/posted.ts'
import { questions } from './abilities/questions.ts'
import { stuck } from './abilities/stuck.ts'
import { suggestion } from './abilities/suggestion.ts'
import { timing } from './abilities/timing.ts'
import { today } from './abilities/today.ts'
import { voice } from './abilities/voice.ts'
import { waiting } from './abilities/waiting.ts'
import { week } from './abilities/week.ts'
import { writing } from './abilities/writing.ts'
import { matterOf, requestIn } from './matter.ts'
import { isOrder, thingWanted, type Wanted } from './orders.ts'
import type { Ability } from './task.ts'
import { mostHeard, restAfter } from './understanding.ts'

/** Everything that the agent can do. When two abilities match a message equally well, the earlier one answers. */
export const ABILITIES: Ability[] = [
  recall,
  remember,
  forget,
  noteIdea,
  listIdeas,
  waiting,
  today,
  questions,
  email,
  week,
  changing,
  timing,
  suggestion,
  writing,
  pictures,
  stuck,
  channels,
  voice,
  liked,
  calendar,
  language,
  posted,
]

const WRITTEN_BY: Record<Wanted, Ability[]> = {
  post: [writing],
  email: [email],
  both: [email, writing],
  there: [changing],
  unknown: [],
}

/** An ability that a message asks for, with the part of the message that it should answer. */
export interface Called {
  ability: Ability
  text: string
  rest: string
  isCommand?: boolean
}

/** A message with more parts than this is treated as one request. */
const MOST = 4
const PARTS = /[.!?;]\s+|,?\s(?:and|och)\s/i

/**
 * Finds the abilities that a message asks for. A message that begins with a command, such as "Remember that", is one
 * request. Otherwise the abilities' phrases decide, and "Look at the week ahead and write two drafts" is two requests.
 */
export function abilitiesCalled(text: string): Called[] {
  for (const ability of ABILITIES) {
    const rest = ability.begins && restAfter(ability.begins, text)
    if (rest !== undefined) return [{ ability, text, rest, isCommand: true }]
  }
  if (text.includes(':')) return abilityFor(text)
  const orders = ordersIn(text)
  if (orders.length > 1 && orders.length <= MOST) return orders.flatMap(abilityFor)
  const parts = text.split(PARTS)
  if (parts.length > MOST || matterOf(text)) return abilityFor(text)
  const heard = parts.flatMap(abilityFor)
  // "… and remember that we are closed" belongs to the sentence before it.
  const isOwn = heard.every(({ ability }) => !ability.begins || !ability.writes)
  const isSeveral =
    isOwn && heard.length === parts.length && new Set(heard.map(({ ability }) => ability)).size > 1
  return isSeveral ? heard : abilityFor(text)
}

const BEFORE_ORDERS = /(?<=[.!?;]\s)|(?=\s(?:and|och)\s)/i

/** Splits "Plan the week and write a post about the sale" into two orders, each with its own topic. */
function ordersIn(text: string): string[] {
  const orders: string[] = []
  let isBegun = false
  for (const part of text.split(BEFORE_ORDERS)) {
    const isNext = isWhole(part)
    if (orders.length === 0 || (isBegun && isNext)) orders.push(part)
    else orders.push(`${orders.pop()}${part}`)
    isBegun ||= isNext
  }
  return orders
}

/** An order that can be carried out without the text around it: a post or an e-mail needs a topic, a week does not. */
const isWhole = (part: string): boolean =>
  isOrder(part) &&
  thingWanted(part) !== 'there' &&
  (thingWanted(part) ? !!matterOf(part) : abilityFor(part)[0]?.ability === week)

/**
 * If the text asks for a post or an e-mail, that decides. Otherwise the phrases do, without the words that the post
 * should contain.
 */
function abilityFor(text: string): Called[] {
  const thing = thingWanted(text)
  const isFor = ({ hears }: Ability) => !hears || hears(text)
  const abilities = thing ? WRITTEN_BY[thing] : [mostHeard(ABILITIES.filter(isFor), requestIn(text))]
  return abilities.flatMap((ability) => (ability ? { ability, text, rest: '' } : []))
}
