import { wholeAddress } from '../../../../shared/links.ts'
import { combineFields, keepMine, type PickOne, takeArrived } from '../../../../shared/merging.ts'
import { isRecord } from '../../../../shared/stored.ts'
import { named } from '../../i18n/named.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm } from './flowForm.ts'

/**
 * Three-way merge: applies what the member has changed since `before` to the version that others have saved by now,
 * text by text and step by step. `sent` is an earlier save of the member, which may have arrived.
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

/**
 * Whether the versions can be merged field by field: a group has to be on in all of them or off in all, and a list
 * needs the same types of steps.
 */
function haveSameParts(before: unknown, ...others: unknown[]): boolean {
  const typeIn = (list: unknown, place: number) =>
    Array.isArray(list) && place in list && Object(list[place]).type
  if (Array.isArray(before))
    return before.every((_, place) => others.every((other) => typeIn(other, place) === typeIn(before, place)))
  const isGroup = isRecord(before) && ('on' in before || !('type' in before))
  return isGroup && others.every((other) => Object(other).on === before.on)
}

/** Fields whose value is picked, not typed. */
const CHOSEN = /Ids$|^(answer|events|key|kind|op|postMode|type|unit)$/

/** Lists the texts in a part of the form. Groups that are switched off have none. */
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

/** Lists the texts of the form that are in none of the others. */
export function wordsOnlyIn(form: FlowForm, t: T, ...others: unknown[]): string[] {
  const known = wordsIn(others, t)
  return wordsIn(form, t).filter((words) => !known.includes(words))
}
