import {
  createDocumentNormalizer,
  parseBoolean,
  parseDate,
  parseNumber,
  parseOption,
  parseText,
  parseTextOrEmpty,
  toRecord,
} from '../stored.ts'

export const ROUTINE_KINDS = ['daily', 'weekdays', 'weekly', 'monthly'] as const
export const ROUTINE_HOURS = Array.from({ length: 24 }, (_, hour) => hour)
export const ROUTINE_MINUTES = [0, 15, 30, 45]
/** Sunday is 0. */
export const ROUTINE_WEEKDAYS = [0, 1, 2, 3, 4, 5, 6] as const
/** Days of the month. Only up to 28, because every month has these. */
export const ROUTINE_DAYS = Array.from({ length: 28 }, (_, index) => index + 1)
export const MAX_ROUTINE_LENGTHS = { name: 60, prompt: 1000 }

/** When a routine runs, in the workspace's time zone. */
export interface RoutineSchedule {
  kind: (typeof ROUTINE_KINDS)[number]
  hour: number
  minute: number
  /** Only for `weekly`. */
  weekday: (typeof ROUTINE_WEEKDAYS)[number]
  /** The day of the month. Only for `monthly`. */
  day: number
}

export const DEFAULT_SCHEDULE: RoutineSchedule = { kind: 'daily', hour: 8, minute: 0, weekday: 1, day: 1 }

/** A prompt that Ruvo, the agent, runs on a schedule. Only the backend writes this record. */
export interface ManagerRoutine extends RecipientFields {
  id: string
  name: string
  prompt: string
  schedule: RoutineSchedule
  /** Missing means enabled. */
  enabled?: boolean
  /** Scheduled runs have the rights of this member. */
  createdBy?: string
  nextRunAt?: Date
  lastRunAt?: Date
  lastError?: string
}

export function normalizeSchedule(stored: unknown): RoutineSchedule {
  const { kind, hour, minute, weekday, day } = toRecord(stored)
  return {
    kind: parseOption(kind, ROUTINE_KINDS) ?? DEFAULT_SCHEDULE.kind,
    hour: parseOption(parseNumber(hour), ROUTINE_HOURS) ?? DEFAULT_SCHEDULE.hour,
    minute: parseOption(parseNumber(minute), ROUTINE_MINUTES) ?? DEFAULT_SCHEDULE.minute,
    weekday: parseOption(parseNumber(weekday), ROUTINE_WEEKDAYS) ?? DEFAULT_SCHEDULE.weekday,
    day: parseOption(parseNumber(day), ROUTINE_DAYS) ?? DEFAULT_SCHEDULE.day,
  }
}

export const normalizeRoutine = createDocumentNormalizer<ManagerRoutine>({
  name: parseTextOrEmpty,
  prompt: parseTextOrEmpty,
  schedule: normalizeSchedule,
  enabled: parseBoolean,
  // `routineRecipients` validates both fields.
  emailTo: (value) => value,
  email: (value) => value,
  createdBy: parseText,
  nextRunAt: parseDate,
  lastRunAt: parseDate,
  lastError: parseText,
})

interface RecipientFields {
  /** User ids of the members who get the answers by e-mail. */
  emailTo?: unknown
  /** Older routines have this instead of `emailTo`. If true, the member who created them gets the answers. */
  email?: unknown
  createdBy?: unknown
}

export function routineRecipients({ emailTo, email, createdBy }: RecipientFields): string[] {
  if (Array.isArray(emailTo)) return emailTo.filter((uid) => typeof uid === 'string' && uid !== '')
  return email === true && typeof createdBy === 'string' && createdBy ? [createdBy] : []
}

export function routineEmailsUser(routine: RecipientFields, uid: string): boolean {
  return uid !== '' && routineRecipients(routine).includes(uid)
}
