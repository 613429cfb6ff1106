/*
 * Decides what a user should do next in the academy, from the catalog, their progress and their
 * diplomas. `courseStatus` and `certificateStatus` turn the stored records into counts and flags,
 * and `nextAcademyStep` checks these in a fixed order: claim a diploma, take the exam, continue a
 * lesson, and then the end states. Nothing is stored or changed here.
 */
import { timestampMs } from '../../timestampMs.ts'
import type { AcademyCatalog, AcademyCertificate, AcademyCourse, AcademyLesson } from './catalog.ts'
import { type AcademyHolder, type AcademyProgress, type Diploma, lessonKey } from './progress.ts'

interface LessonStatus {
  slug: string
  title: string
  key: string
  done: boolean
  questions: number
  /** False for a lesson without questions. */
  answered: boolean
  /** True for a lesson without questions. */
  right: boolean
}

/**
 * `done` counts lessons marked as done, whatever their quiz says. `complete` also needs right
 * answers, so `done` can equal `total` in a course that isn't complete.
 */
interface CourseStatus {
  lessons: LessonStatus[]
  total: number
  done: number
  complete: boolean
}

/**
 * The lengths are compared first, because `every` looks only at the expected answers: [2, 0, 1, 1]
 * would otherwise pass for [2, 0, 1].
 */
function quizRight({ answers }: AcademyLesson, given: number[] = []): boolean {
  if (answers.length === 0) return true
  return given.length === answers.length && answers.every((answer, index) => answer === given[index])
}

export function courseStatus(course: AcademyCourse, progress: AcademyProgress): CourseStatus {
  const lessons = course.lessons.map((lesson): LessonStatus => {
    const key = lessonKey(course.slug, lesson.slug)
    const given = progress.quiz[key] ?? []
    const questions = lesson.answers.length
    return {
      slug: lesson.slug,
      title: lesson.title,
      key,
      done: key in progress.done,
      questions,
      answered: questions > 0 && given.length === questions && given.every((answer) => answer > -1),
      right: quizRight(lesson, given),
    }
  })
  const done = lessons.filter((lesson) => lesson.done).length
  return {
    lessons,
    total: lessons.length,
    done,
    complete: lessons.length > 0 && lessons.every((lesson) => lesson.done && lesson.right),
  }
}

interface CertificateStatus {
  courses: { slug: string; held: boolean }[]
  heldCount: number
  examPassed: boolean
  steps: number
  stepsDone: number
  held?: Diploma
}

/**
 * The exam counts as one step on top of the required courses: with three required diplomas held
 * and no exam passed, `stepsDone` is 3 of 4.
 */
export function certificateStatus(certificate: AcademyCertificate, holder: AcademyHolder): CertificateStatus {
  const courses = certificate.requires.map((slug) => ({ slug, held: slug in holder.diplomas }))
  const heldCount = courses.filter(({ held }) => held).length
  const examPassed = holder.exams[certificate.slug]?.passed ?? false
  return {
    courses,
    heldCount,
    examPassed,
    steps: courses.length + 1,
    stepsDone: heldCount + Number(examPassed),
    held: holder.diplomas[certificate.slug],
  }
}

interface NextLesson {
  course: AcademyCourse
  status: CourseStatus
  lesson: AcademyLesson
  started: boolean
  minutesLeft: number
}

export type AcademyStep =
  | { kind: 'claim'; course: AcademyCourse }
  | { kind: 'exam'; certificate: AcademyCertificate; status: CertificateStatus }
  | ({ kind: 'course' } & NextLesson)
  | { kind: 'certified'; certificate: AcademyCertificate }
  | { kind: 'finished' }

/**
 * The 0 keeps the result from being -Infinity when there are no lessons.
 */
const lastActivity = ({ lessons }: CourseStatus, { done }: AcademyProgress): number =>
  Math.max(0, ...lessons.map(({ key }) => timestampMs(done[key])))

function nextLesson(catalog: AcademyCatalog, progress: AcademyProgress): NextLesson | undefined {
  const unfinished = catalog.courses
    .filter(({ lessons }) => lessons.length > 0)
    .map((course) => ({ course, status: courseStatus(course, progress) }))
    .filter(({ status }) => !status.complete)
  // A course counts as started by a done lesson or by a fully answered quiz, even a wrong one. The
  // most recent activity comes first, and ties keep the catalog order because the sort is stable.
  const started = unfinished
    .filter(({ status }) => status.lessons.some(({ done, answered }) => done || answered))
    .sort((a, b) => lastActivity(b.status, progress) - lastActivity(a.status, progress))
  const next = started[0] ?? unfinished[0]
  if (!next) return undefined
  const { course, status } = next
  // Always finds a lesson: courses without lessons and complete courses are filtered out above, so
  // at least one lesson here is not done or not right. The cast of `lesson` below depends on this.
  const index = status.lessons.findIndex(({ done, right }) => !(done && right))
  // A done lesson with a wrong quiz isn't counted, so `minutesLeft` can be 0 while a lesson is
  // still returned.
  const remainingLessons = course.lessons.filter((_, lessonIndex) => !status.lessons[lessonIndex]?.done)
  return {
    course,
    status,
    lesson: course.lessons[index] as AcademyLesson,
    started: started.length > 0,
    minutesLeft: remainingLessons.reduce((sum, { minutes }) => sum + minutes, 0),
  }
}

/**
 * The order of the checks is the priority. An unclaimed diploma comes before the exam, and the
 * exam comes before courses that the certificate doesn't need.
 */
export function nextAcademyStep(
  catalog: AcademyCatalog,
  progress: AcademyProgress,
  holder: AcademyHolder,
): AcademyStep {
  const claim = catalog.courses.find(
    (course) => courseStatus(course, progress).complete && !(course.slug in holder.diplomas),
  )
  if (claim) return { kind: 'claim', course: claim }
  const { certificate } = catalog
  const status = certificate && certificateStatus(certificate, holder)
  // A passed exam still gives `exam` until the certificate itself is among the diplomas;
  // `status.examPassed` tells the two situations apart.
  if (status && !status.held && status.courses.every(({ held }) => held)) {
    return { kind: 'exam', certificate, status }
  }
  const next = nextLesson(catalog, progress)
  if (next) return { kind: 'course', ...next }
  return certificate && status?.held ? { kind: 'certified', certificate } : { kind: 'finished' }
}
