/*
 * Turns flow steps of unknown shape into typed ones, or into null where a part the step can't do
 * without is missing or unusable. `normalizeFlowStep` picks a function by the step's `type`, and
 * that function builds a new object from the fields it knows, so other fields fall away. Texts are
 * trimmed and cut, lists are filtered before they are cut, and optional values get a default or
 * null. The helpers for buttons, rules, values and time ranges are exported and can be used
 * without a whole step.
 */
import { FIELD_KEY_PATTERN } from '../inbox/fieldDef.ts'
import {
  isRecord,
  parseInteger,
  parseOption,
  parseShortTexts,
  type Stored,
  toList,
  trimTo,
} from '../stored.ts'
import { truncate } from '../truncate.ts'
import {
  type ConditionRule,
  DELAY_MAX_AMOUNT,
  FLOW_RULE_KINDS,
  FLOW_RULE_OPS,
  type FlowButton,
  type FlowLink,
  type FlowStep,
  FOLLOW_UP_MAX_MINUTES,
  HHMM_PATTERN,
  MAX_BUTTON_LENGTH,
  MAX_TEXT_LENGTHS,
  QUESTION_ANSWER_TYPES,
  type RuleValue,
  type StepTarget,
  type TimeRange,
} from './flow.ts'

/**
 * This limit and the two below apply after unusable and repeated entries are gone, so those don't
 * take up places.
 */
const MAX_BUTTONS = 3
const MAX_TAGS = 10
const MAX_RULES = 5

const NORMALIZERS: Record<FlowStep['type'], (step: Stored) => FlowStep | null> = {
  message(step) {
    const text = trimTo(step.text, MAX_TEXT_LENGTHS.message)
    if (!text) return null
    const link = normalizeLink(step.link)
    // The button survives only with both a link and a title. Spreading null or an empty string
    // adds nothing, so otherwise the key `linkButton` is absent.
    const title = isRecord(step.linkButton) ? trimTo(step.linkButton.title, MAX_BUTTON_LENGTH) : ''
    const buttons = normalizeFlowButtons(step.buttons)
    return { type: 'message', text, buttons, link, ...(link && title && { linkButton: { title } }) }
  },

  followGate(step) {
    const text = trimTo(step.text, MAX_TEXT_LENGTHS.message)
    if (!text) return null
    // An empty `notFollowingText` repeats the question itself, so both texts of this step are
    // always filled.
    return {
      type: 'followGate',
      text,
      buttonLabel: trimTo(step.buttonLabel, MAX_BUTTON_LENGTH) || 'I follow you',
      notFollowingText: trimTo(step.notFollowingText, MAX_TEXT_LENGTHS.message) || text,
    }
  },

  collectEmail(step) {
    const askText = trimTo(step.askText, MAX_TEXT_LENGTHS.message)
    if (!askText) return null
    // Only `askText` is required; the other two texts may stay empty. Consent is asked for only on
    // a literal true, so a stored 'true' counts as no.
    return {
      type: 'collectEmail',
      askText,
      thanksText: trimTo(step.thanksText, MAX_TEXT_LENGTHS.message),
      invalidText: trimTo(step.invalidText, MAX_TEXT_LENGTHS.message),
      askConsent: step.askConsent === true,
    }
  },

  followUp(step) {
    const text = trimTo(step.text, MAX_TEXT_LENGTHS.message)
    if (!text) return null
    // `onlyIfNoClick` is on unless it is literally false, the opposite default of `askConsent`: a
    // missing value leaves it on.
    return {
      type: 'followUp',
      delayMinutes: parseInteger(step.delayMinutes, 5, FOLLOW_UP_MAX_MINUTES, 60),
      onlyIfNoClick: step.onlyIfNoClick !== false,
      text,
      buttons: normalizeFlowButtons(step.buttons),
    }
  },

  // This step and `delay` never give null, because each of their fields has a default or may be
  // empty.
  aiReply: (step) => ({
    type: 'aiReply',
    instruction: trimTo(step.instruction, MAX_TEXT_LENGTHS.instruction),
    maxTurns: parseInteger(step.maxTurns, 1, 10, 5),
  }),

  // An unusable `between` or `weekdays` becomes null and the delay itself stays, without that
  // limit.
  delay: (step) => ({
    type: 'delay',
    amount: parseInteger(step.amount, 1, DELAY_MAX_AMOUNT, 60),
    unit: parseOption(step.unit, ['minutes', 'hours', 'days']) ?? 'minutes',
    between: parseTimeRange(step.between),
    weekdays: normalizeWeekdays(step.weekdays),
  }),

  condition(step) {
    // Filtering comes before the cut: of one invalid rule followed by five valid ones, all five
    // are kept.
    const rules = toList(step.rules)
      .map(normalizeFlowRule)
      .filter((rule) => rule !== null)
      .slice(0, MAX_RULES)
    // A condition is dropped as a whole only when none of its rules is usable. If some are, it
    // goes on with fewer rules.
    if (rules.length === 0) return null
    return {
      type: 'condition',
      all: step.all !== false,
      rules,
      yes: normalizeTarget(step.yes),
      no: normalizeTarget(step.no),
    }
  },

  addTag: (step) => normalizeTagStep('addTag', step),
  removeTag: (step) => normalizeTagStep('removeTag', step),

  question(step) {
    const text = trimTo(step.text, MAX_TEXT_LENGTHS.message)
    const key = trimTo(step.key, 30)
    // The pattern tests the key after it has been cut to 30 characters, so a longer key is
    // shortened and not rejected for its length.
    if (!text || !FIELD_KEY_PATTERN.test(key)) return null
    const answer = parseOption(step.answer, QUESTION_ANSWER_TYPES) ?? 'text'
    const labels = {
      yesLabel: trimTo(step.yesLabel, MAX_BUTTON_LENGTH) || 'Yes',
      noLabel: trimTo(step.noLabel, MAX_BUTTON_LENGTH) || 'No',
    }
    const invalidText = trimTo(step.invalidText, MAX_TEXT_LENGTHS.message)
    // Labels are stored only for a yes or no question; other answer types lose them.
    return { type: 'question', text, key, answer, invalidText, ...(answer === 'yesno' && labels) }
  },

  setField(step) {
    const key = trimTo(step.key, 30)
    if (!FIELD_KEY_PATTERN.test(key)) return null
    // A text may have 500 characters here, against 200 in a rule. Lists and objects become null,
    // and the step is kept with that null.
    const value = typeof step.value === 'string' ? truncate(step.value, 500) : normalizeRuleValue(step.value)
    return { type: 'setField', key, value }
  },
}

export function normalizeFlowStep(step: unknown): FlowStep | null {
  // `Object.hasOwn` keeps out names that each object inherits: with `in`, a type of 'toString'
  // would pass and call the wrong function. The cast below relies on this check.
  if (!isRecord(step) || typeof step.type !== 'string' || !Object.hasOwn(NORMALIZERS, step.type)) return null
  return NORMALIZERS[step.type as FlowStep['type']](step)
}

export function normalizeFlowButtons(buttons: unknown): FlowButton[] {
  // Entries that are no records must go first, since destructuring null throws. Buttons without a
  // title go before the cut to three.
  return toList(buttons)
    .filter(isRecord)
    .map(({ title, target }) => ({
      title: trimTo(title, MAX_BUTTON_LENGTH),
      target: normalizeTarget(target),
    }))
    .filter(({ title }) => title)
    .slice(0, MAX_BUTTONS)
}

/**
 * Each kind accepts only some operators, and a pair that doesn't fit gives null: a `tag` with
 * `set` is dropped, and so is an `email` with `is`.
 */
export function normalizeFlowRule(rule: unknown): ConditionRule | null {
  if (!isRecord(rule)) return null
  const kind = parseOption(rule.kind, FLOW_RULE_KINDS)
  const op = parseOption(rule.op, FLOW_RULE_OPS)
  if (!kind || !op) return null
  const isEquality = op === 'is' || op === 'isNot'
  const isPresence = op === 'set' || op === 'notSet'
  switch (kind) {
    case 'tag': {
      const tagId = trimTo(rule.tagId, 100)
      return tagId && isEquality ? { kind, op, tagId } : null
    }
    case 'segment': {
      const segmentId = trimTo(rule.segmentId, 100)
      return segmentId && isEquality ? { kind, op, segmentId } : null
    }
    case 'field': {
      const key = trimTo(rule.key, 30)
      // Null has two roles: with `set` and `notSet` it is the stored value, with other operators
      // it marks an unusable one. The test below compares with null, so false, 0 and an empty text
      // remain valid values.
      const value = isPresence ? null : normalizeRuleValue(rule.value)
      return FIELD_KEY_PATTERN.test(key) && (isPresence || value !== null) ? { kind, op, key, value } : null
    }
    case 'email':
      return isPresence ? { kind, op } : null
    default:
      // The remaining kinds need no value of their own, only `is` or `isNot`.
      return isEquality ? { kind, op } : null
  }
}

export function normalizeRuleValue(value: unknown): RuleValue {
  if (typeof value === 'string') return trimTo(value, 200)
  // `Number.isFinite` converts nothing, so NaN, Infinity, lists and objects all end as null.
  return typeof value === 'boolean' || Number.isFinite(value) ? (value as boolean | number) : null
}

/**
 * Tests each time by itself and doesn't compare them, so `from` may be later than `to`.
 */
export function isTimeRange(value: unknown): value is TimeRange {
  const isTime = (time: unknown) => typeof time === 'string' && HHMM_PATTERN.test(time)
  return isRecord(value) && isTime(value.from) && isTime(value.to)
}

/**
 * Copies just the two times, so other properties of the stored range are left behind.
 */
export const parseTimeRange = (value: unknown): TimeRange | null =>
  isTimeRange(value) ? { from: value.from, to: value.to } : null

function normalizeLink(link: unknown): FlowLink | null {
  const url = isRecord(link) ? trimTo(link.url, 2000) : ''
  // A filled `url` already implies a record, but the compiler can't infer that, and `link.tagIds`
  // below needs the narrowed type.
  if (!isRecord(link) || !url) return null
  const tagIds = normalizeTagIds(link.tagIds)
  return { url, code: trimTo(link.code, 16) || null, ...(tagIds.length > 0 && { tagIds }) }
}

function normalizeTagStep(type: 'addTag' | 'removeTag', step: Stored): FlowStep | null {
  const tagIds = normalizeTagIds(step.tagIds)
  return tagIds.length > 0 ? { type, tagIds } : null
}

/**
 * Repeated ids are removed before the cut, so ten different tags can remain.
 */
const normalizeTagIds = (value: unknown): string[] =>
  [...new Set(parseShortTexts(value, 100))].slice(0, MAX_TAGS)

function normalizeWeekdays(value: unknown): number[] | null {
  // -1 lies outside 0 to 6, so it can only mean that the day was rejected. Day 0 is valid, which
  // is why the result isn't tested for truth.
  const days = toList(value).filter((day): day is number => parseInteger(day, 0, 6, -1) !== -1)
  return days.length > 0 ? [...new Set(days)] : null
}

/**
 * Accepts -1 and up. The number of steps isn't known here, so a target beyond the last step
 * passes.
 */
const normalizeTarget = (target: unknown): StepTarget =>
  Number.isInteger(target) && (target as number) >= -1 ? (target as number) : null
