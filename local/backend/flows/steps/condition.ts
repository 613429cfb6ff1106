/*
 * Chooses the next step of a flow by checking rules against the contact's conversation.
 * `ruleHolds` reads the fact that a rule is about, such as a tag, a segment or the reply window,
 * and compares it with what the operator expects. Rules for fields go to `fieldHolds`, which
 * compares trimmed lowercase texts, and numbers or dates for `gt` and `lt`. Nothing is written or
 * sent here.
 */
import type { ConditionRule, RuleOp, RuleValue, StepOf } from '../../../../shared/flows/flow.ts'
import { contactMatchesFilter } from '../../../../shared/inbox/contactFilter.ts'
import type { FieldValue } from '../../../../shared/inbox/conversation.ts'
import { replyWindowLeft } from '../../../../shared/inbox/replyWindow.ts'
import { parseAnswer } from '../../../../shared/inbox/typedAnswers.ts'
import { parseId, parseNumber } from '../../../../shared/stored.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { isFollowing } from '../../../platforms/following.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import type { RunContext } from '../runContext.ts'
import type { StepHandler } from './StepHandler.ts'

export const condition: StepHandler<StepOf<'condition'>> = {
  execute(context, { all, rules, yes, no }) {
    const holds = (rule: ConditionRule) => ruleHolds(context, rule)
    // Without any rules, `every` gives true and `some` gives false, so an empty list leads to
    // `yes` with `all` and to `no` without it.
    return { nextStep: (all ? rules.every(holds) : rules.some(holds)) ? yes : no }
  },
}

function ruleHolds(context: RunContext, rule: ConditionRule): boolean {
  const { services, conversation, conversationPath } = context
  const { fields, email, tags, lastInboundAt } = conversation
  // Outside of fields, a rule asks for a plain yes or no. Operators other than `is` and `set`
  // expect a no.
  const expected = rule.op === 'is' || rule.op === 'set'
  switch (rule.kind) {
    case 'field':
      // Without `hasOwn`, a key such as "constructor" would find a property that objects inherit.
      return fieldHolds(Object.hasOwn(fields, rule.key) ? fields[rule.key] : undefined, rule.op, rule.value)
    case 'tag':
      return tags.includes(rule.tagId) === expected
    case 'segment':
      return isInSegment(context, rule.segmentId) === expected
    case 'email':
      return Boolean(email) === expected
    case 'follows':
      return isFollowing(services, conversationPath) === expected
    case 'window':
      // `>` binds more tightly than `===`, so this compares "is there time left" with `expected`.
      return replyWindowLeft(timestampMs(lastInboundAt), services.clock.now()) > 0 === expected
  }
}

function isInSegment({ services, workspace, conversationPath }: RunContext, segmentId: string): boolean {
  const { records, clock } = services
  const segment = records.readIn(workspace, 'segments', parseId(segmentId))
  // Nobody is in a segment that doesn't exist, so an `isNot` rule for it holds.
  if (!segment) return false
  const options = { now: clock.now(), timeZone: timeZoneOf(records, workspace) }
  return contactMatchesFilter(records.get(conversationPath), segment.filters, options)
}

/** An empty field is neither greater nor less than any value. */
export function fieldHolds(stored: FieldValue | undefined, op: RuleOp, value: RuleValue): boolean {
  // A list is compared entry by entry, and a single value counts as a list of one. Empty texts
  // drop out, but false and 0 stay as "false" and "0", so such a field counts as set.
  const entries = (Array.isArray(stored) ? stored : [stored ?? '']).map(normalizeValue).filter(Boolean)
  // For a stored true, a typed "Ja" becomes true and then "true", which equals the stored entry.
  const expected = normalizeValue(typeof stored === 'boolean' ? asYesOrNo(value) : value)
  switch (op) {
    case 'set':
      return entries.length > 0
    case 'notSet':
      return entries.length === 0
    case 'is':
      return equalsAny(entries, expected)
    case 'isNot':
      return !equalsAny(entries, expected)
    case 'contains':
      return expected !== '' && entries.some((entry) => entry.includes(expected))
    case 'gt':
      // Comparisons with NaN are false, so a text such as "blue" fulfils neither `gt` nor `lt`.
      return entries.some((entry) => compare(entry, expected) > 0)
    case 'lt':
      return entries.some((entry) => compare(entry, expected) < 0)
  }
}

/** In a rule for a yes/no field, a member may have typed the value, such as "Ja" for true. */
function asYesOrNo(value: RuleValue): RuleValue {
  const answer = parseAnswer('yesno', value)
  return typeof answer === 'boolean' ? answer : value
}

const normalizeValue = (value: RuleValue): string =>
  String(value ?? '')
    .trim()
    .toLowerCase()

/**
 * An empty expected value matches an empty field.
 */
const equalsAny = (entries: string[], expected: string) =>
  expected ? entries.includes(expected) : entries.length === 0

const DATE = /^\d{4}-\d\d-\d\d/

/** Compares numbers or dates. NaN for anything else. */
function compare(a: string, b: string): number {
  // Dates in this form sort correctly as text: "2024-05-01" comes before "2024-11-01".
  if (DATE.test(a) && DATE.test(b)) return a.localeCompare(b)
  const [left, right] = [parseNumber(a), parseNumber(b)]
  return left === undefined || right === undefined ? Number.NaN : left - right
}
