import {
  createNormalizer,
  isRecord,
  parseBoolean,
  parseMap,
  parseNumber,
  parseTextOrEmpty,
  type Stored,
  toRecord,
} from '../../stored.ts'

/** One record per user, for all workspaces. */
export interface AcademyProgress {
  /** When each lesson was done, by lesson key, such as `get-started/meet-ruvo`. */
  done: Stored
  /** The index of the chosen option for each question, by lesson key. -1 means no answer. */
  quiz: Record<string, number[]>
  /**
   * What the user did in Brindlemark that completed a lesson, by lesson key: `post` for `get-started/your-first-post`.
   */
  auto: Record<string, string>
}

export const lessonKey = (course: string, lesson: string): string => `${course}/${lesson}`

const SLUG = '[a-z0-9]+(?:-[a-z0-9]+)*'
const LESSON_KEY = new RegExp(`^${SLUG}/${SLUG}$`)

export const isLessonKey = (text: string): boolean => text.length <= 140 && LESSON_KEY.test(text)

const MAX_ANSWERS = 20
const ANSWERS_TEXT = new RegExp(`^(?:-1|\\d\\d?)(?:,(?:-1|\\d\\d?)){0,${MAX_ANSWERS - 1}}$`)
const isAnswer = (value: unknown) =>
  Number.isInteger(value) && (value as number) >= -1 && (value as number) < MAX_ANSWERS

/** Accepts a list of numbers, or a text such as "1,0,2". Undefined for anything else. */
export function parseQuizAnswers(value: unknown): number[] | undefined {
  if (typeof value === 'string') {
    return value.length <= 80 && ANSWERS_TEXT.test(value) ? value.split(',').map(Number) : undefined
  }
  return Array.isArray(value) && value.length <= MAX_ANSWERS && value.every(isAnswer) ? value : undefined
}

const normalizeByLesson = <Item>(
  value: unknown,
  read: (entry: unknown) => Item | undefined,
): Record<string, Item> =>
  Object.fromEntries(Object.entries(parseMap(value, read)).filter(([key]) => isLessonKey(key)))

export function normalizeAcademyProgress(stored: unknown): AcademyProgress {
  const { done, quiz, auto } = toRecord(stored)
  return {
    done: normalizeByLesson(done, (time) => time || undefined),
    quiz: normalizeByLesson(quiz, parseQuizAnswers),
    auto: normalizeByLesson(auto, (step) => (typeof step === 'string' ? step : undefined)),
  }
}

export interface Diploma {
  id: string
  /** A date, such as 2025-03-07. */
  issuedOn: string
  courseTitle: string
}

interface Exam {
  passed: boolean
  attempts: number
  right: number
  lastAt?: unknown
}

/** A user's diplomas and exams. Clients can only read this record. */
export interface AcademyHolder {
  /** By the slug of the course or certificate. */
  diplomas: Record<string, Diploma>
  /** By the slug of the certificate. */
  exams: Record<string, Exam>
}

const normalizeDiploma = createNormalizer<Diploma>({
  id: parseTextOrEmpty,
  issuedOn: parseTextOrEmpty,
  courseTitle: parseTextOrEmpty,
})

const normalizeExam = createNormalizer<Exam>({
  passed: (value) => parseBoolean(value) ?? false,
  attempts: (value) => parseNumber(value) ?? 0,
  right: (value) => parseNumber(value) ?? 0,
  lastAt: (value) => value,
})

/** The URL of a diploma's page contains the id, so a diploma without one is ignored. */
const diplomaOf = (value: unknown) =>
  isRecord(value) && value.id && typeof value.id === 'string' ? normalizeDiploma(value) : undefined

export const normalizeAcademyHolder = createNormalizer<AcademyHolder>({
  diplomas: (value) => parseMap(value, diplomaOf),
  exams: (value) => parseMap(value, (exam) => (isRecord(exam) ? normalizeExam(exam) : undefined)),
})
