/*
 * Turns one lesson into a page that asks its questions and shows how the learner did. `submit`
 * reads the chosen options, lets `finishLesson` store them, and returns the address of the result.
 * `content` works out from the stored answers what to show: an empty form before the first try,
 * the form with the earlier choices after a try with mistakes, and the right answers as text once
 * all are right. The two share nothing but the records, so the page looks the same when it is
 * opened again later.
 */
import type { AcademyCourse, AcademyLesson } from '../../../../shared/account/academy/catalog.ts'
import { quizRight } from '../../../../shared/account/academy/nextAcademyStep.ts'
import { lessonKey } from '../../../../shared/account/academy/progress.ts'
import { type Html, type HtmlPart, html } from '../../../../shared/html.ts'
import { type AcademyPage, linkTo } from './academyPage.ts'
import { diplomaHtml } from './diploma.ts'
import { finishLesson } from './learning.ts'
import { buildQuiz, type QuizQuestion } from './quiz.ts'
import { questionsHtml, readAnswers } from './quizHtml.ts'

/** In this local stand-in for the Academy (Brindlemark's courses), a lesson consists of its quiz only. */
export const lessonPage = (course: AcademyCourse, lesson: AcademyLesson): AcademyPage => ({
  title: lesson.title,
  content(learner) {
    // `indexOf` compares by identity, so `lesson` must be the very object from `course.lessons`.
    // The number counts from one, which also makes it the index of the following lesson: lesson 3
    // has index 2, and `lessons[3]` comes next.
    const number = course.lessons.indexOf(lesson) + 1
    const positionHtml = html`<p>${linkTo(course)}, lesson ${number} of ${course.lessons.length}</p>`
    if (!learner) return positionHtml

    const key = lessonKey(course.slug, lesson.slug)
    const givenAnswers = learner.progress.quiz[key]
    const questions = buildQuiz(course.slug, lesson)
    const isFinished = key in learner.progress.done && quizRight(lesson, givenAnswers)
    const nextLesson = course.lessons[number]
    const next = nextLesson
      ? html`<p><a class="${isFinished ? 'main' : ''}" href="${nextLesson.url}">Next: ${nextLesson.title}</a></p>`
      : html`<p>Back to ${linkTo(course)}</p>`
    const result = givenAnswers
      ? html`<p id="result">${describeResult(questions, givenAnswers)}</p>`
      : html`<p>Three questions to think about.</p>`
    // The way on appears after the first try, even with mistakes, while the diploma has to wait
    // for right answers.
    return html`${positionHtml}${result}
      <article>${isFinished ? answersHtml(questions) : quizForm(questions, givenAnswers)}</article>
      ${givenAnswers && next}${isFinished && diplomaHtml(learner, course.slug)}`
  },
  submit(services, learner, form) {
    const answers = readAnswers(form, buildQuiz(course.slug, lesson))
    finishLesson(services, learner, course, lesson, answers)
    return `${lesson.url}#result`
  },
})

function describeResult(questions: QuizQuestion[], given: number[]): HtmlPart {
  // Given `[2, 0, -1]` and the right positions 2, 0 and 1, this counts 2 of 3.
  const right = questions.filter((question, number) => question.right === given[number]).length
  return right === questions.length
    ? html`<span class="done">All right. Well done!</span>`
    : `${right} of ${questions.length} right. The lesson is done. For the diploma, try the others again.`
}

const quizForm = (questions: QuizQuestion[], given: number[] | undefined): Html =>
  html`<form method="post">${questionsHtml(questions, given)}
  <button class="main">${given ? 'Check again' : 'Finish this lesson'}</button></form>`

const answersHtml = (questions: QuizQuestion[]): Html[] =>
  questions.map(({ text, options, right }) => html`<p><strong>${text}</strong><br>${options[right]}</p>`)
