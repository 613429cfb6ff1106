/*
 * Turns an unknown JSON value into a typed academy catalog. `normalizeAcademyCatalog` reads the
 * outer record and hands its entries to the course and certificate normalizers, and the course
 * normalizer passes its lessons on to the lesson normalizer. Numbers that can't be read become 0.
 */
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
  /** Course slugs. */
  requires: string[]
  questions: number
  /** The number of right answers that the final exam needs. */
  pass: number
  examMinutes: number
  /** The courses and the exam together. */
  minutes: number
}

/** The content of `/academy.json`. */
export interface AcademyCatalog {
  courses: AcademyCourse[]
  certificate?: AcademyCertificate
}

/**
 * The fallback applies to null and undefined, so a stored 0 stays 0 and sums of minutes don't meet
 * an undefined.
 */
const parseCount = (value: unknown) => parseNumber(value) ?? 0

const normalizeLesson = createNormalizer<AcademyLesson>({
  slug: parseTextOrEmpty,
  title: parseTextOrEmpty,
  url: parseTextOrEmpty,
  minutes: parseCount,
  answers: (value) => parseList(value, parseNumber),
})

const normalizeCourse = createNormalizer<AcademyCourse>({
  slug: parseTextOrEmpty,
  title: parseTextOrEmpty,
  url: parseTextOrEmpty,
  minutes: parseCount,
  lessons: (value) => toList(value).map(normalizeLesson),
})

const normalizeCertificate = createNormalizer<AcademyCertificate>({
  slug: parseTextOrEmpty,
  title: parseTextOrEmpty,
  url: parseTextOrEmpty,
  requires: parseTexts,
  questions: parseCount,
  pass: parseCount,
  examMinutes: parseCount,
  minutes: parseCount,
})

/**
 * An absent certificate stays undefined instead of becoming a record of empty fields.
 * `nextAcademyStep` relies on that: a certificate with an empty `requires` counts as having all
 * its courses held, so the exam would be offered at once.
 */
export function normalizeAcademyCatalog(value: unknown): AcademyCatalog {
  const { courses, certificate } = toRecord(value)
  return {
    courses: toList(courses).map(normalizeCourse),
    certificate: certificate ? normalizeCertificate(certificate) : undefined,
  }
}
