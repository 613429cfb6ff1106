import {
  createNormalizer,
  parseList,
  parseNumber,
  parseTextOrEmpty,
  parseTexts,
  toList,
  toRecord,
} from '../../stored.ts'

export interface AcademyLesson {
  slug: string
  title: string
  url: string
  minutes: number
  /** For each quiz question, the index of the right option. */
  answers: number[]
}

export interface AcademyCourse {
  slug: string
  title: string
  url: string
  minutes: number
  lessons: AcademyLesson[]
}

export interface AcademyCertificate {
  slug: string
  title: string
  url: string
  /** The slugs of the courses that must be completed first. */
  requires: string[]
  /** The final exam: the number of questions, how many right answers are needed, and the time limit. */
  questions: number
  pass: number
  examMinutes: number
  /** The duration of the whole path to the certificate. */
  minutes: number
}

/** The content of `/academy.json`. */
export interface AcademyCatalog {
  courses: AcademyCourse[]
  certificate?: AcademyCertificate
}

const minutesOf = (value: unknown) => parseNumber(value) ?? 0

const normalizeLesson = createNormalizer<AcademyLesson>({
  slug: parseTextOrEmpty,
  title: parseTextOrEmpty,
  url: parseTextOrEmpty,
  minutes: minutesOf,
  answers: (value) => parseList(value, parseNumber),
})

const normalizeCourse = createNormalizer<AcademyCourse>({
  slug: parseTextOrEmpty,
  title: parseTextOrEmpty,
  url: parseTextOrEmpty,
  minutes: minutesOf,
  lessons: (value) => toList(value).map(normalizeLesson),
})

const normalizeCertificate = createNormalizer<AcademyCertificate>({
  slug: parseTextOrEmpty,
  title: parseTextOrEmpty,
  url: parseTextOrEmpty,
  requires: parseTexts,
  questions: minutesOf,
  pass: minutesOf,
  examMinutes: minutesOf,
  minutes: minutesOf,
})

export function normalizeAcademyCatalog(served: unknown): AcademyCatalog {
  const { courses, certificate } = toRecord(served)
  return {
    courses: toList(courses).map(normalizeCourse),
    certificate: certificate ? normalizeCertificate(certificate) : undefined,
  }
}
