/*
 * Joins the stored questions of a course with the answer positions from the catalog, and so makes
 * the questions that the pages show and grade.
 */
import type { AcademyLesson } from '../../../../shared/account/academy/catalog.ts'
import { commentsToCustomers } from './quizzes/commentsToCustomers.ts'
import { emailListFromSocial } from './quizzes/emailListFromSocial.ts'
import { findYourCustomer } from './quizzes/findYourCustomer.ts'
import { getStarted } from './quizzes/getStarted.ts'
import { instagramCustomers } from './quizzes/instagramCustomers.ts'
import { planAMonth } from './quizzes/planAMonth.ts'
import { postsPeopleStopFor } from './quizzes/postsPeopleStopFor.ts'
import type { CourseQuizzes, Question } from './quizzes/question.ts'

const QUIZZES: Record<string, CourseQuizzes> = {
  'get-started': getStarted,
  'comments-to-customers': commentsToCustomers,
  'posts-people-stop-for': postsPeopleStopFor,
  'find-your-customer': findYourCustomer,
  'plan-a-month': planAMonth,
  'instagram-customers': instagramCustomers,
  'email-list-from-social': emailListFromSocial,
}

export interface QuizQuestion {
  text: string
  options: string[]
  right: number
}

/**
 * The right option comes first in a stored question. Here it moves to the position that the lesson's `answers` give.
 */
export function buildQuiz(course: string, { slug, answers }: AcademyLesson): QuizQuestion[] {
  // An unknown course or lesson gives an empty list, which works only if the lesson has no
  // `answers` either.
  const questions = QUIZZES[course]?.[slug] ?? []
  return answers.map((right, index) => {
    const [text, answer, ...others] = questions[index] as Question
    // With `right` at 1, the wrong options C and D and the answer R become C, R, D. `right` must
    // not exceed the number of wrong options, or it points past the end.
    return { text, options: others.toSpliced(right, 0, answer), right }
  })
}
