import { ABILITIES } from './abilities.ts'
import type { Ability } from './ability.ts'
import { matterOf } from './matter.ts'
import { mostHeard, restAfter } from './understanding.ts'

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
