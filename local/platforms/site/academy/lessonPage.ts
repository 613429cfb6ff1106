import type { AcademyCourse, AcademyLesson } from '../../../../shared/account/academy/catalog.ts'
import { lessonKey } from '../../../../shared/account/academy/progress.ts'
import { quizRight } from '../../../../shared/account/academy/standing.ts'
import { escapeHtml } from '../../../http.ts'
import { type AcademyPage, linkTo } from './academyPage.ts'
import { diplomaHtml } from './diploma.ts'
import { finishLesson } from './learning.ts'
import { type QuizQuestion, quizOf } from './quiz.ts'
import { answersIn, questionsHtml } from './quizHtml.ts'

/** In this copy a lesson is its quiz. */
export const lessonPage = (course: AcademyCourse, lesson: AcademyLesson): AcademyPage => ({
  title: lesson.title,
  sections(learner) {
    const number = course.lessons.indexOf(lesson) + 1
    const place = `<p>${linkTo(course)}, lesson ${number} of ${course.lessons.length}</p>`
    if (!learner) return [place]

    const key = lessonKey(course.slug, lesson.slug)
    const given = learner.progress.quiz[key]
    const questions = quizOf(course.slug, lesson)
    const isFinished = key in learner.progress.done && quizRight(lesson, given)
    const following = course.lessons[number]
    const next = following
      ? `<p><a class="${isFinished ? 'main' : ''}" href="${following.url}">Next: ${escapeHtml(following.title)}</a></p>`
      : `<p>Back to ${linkTo(course)}</p>`
    return [
      place,
      given ? `<p id="result">${resultOf(questions, given)}</p>` : '<p>Three questions to think about.</p>',
      `<article>${isFinished ? answersHtml(questions) : quizForm(questions, given)}</article>`,
      given ? next : '',
      isFinished ? diplomaHtml(learner, course.slug) : '',
    ]
  },
  answer(services, learner, form) {
    const answers = answersIn(form, quizOf(course.slug, lesson))
    finishLesson(services, learner, course, lesson, answers)
    return `${lesson.url}#result`
  },
})

function resultOf(questions: QuizQuestion[], given: number[]): string {
  const right = questions.filter((question, number) => question.right === given[number]).length
  return right === questions.length
    ? '<span class="done">All right. Well done!</span>'
    : `${right} of ${questions.length} right. The lesson is done. For the diploma, try the others again.`
}

const quizForm = (questions: QuizQuestion[], given: number[] | undefined): string =>
  `<form method="post">${questionsHtml(questions, given)}
  <button class="main">${given ? 'Check again' : 'Finish this lesson'}</button></form>`

const answersHtml = (questions: QuizQuestion[]): string =>
  questions
    .map(
      ({ text, options, right }) =>
        `<p><strong>${escapeHtml(text)}</strong><br>${escapeHtml(options[right] ?? '')}</p>`,
    )
    .join('')
