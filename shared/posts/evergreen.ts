import { createNormalizer, parseDate, parseList, parseNumber, parseOption, toRecord } from '../stored.ts'
import { WEEKDAY_ORDER } from '../weekdayOrder.ts'

/** When and how a workspace repeats the posts that its members have marked as evergreen. */
export interface EvergreenSettings {
  enabled: boolean
  /** Weekdays, 0 for Sunday. */
  days: number[]
  hour: number
  minute: number
  /**
   * `draft` adds a copy of a post to the drafts. `publish` publishes the copy. If that needs a member, as on TikTok,
   * the copy becomes a draft too.
   */
  mode: (typeof EVERGREEN_MODES)[number]
  /** Minimum number of days before the same post is repeated. */
  gapDays: number
}

export const EVERGREEN_MODES = ['draft', 'publish'] as const
export const EVERGREEN_GAP_DAYS = [14, 30, 60, 90]
const EVERGREEN_WEEKDAYS = WEEKDAY_ORDER
export const EVERGREEN_HOURS = Array.from({ length: 24 }, (_, hour) => hour)
export const EVERGREEN_MINUTES = [0, 15, 30, 45]

export const EVERGREEN_DEFAULTS: EvergreenSettings = {
  enabled: false,
  days: [2, 4],
  hour: 10,
  minute: 0,
  mode: 'draft',
  gapDays: 30,
}

const parseChoice = (value: unknown, choices: readonly number[]) => parseOption(parseNumber(value), choices)

export function normalizeEvergreenSettings(value: unknown): EvergreenSettings {
  const stored = toRecord(value)
  const days = [...new Set(parseList(stored.days, (day) => parseChoice(day, EVERGREEN_WEEKDAYS)))].sort()
  return {
    enabled: stored.enabled === true,
    days: days.length > 0 ? days : EVERGREEN_DEFAULTS.days,
    hour: parseChoice(stored.hour, EVERGREEN_HOURS) ?? EVERGREEN_DEFAULTS.hour,
    minute: parseChoice(stored.minute, EVERGREEN_MINUTES) ?? EVERGREEN_DEFAULTS.minute,
    mode: parseOption(stored.mode, EVERGREEN_MODES) ?? EVERGREEN_DEFAULTS.mode,
    gapDays: parseChoice(stored.gapDays, EVERGREEN_GAP_DAYS) ?? EVERGREEN_DEFAULTS.gapDays,
  }
}

export interface StoredEvergreen extends EvergreenSettings {
  nextRunAt?: unknown
  /** `none`: no post could be repeated. `skipped`: the workspace was suspended. */
  lastRun: { at?: unknown; result?: 'made' | 'none' | 'skipped' | 'failed' }
}

const normalizeRuns = createNormalizer<Pick<StoredEvergreen, 'nextRunAt' | 'lastRun'>>({
  nextRunAt: parseDate,
  lastRun: createNormalizer({
    at: parseDate,
    result: (value) => parseOption(value, ['made', 'none', 'skipped', 'failed']),
  }),
})

export const normalizeEvergreen = (stored: unknown): StoredEvergreen => ({
  ...normalizeRuns(stored),
  ...normalizeEvergreenSettings(stored),
})
