/** When posts that did well come back, and how. */
export interface EvergreenSettings {
  enabled: boolean
  /** Weekdays, 0 for Sunday. */
  days: number[]
  hour: number
  minute: number
  /** `draft`: it waits for a person. `publish`: it goes out by itself. */
  mode: (typeof EVERGREEN_MODES)[number]
  /** The least number of days that a post rests in between. */
  gapDays: number
}

export const EVERGREEN_MODES = ['draft', 'publish'] as const
export const EVERGREEN_GAP_DAYS = [14, 30, 60, 90]
/** As they are shown, from Monday on. */
export const EVERGREEN_WEEKDAYS = [1, 2, 3, 4, 5, 6, 0] as const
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

/** The number, or a text that says one, if it is among the choices. */
function oneOf(choices: readonly number[], value: unknown): number | undefined {
  const isNumeric = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '')
  return isNumeric && choices.includes(Number(value)) ? Number(value) : undefined
}

export function normalizeEvergreenSettings(value: unknown): EvergreenSettings {
  const stored = (value ?? {}) as Partial<Record<keyof EvergreenSettings, unknown>>
  const listed = Array.isArray(stored.days) ? stored.days : []
  const days = [...new Set(listed.flatMap((day) => oneOf(EVERGREEN_WEEKDAYS, day) ?? []))].sort()
  return {
    enabled: stored.enabled === true,
    days: days.length > 0 ? days : EVERGREEN_DEFAULTS.days,
    hour: oneOf(EVERGREEN_HOURS, stored.hour) ?? EVERGREEN_DEFAULTS.hour,
    minute: oneOf(EVERGREEN_MINUTES, stored.minute) ?? EVERGREEN_DEFAULTS.minute,
    mode: EVERGREEN_MODES.find((mode) => mode === stored.mode) ?? EVERGREEN_DEFAULTS.mode,
    gapDays: oneOf(EVERGREEN_GAP_DAYS, stored.gapDays) ?? EVERGREEN_DEFAULTS.gapDays,
  }
}
