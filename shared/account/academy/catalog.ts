import { itemsOf, listOf, normalizer, numberOf, plainTextOf, recordOf, textsOf } from '../../stored.ts'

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

const minutesOf = (value: unknown) => numberOf(value) ?? 0

const normalizeLesson = normalizer<AcademyLesson>({
  slug: plainTextOf,
  title: plainTextOf,
  url: plainTextOf,
  minutes: minutesOf,
  answers: (value) => itemsOf(value, numberOf),
})

const normalizeCourse = normalizer<AcademyCourse>({
  slug: plainTextOf,
  title: plainTextOf,
  url: plainTextOf,
  minutes: minutesOf,
  lessons: (value) => listOf(value).map(normalizeLesson),
})

const normalizeCertificate = normalizer<AcademyCertificate>({
  slug: plainTextOf,
  title: plainTextOf,
  url: plainTextOf,
  requires: textsOf,
  questions: minutesOf,
  pass: minutesOf,
  examMinutes: minutesOf,
  minutes: minutesOf,
})

export function normalizeAcademyCatalog(served: unknown): AcademyCatalog {
  const { courses, certificate } = recordOf(served)
  return {
    courses: listOf(courses).map(normalizeCourse),
    certificate: certificate ? normalizeCertificate(certificate) : undefined,
  }
}
