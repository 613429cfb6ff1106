/*
 * Records what a learner achieves, in steps that build on each other: finished lessons earn course
 * diplomas, those open the final exam, and the exam leads to the certificate. `finishLesson`
 * writes to the progress record, `takeExam` and `issueDiploma` to the results record. Each
 * decision is derived from the `Learner` that is passed in. The code here doesn't update that
 * object after a commit, so the learner must be read again before a change can count.
 */
import type {
  AcademyCertificate,
  AcademyCourse,
  AcademyLesson,
} from '../../../../shared/account/academy/catalog.ts'
import {
  certificateStatus,
  courseStatus,
  quizRight,
} from '../../../../shared/account/academy/nextAcademyStep.ts'
import { lessonKey } from '../../../../shared/account/academy/progress.ts'
import { newId, patchRecord } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { CATALOG, type Learner, progressPath, resultsPath } from './learner.ts'
import { buildQuiz, type QuizQuestion } from './quiz.ts'

/**
 * Saves nothing if the lesson's quiz is already stored with only right answers, so that an old tab can't overwrite
 * them.
 */
export function finishLesson(
  { records, clock }: Services,
  { account, progress }: Learner,
  course: AcademyCourse,
  lesson: AcademyLesson,
  answers: number[],
): void {
  const key = lessonKey(course.slug, lesson.slug)
  if (key in progress.done && quizRight(lesson, progress.quiz[key])) return
  // Wrong answers are stored too, and the lesson counts as done with them; a later try replaces
  // them. Both fields go into one commit, so that neither is stored without the other.
  records.commit([
    patchRecord(progressPath(account.uid), [
      { path: ['done', key], value: new Date(clock.now()) },
      { path: ['quiz', key], value: answers },
    ]),
  ])
}

interface ExamQuestion extends QuizQuestion {
  key: string
}

/**
 * Picks questions at even intervals from all quizzes of the required courses. Each new attempt starts one question
 * later.
 */
export function buildExam({ requires, questions }: AcademyCertificate, attempt: number): ExamQuestion[] {
  const all = CATALOG.courses
    .filter(({ slug }) => requires.includes(slug))
    .flatMap(({ slug, lessons }) =>
      lessons.flatMap((lesson) =>
        buildQuiz(slug, lesson).map((question) => ({ ...question, key: lessonKey(slug, lesson.slug) })),
      ),
    )
  return Array.from({ length: questions }, (_, index) => {
    // With 60 questions in all and 20 to ask, index 2 takes position 6 at attempt 0 and position 7
    // at attempt 1. The remainder below leads back to the start when a position passes the end of
    // the list.
    const position = Math.floor((index * all.length) / questions) + attempt
    return all[position % all.length] as ExamQuestion
  })
}

export function isExamOpen(certificate: AcademyCertificate, { results }: Learner): boolean {
  const { courses, examPassed } = certificateStatus(certificate, results)
  // The diplomas must be held, not just earned, so the learner has to fetch each of them first.
  return !examPassed && courses.every(({ held }) => held)
}

export const countAttempts = ({ slug }: AcademyCertificate, { results }: Learner): number =>
  results.exams[slug]?.attempts ?? 0

export function takeExam(
  { records, clock }: Services,
  learner: Learner,
  certificate: AcademyCertificate,
  answers: number[],
): ExamQuestion[] {
  // This must be the count from before the exam: the same number chose the questions in the form,
  // and `answers` is matched to them by index.
  const attempts = countAttempts(certificate, learner)
  const questions = buildExam(certificate, attempts)
  // A question without an answer arrives from `readAnswers` as -1, which equals no position and so
  // counts as wrong.
  const wrong = questions.filter(({ right }, index) => right !== answers[index])
  const right = questions.length - wrong.length
  const exam = {
    passed: right >= certificate.pass,
    attempts: attempts + 1,
    right,
    lastAt: new Date(clock.now()),
  }
  records.commit([
    patchRecord(resultsPath(learner.account.uid), [{ path: ['exams', certificate.slug], value: exam }]),
  ])
  return wrong
}

/** The title of the course or certificate, if the learner has earned its diploma but doesn't have it yet. */
export function findEarnedTitle({ progress, results }: Learner, slug: string): string | undefined {
  if (slug in results.diplomas) return undefined
  const { courses, certificate } = CATALOG
  const course = courses.find((one) => one.slug === slug)
  if (course) return courseStatus(course, progress).complete ? course.title : undefined
  if (certificate.slug !== slug) return undefined
  const { steps, stepsDone } = certificateStatus(certificate, results)
  return stepsDone === steps ? certificate.title : undefined
}

export function issueDiploma(
  { records, clock }: Services,
  learner: Learner,
  slug: string,
  name: string,
): string | undefined {
  const held = learner.results.diplomas[slug]
  // A form that is sent twice gets the id of the first diploma, and the name on it stays.
  if (held) return held.id
  const courseTitle = findEarnedTitle(learner, slug)
  if (!courseTitle || !name) return undefined
  const id = newId()
  // Cuts `2027-03-05T23:30:00.000Z` to `2027-03-05`, a day in UTC, which is also the zone in which
  // `formatIssueDate` prints it.
  const issuedOn = new Date(clock.now()).toISOString().slice(0, 10)
  records.commit([
    patchRecord(resultsPath(learner.account.uid), [
      { path: ['diplomas', slug], value: { id, issuedOn, courseTitle, name } },
    ]),
  ])
  return id
}
