import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseDate,
  parseId,
  parseMap,
  parseNonEmptyText,
  parseNumber,
  parseOption,
  parseTextOrEmpty,
  toList,
  toRecord,
} from '../stored.ts'
import { truncate } from '../truncate.ts'

/** A sequence is called an "automation" in the interface: a series of e-mails, each of which is sent after a delay. */

export const sequenceLimits = {
  steps: 10,
  name: 80,
  perWorkspace: 50,
  maxHours: 720,
  maxDays: 365,
  /** A person can join the same automation again this many days after they joined it last, at the earliest. */
  reenrollAfterDays: 30,
}

/**
 * The events by which people join an automation, in the order in which the editor offers them. `dm`: the person has
 * confirmed an address that they gave in a chat.
 */
export const SEQUENCE_TRIGGERS = ['form', 'tag', 'segment', 'dm'] as const

type SequenceTriggerType = (typeof SEQUENCE_TRIGGERS)[number]

export interface SequenceTrigger {
  type: SequenceTriggerType
  /** A form's id, or "any". Null for other types of triggers. */
  formId: string | null
  tagId: string | null
  segmentId: string | null
}

export interface SequenceDelay {
  n: number
  unit: 'hours' | 'days'
}

export interface SequenceStep {
  id: string
  /** Null until the backend has created the e-mail. */
  mailId: string | null
  /** Counted from the previous e-mail. For the first e-mail, counted from the person's start in the automation. */
  delay: SequenceDelay
}

/** The hours in which e-mails may go out, in the workspace's time zone. May last past midnight. */
export interface SequenceWindow {
  from: number
  /** 0 is midnight. */
  to: number
  /** 0 is Sunday. */
  days: number[]
}

export interface SequencePlan {
  name: string
  trigger: SequenceTrigger
  steps: SequenceStep[]
  /** Null: any time. */
  window: SequenceWindow | null
  allowReenroll: boolean
  /** People with this tag don't join the automation, and leave it if they get the tag later. */
  stopTagId: string | null
}

const SEQUENCE_STATES = ['draft', 'active', 'paused', 'archived'] as const

export type SequenceState = (typeof SEQUENCE_STATES)[number]

export const SEQUENCE_ACTIONS = ['start', 'pause', 'resume', 'archive'] as const

export type SequenceAction = (typeof SEQUENCE_ACTIONS)[number]

/** After a pause for one of these reasons, only an operator of Brindlemark can resume the automation. */
export const AUTO_PAUSE_REASONS = [
  'bounces',
  'complaints',
  'unsubscribes',
  'blocks',
  'reject',
  'tenant',
  'admin',
] as const

const SEQUENCE_PAUSE_REASONS = ['user', 'checks', ...AUTO_PAUSE_REASONS] as const

export type SequencePauseReason = (typeof SEQUENCE_PAUSE_REASONS)[number]

/** `not_enabled`: the workspace has no access to e-mail. `closed`: it has access, but sending is switched off. */
const SEQUENCE_WAIT_REASONS = [
  'closed',
  'suspended',
  'review',
  'sender',
  'not_enabled',
  'no_sender',
  'stopped',
  'account',
  'ws_daily',
  'platform_daily',
  'refused',
  'tenant',
  'import_waiting',
  'new_daily',
] as const

export type SequenceWaitReason = (typeof SEQUENCE_WAIT_REASONS)[number]

export interface StepCounts {
  total: number
  delivered: number
  /** Hard bounces. */
  hard: number
  unsubs: number
  complained: number
}

/** Only the backend writes this record. */
export interface MailSequence extends SequencePlan {
  id: string
  /** Set if the automation welcomes the people who sign up with the form `formId`. */
  kind?: 'welcome'
  formId?: string
  status: SequenceState
  pauseReason?: SequencePauseReason
  /** What holds back the automation's e-mails, apart from their delays. `ws_daily`: the workspace's daily limit. */
  waiting?: { reason?: SequenceWaitReason }
  stats: { enrolled: number; sent: number; steps: Record<string, StepCounts> }
  createdAt?: Date
}

const ID = /^[\w-]{1,60}$/

const parseShortId = (value: unknown): string | null =>
  typeof value === 'string' && ID.test(value) ? (parseId(value) ?? null) : null

const parseWholeNumber = (value: unknown): number =>
  value === undefined || typeof value === 'object'
    ? value === null
      ? 0
      : Number.NaN
    : Math.floor(Number(value))

function clamp(value: unknown, max: number, fallback: number): number {
  const number = parseWholeNumber(value)
  return Number.isFinite(number) ? Math.min(Math.max(number, 0), max) : fallback
}

export function normalizeDelay(value: unknown): SequenceDelay {
  const { n, unit: stored } = toRecord(value)
  const unit = parseOption(stored, ['hours', 'days']) ?? 'days'
  return { n: clamp(n, unit === 'hours' ? sequenceLimits.maxHours : sequenceLimits.maxDays, 0), unit }
}

export function normalizeTrigger(value: unknown): SequenceTrigger {
  const stored = toRecord(value)
  const type = parseOption(stored.type, SEQUENCE_TRIGGERS) ?? 'form'
  return {
    type,
    formId: type === 'form' ? (parseShortId(stored.formId) ?? 'any') : null,
    tagId: type === 'tag' ? parseShortId(stored.tagId) : null,
    segmentId: type === 'segment' ? parseShortId(stored.segmentId) : null,
  }
}

export function normalizeWindow(value: unknown): SequenceWindow | null {
  if (!isRecord(value)) return null
  const from = clamp(value.from, 23, 9)
  const to = clamp(value.to, 24, 17) % 24
  const week = [0, 1, 2, 3, 4, 5, 6]
  const stored = new Set(toList(value.days).map(parseWholeNumber))
  const days = Array.isArray(value.days) ? week.filter((day) => stored.has(day)) : week
  return to === from || days.length === 0 ? null : { from, to, days }
}

function normalizeSteps(value: unknown): SequenceStep[] {
  const ids = new Set<string>()
  return toList(value)
    .slice(0, sequenceLimits.steps)
    .map((entry, index) => {
      const { id: stored, mailId, delay } = toRecord(entry)
      const validId = parseShortId(stored)
      const id = validId && !ids.has(validId) ? validId : `s${index + 1}_${randomLetters(6)}`
      ids.add(id)
      return { id, mailId: parseShortId(mailId), delay: normalizeDelay(delay) }
    })
}

export function normalizeSequence(value: unknown): SequencePlan {
  const { name, trigger, steps, window, allowReenroll, stopTagId } = toRecord(value)
  return {
    name: truncate(
      parseTextOrEmpty(name)
        .replace(/\p{Cc}/gu, ' ')
        .replace(/\s+/g, ' ')
        .trim(),
      sequenceLimits.name,
    ),
    trigger: normalizeTrigger(trigger),
    steps: normalizeSteps(steps),
    window: normalizeWindow(window),
    allowReenroll: allowReenroll === true,
    stopTagId: parseShortId(stopTagId),
  }
}

const parseCount = (value: unknown) => parseNumber(value) ?? 0

const normalizeStepCounts = createNormalizer<StepCounts>({
  total: parseCount,
  delivered: parseCount,
  hard: parseCount,
  unsubs: parseCount,
  complained: parseCount,
})

const normalizeState = createDocumentNormalizer<Omit<MailSequence, keyof SequencePlan>>({
  kind: (value) => parseOption(value, ['welcome']),
  formId: parseNonEmptyText,
  // A status that this build does not know counts as archived, so that no action is offered.
  status: (value) => (value ? (parseOption(value, SEQUENCE_STATES) ?? 'archived') : 'draft'),
  pauseReason: (value) => parseOption(value, SEQUENCE_PAUSE_REASONS),
  waiting: (value) =>
    isRecord(value) ? { reason: parseOption(value.reason, SEQUENCE_WAIT_REASONS) } : undefined,
  stats: createNormalizer({
    enrolled: parseCount,
    sent: parseCount,
    steps: (value) => parseMap(value, normalizeStepCounts),
  }),
  createdAt: parseDate,
})

export const normalizeMailSequence = (stored: unknown, id: string): MailSequence => ({
  ...normalizeState(stored, id),
  ...normalizeSequence(stored),
})

export const newStepId = (): string => `s${Date.now().toString(36)}${randomLetters(3)}`

const randomLetters = (count: number): string =>
  Array.from({ length: count }, () => Math.floor(Math.random() * 36).toString(36)).join('')
