import { calendar } from './abilities/calendar.ts'
import { changing } from './abilities/changing.ts'
import { channels } from './abilities/channels.ts'
import { email } from './abilities/email.ts'
import { listIdeas, saveIdea } from './abilities/ideas.ts'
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
import { findBestMatch, textAfterCommand } from './matchPhrases.ts'
import { findRequestedKind, isCreationRequest, type RequestedKind } from './orders.ts'
import { parseTopic, removeTopic } from './parseTopic.ts'
import type { Ability } from './task.ts'

/** When two abilities match a message equally well, the earlier one answers. */
export const ABILITIES: Ability[] = [
  recall,
  remember,
  forget,
  saveIdea,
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

const ABILITIES_BY_KIND: Record<RequestedKind, Ability[]> = {
  post: [writing],
  email: [email],
  both: [email, writing],
  existing: [changing],
  unknown: [],
}

/** `text` is the part of the message that the ability should answer. */
export interface RequestedAbility {
  ability: Ability
  text: string
  /** The text after a command such as "Remember that"; otherwise empty. */
  rest: string
  isCommand?: boolean
}

/** A message with more requests than this is treated as one request. */
const MAX_PARTS = 4
const PARTS = /[.!?;]\s+|,?\s(?:and|och)\s/i

/**
 * A message that begins with a command, such as "Remember that", is one request. Others can have several: "Look at the
 * week ahead and write two drafts" has two.
 */
export function findRequestedAbilities(text: string): RequestedAbility[] {
  for (const ability of ABILITIES) {
    const rest = ability.commands && textAfterCommand(ability.commands, text)
    if (rest !== undefined) return [{ ability, text, rest, isCommand: true }]
  }
  // A message with a colon is not split, because the text after the colon is the member's own, as in "Write a post: We
  // have soup and bread".
  if (text.includes(':')) return findAbilities(text)
  const orders = splitIntoOrders(text)
  if (orders.length > 1 && orders.length <= MAX_PARTS) return orders.flatMap(findAbilities)
  const parts = text.split(PARTS)
  if (parts.length > MAX_PARTS || parseTopic(text)) return findAbilities(text)
  const requested = parts.flatMap(findAbilities)
  const hasNoCommand = requested.every(({ ability }) => !ability.commands || !ability.needsEditor)
  const hasSeveralRequests =
    hasNoCommand &&
    requested.length === parts.length &&
    new Set(requested.map(({ ability }) => ability)).size > 1
  return hasSeveralRequests ? requested : findAbilities(text)
}

const BEFORE_ORDERS = /(?<=[.!?;]\s)|(?=\s(?:and|och)\s)/i

/** Splits "Plan the week and write a post about the sale" into two orders. */
function splitIntoOrders(text: string): string[] {
  const orders: string[] = []
  let hasCompleteOrder = false
  for (const part of text.split(BEFORE_ORDERS)) {
    const isComplete = isCompleteOrder(part)
    if (orders.length === 0 || (hasCompleteOrder && isComplete)) orders.push(part)
    else orders.push(`${orders.pop()}${part}`)
    hasCompleteOrder ||= isComplete
  }
  return orders
}

/**
 * An order that can be carried out without the text around it: a post or an e-mail needs a topic, "plan the week" does
 * not.
 */
const isCompleteOrder = (part: string): boolean =>
  isCreationRequest(part) &&
  findRequestedKind(part) !== 'existing' &&
  (findRequestedKind(part) ? !!parseTopic(part) : findAbilities(part)[0]?.ability === week)

/** Finds two abilities for "an email and a post", and none for something unknown, such as a poem. */
function findAbilities(text: string): RequestedAbility[] {
  const kind = findRequestedKind(text)
  const mayAnswer = ({ matches }: Ability) => !matches || matches(text)
  const abilities = kind
    ? ABILITIES_BY_KIND[kind]
    : [findBestMatch(ABILITIES.filter(mayAnswer), removeTopic(text))]
  return abilities.flatMap((ability) => (ability ? { ability, text, rest: '' } : []))
}
