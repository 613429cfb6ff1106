import { calendar } from './abilities/calendar.ts'
import { cancelling } from './abilities/cancelling.ts'
import { channels } from './abilities/channels.ts'
import { email } from './abilities/email.ts'
import { listIdeas, noteIdea } from './abilities/ideas.ts'
import { language } from './abilities/language.ts'
import { liked } from './abilities/liked.ts'
import { forget, recall, remember } from './abilities/memory.ts'
import { pictures } from './abilities/pictures.ts'
import { questions } from './abilities/questions.ts'
import { stuck } from './abilities/stuck.ts'
import { suggestion } from './abilities/suggestion.ts'
import { timing } from './abilities/timing.ts'
import { today } from './abilities/today.ts'
import { voice } from './abilities/voice.ts'
import { waiting } from './abilities/waiting.ts'
import { week } from './abilities/week.ts'
import { writing } from './abilities/writing.ts'
import type { Answer } from './answer.ts'
import { matterOf } from './matter.ts'
import type { Task } from './task.ts'
import { mostHeard, type Phrases, restAfter } from './understanding.ts'

/** Something that the agent can do. */
export interface Ability {
  says: Phrases
  /** Commands that a sentence begins with; the rest of it is what they are about. */
  begins?: Phrases
  /** Only for people who may edit. */
  writes?: boolean
  answer(task: Task, rest: string): Answer
}

/** All that the agent can do. Where two fit equally well, the earlier one does it. */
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
  cancelling,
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
]

/** An ability, and the part of what was said that is for it. */
export interface Called {
  ability: Ability
  text: string
  /** What followed the command, if it began with one. */
  rest: string
  isCommand?: boolean
}

/** Whoever says more at once tells of something. */
const MOST = 4
const PARTS = /[.!?;]\s+|,?\s(?:and|och)\s/i

/**
 * What somebody wants done. What begins with a command is one request, whatever comes after it; else the ability counts
 * that more of the words speak for. "Look at the week ahead and write two drafts" are two.
 */
export function abilitiesCalled(text: string): Called[] {
  for (const ability of ABILITIES) {
    const rest = ability.begins && restAfter(ability.begins, text)
    if (rest !== undefined) return [{ ability, text, rest, isCommand: true }]
  }
  const parts = text.split(PARTS)
  if (parts.length > MOST || text.includes(':') || matterOf(text)) return abilityFor(text)
  const heard = parts.flatMap(abilityFor)
  const isSeveral = heard.length === parts.length && new Set(heard.map(({ ability }) => ability)).size > 1
  return isSeveral ? heard : abilityFor(text)
}

function abilityFor(text: string): Called[] {
  const ability = mostHeard(ABILITIES, text)
  return ability ? [{ ability, text, rest: '' }] : []
}
