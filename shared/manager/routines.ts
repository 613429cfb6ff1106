import {
  documentNormalizer,
  flagOf,
  normalizer,
  numberOf,
  oneOf,
  plainTextOf,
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
  kind?: (typeof ROUTINE_KINDS)[number]
  hour?: number
  minute?: number
  /** Of a weekly routine. */
  weekday?: number
  /** Of a monthly one. */
  day?: number
}

export const NEW_SCHEDULE = { kind: 'daily', hour: 8, minute: 0, weekday: 1, day: 1 } as const

/** Something that the agent does again and again. Only the backend writes it. */
export interface ManagerRoutine extends RoutineMail {
  id: string
  name: string
  prompt: string
  schedule: RoutineSchedule
  /** On unless it is false. */
  enabled?: boolean
  nextRunAt?: Date
  lastRunAt?: Date
  lastError?: string
}

const normalizeSchedule = normalizer<RoutineSchedule>({
  kind: (value) => oneOf(value, ROUTINE_KINDS),
  hour: numberOf,
  minute: numberOf,
  weekday: numberOf,
  day: numberOf,
})

export const normalizeRoutine = documentNormalizer<ManagerRoutine>({
  name: plainTextOf,
  prompt: plainTextOf,
  schedule: normalizeSchedule,
  enabled: flagOf,
  emailTo: (value) => value,
  email: (value) => value,
  createdBy: (value) => value,
  nextRunAt: timeOf,
  lastRunAt: timeOf,
  lastError: textOf,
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
