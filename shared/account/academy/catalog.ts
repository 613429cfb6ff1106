import { itemsOf, listOf, normalizer, numberOf, plainTextOf, recordOf, textsOf } from '../../stored.ts'

export interface AcademyLesson {
  slug: string
  title: string
  url: string
  minutes: number
  /** The right option of each question of its quiz, counted from 0. */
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
  /** The courses whose diplomas it needs. */
  requires: string[]
  /** The final exam: its questions, how many must be right, and how long it takes. */
  questions: number
  pass: number
  examMinutes: number
  /** Of the whole path. */
  minutes: number
}

/** All that can be learned, as `/academy.json` serves it. */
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
