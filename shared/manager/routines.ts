import {
  documentNormalizer,
  flagOf,
  numberOf,
  oneOf,
  plainTextOf,
  recordOf,
  textOf,
  timeOf,
} from '../stored.ts'

export const ROUTINE_KINDS = ['daily', 'weekdays', 'weekly', 'monthly'] as const
export const ROUTINE_HOURS = Array.from({ length: 24 }, (_, hour) => hour)
export const ROUTINE_MINUTES = [0, 15, 30, 45]
/** Sunday is 0. */
export const ROUTINE_WEEKDAYS = [0, 1, 2, 3, 4, 5, 6] as const
/** Every month has them. */
export const ROUTINE_DAYS = Array.from({ length: 28 }, (_, index) => index + 1)
export const ROUTINE_LENGTHS = { name: 60, prompt: 1000 }

/** By the workspace's own clock. */
export interface RoutineSchedule {
  kind: (typeof ROUTINE_KINDS)[number]
  hour: number
  minute: number
  /** Of a weekly routine. */
  weekday: (typeof ROUTINE_WEEKDAYS)[number]
  /** Of a monthly one. */
  day: number
}

export const NEW_SCHEDULE: RoutineSchedule = { kind: 'daily', hour: 8, minute: 0, weekday: 1, day: 1 }

/** Something that the agent does again and again. Only the backend writes it. */
export interface ManagerRoutine extends RoutineMail {
  id: string
  name: string
  prompt: string
  schedule: RoutineSchedule
  /** On unless it is false. */
  enabled?: boolean
  /** At its times the agent acts with this member's rights. */
  createdBy?: string
  nextRunAt?: Date
  lastRunAt?: Date
  lastError?: string
  /** The chat of the last run that got its answer. */
  lastThreadId?: string
}

/** What can't be read is as in a new routine. */
export function normalizeSchedule(stored: unknown): RoutineSchedule {
  const { kind, hour, minute, weekday, day } = recordOf(stored)
  return {
    kind: oneOf(kind, ROUTINE_KINDS) ?? NEW_SCHEDULE.kind,
    hour: oneOf(numberOf(hour), ROUTINE_HOURS) ?? NEW_SCHEDULE.hour,
    minute: oneOf(numberOf(minute), ROUTINE_MINUTES) ?? NEW_SCHEDULE.minute,
    weekday: oneOf(numberOf(weekday), ROUTINE_WEEKDAYS) ?? NEW_SCHEDULE.weekday,
    day: oneOf(numberOf(day), ROUTINE_DAYS) ?? NEW_SCHEDULE.day,
  }
}

export const normalizeRoutine = documentNormalizer<ManagerRoutine>({
  name: plainTextOf,
  prompt: plainTextOf,
  schedule: normalizeSchedule,
  enabled: flagOf,
  emailTo: (value) => value,
  email: (value) => value,
  createdBy: textOf,
  nextRunAt: timeOf,
  lastRunAt: timeOf,
  lastError: textOf,
  lastThreadId: textOf,
})

/** An agent's routine, as far as it says who gets its result by e-mail. */
export interface RoutineMail {
  emailTo?: unknown
  /** Older routines mail their maker. */
  email?: unknown
  createdBy?: unknown
}

export function routineRecipients({ emailTo, email, createdBy }: RoutineMail): string[] {
  if (Array.isArray(emailTo)) return emailTo.filter((uid) => typeof uid === 'string' && uid !== '')
  return email === true && typeof createdBy === 'string' && createdBy ? [createdBy] : []
}

export function routineEmailsUser(routine: RoutineMail, uid: string): boolean {
  return uid !== '' && routineRecipients(routine).includes(uid)
}
