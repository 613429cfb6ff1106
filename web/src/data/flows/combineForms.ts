import { wholeAddress } from '../../../../shared/links.ts'
import { combineFields, keepMine, type PickOne, takeArrived } from '../../../../shared/merging.ts'
import { isRecord } from '../../../../shared/stored.ts'
import { named } from '../../i18n/named.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm } from './flowForm.ts'

/**
 * Lays what somebody has changed since `before` over what others have by now: text by text, and step by step. `sent` is
 * what an earlier save of theirs may have written.
 */
export const layOver = (before: FlowForm, mine: FlowForm, theirs: FlowForm, sent = before): FlowForm =>
  combine(keepMine)(combine(takeArrived)(before, sent, theirs), mine, theirs)

const combine =
  (pick: PickOne): PickOne =>
  (before, mine, theirs) => {
    if (!haveSameParts(before, mine, theirs)) return pick(before, mine, theirs)
    const combined = combineFields(Object(before), Object(mine), Object(theirs), combine(pick))
    return Array.isArray(theirs) ? Object.values(combined) : combined
  }

/** Whether all have a group switched on, or the same types of steps in the places that were there before. */
function haveSameParts(before: unknown, ...others: unknown[]): boolean {
  const typeIn = (list: unknown, place: number) =>
    Array.isArray(list) && place in list && Object(list[place]).type
  if (Array.isArray(before))
    return before.every((_, place) => others.every((other) => typeIn(other, place) === typeIn(before, place)))
  const isGroup = isRecord(before) && ('on' in before || !('type' in before))
  return isGroup && others.every((other) => Object(other).on === before.on)
}

/** What people choose, unlike what they write. */
const CHOSEN = /Ids$|^(answer|events|key|kind|op|postMode|type|unit)$/

/** What people read of a form, or of a part. */
function wordsIn(part: unknown, t: T): string[] {
  if (typeof part === 'string') return [wholeAddress(part)]
  if (Object(part).on === false) return []
  return Object.entries(Object(part)).flatMap(([name, one]) => {
    if (CHOSEN.test(name)) return []
    return name === 'extraSteps' ? [stepNames(one as AdvancedStep[], t), ...wordsIn(one, t)] : wordsIn(one, t)
  })
}

const stepNames = (steps: AdvancedStep[], t: T): string =>
  named(t('flows.adv.title'), steps.map(({ type }) => t(`flows.adv.type.${type}`)).join(', '))

/** What stands in the form, but in none of the others. */
export function wordsOnlyIn(form: FlowForm, t: T, ...others: unknown[]): string[] {
  const known = wordsIn(others, t)
  return wordsIn(form, t).filter((words) => !known.includes(words))
}
