import { parseWritingRequest } from '../../ai/parseWritingRequest.ts'
import { calendar } from './abilities/calendar.ts'
import { channels } from './abilities/channels.ts'
import { email } from './abilities/email.ts'
import { HELP } from './abilities/help.ts'
import { listIdeas, saveIdea } from './abilities/ideas.ts'
import { language } from './abilities/language.ts'
import { liked } from './abilities/liked.ts'
import { forget, recall, remember } from './abilities/memory.ts'
import { posted } from './abilities/posted.ts'
import { questions } from './abilities/questions.ts'
import { stuck } from './abilities/stuck.ts'
import { suggestion } from './abilities/suggestion.ts'
import { timing } from './abilities/timing.ts'
import { today } from './abilities/today.ts'
import { voice } from './abilities/voice.ts'
import { waiting } from './abilities/waiting.ts'
import { asksForWeek, week } from './abilities/week.ts'
import { writing } from './abilities/writing.ts'
import { findBestMatch, textAfterCommand } from './matchPhrases.ts'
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
  week,
  email,
  ...HELP,
  timing,
  suggestion,
  writing,
  stuck,
  posted,
  channels,
  voice,
  liked,
  calendar,
  language,
]

/** `text` is the part of the message that the ability should answer. */
export interface RequestedAbility {
  ability: Ability
  text: string
  /** The text after a command such as "Remember that"; otherwise empty. */
  rest: string
}

const PARTS = /[.!?;]\s+|,?\s(?:and|och)\s/i

/** "What goes out today, and who waits for an answer?" asks for two abilities. */
export function findRequestedAbilities(text: string, mayAsk: boolean): RequestedAbility[] {
  const abilities = mayAsk ? ABILITIES : ABILITIES.filter(({ onlyAnswers }) => !onlyAnswers)
  const findByPhrase = (part: string): RequestedAbility | undefined => {
    const ability = findBestMatch(abilities, part)
    return ability && { ability, text: part, rest: '' }
  }
  const parts = text.split(PARTS).map((part) => findOrderedAbilities(part)[0] ?? findByPhrase(part))
  const requested = parts.flatMap((part) => part ?? [])
  const isEachAnswered =
    requested.length === parts.length && new Set(requested.map(({ ability }) => ability)).size > 1
  return isEachAnswered ? requested : [findByPhrase(text)].flatMap((one) => one ?? [])
}

/** Finds the ability for a command such as "Remember that". */
export function findCommandAbility(text: string): RequestedAbility | undefined {
  for (const ability of ABILITIES) {
    const rest = ability.commands && textAfterCommand(ability.commands, text)
    if (rest !== undefined) return { ability, text, rest }
  }
  return undefined
}

/** An order says at its start what to do: "Remember that", "Plan next week", "Write a post about". */
export function findOrderedAbilities(text: string): RequestedAbility[] {
  const command = findCommandAbility(text)
  if (command) return [command]
  if (asksForWeek(text)) return [{ ability: week, text, rest: '' }]
  const { kinds = [] } = parseWritingRequest(text, []) ?? {}
  return kinds.map((kind) => ({ ability: kind === 'email' ? email : writing, text, rest: '' }))
}
