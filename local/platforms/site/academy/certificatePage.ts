/*
 * Shows what the certificate requires and runs its final exam. `content` lists the required
 * courses and, for a known learner, adds the state of the exam through `examHtml`: passed, not
 * open yet, or a form. `submit` grades the form with `takeExam` and returns an address that
 * carries the keys of the lessons with wrong answers, which `content` turns into links. Both build
 * the questions from the learner's stored count of attempts, so the form carries that number
 * along.
 */
import type { AcademyCourse } from '../../../../shared/account/academy/catalog.ts'
import { lessonKey } from '../../../../shared/account/academy/progress.ts'
import { type Html, html } from '../../../../shared/html.ts'
import { type AcademyPage, linkTo } from './academyPage.ts'
import { diplomaHtml } from './diploma.ts'
import { CATALOG, type Learner } from './learner.ts'
import { buildExam, countAttempts, isExamOpen, takeExam } from './learning.ts'
import { questionsHtml, readAnswers } from './quizHtml.ts'

const CERTIFICATE = CATALOG.certificate

/**
 * Keeps the order of the catalog, not that of `requires`.
 */
const REQUIRED = CATALOG.courses.filter(({ slug }) => CERTIFICATE.requires.includes(slug))

export const certificatePage: AcademyPage = {
  title: CERTIFICATE.title,
  content(learner, parameters) {
    const { questions, pass, examMinutes } = CERTIFICATE
    const diplomaMark = (course: AcademyCourse) =>
      learner && course.slug in learner.results.diplomas && html`<span class="done">Diploma</span>`
    const courses = REQUIRED.map((course) => html`<li>${linkTo(course)} ${diplomaMark(course)}</li>`)
    return html`<p>It shows that you can find customers with your posts. You need the diplomas of these courses:</p>
      <article><ul>${courses}</ul></article>
      <article id="exam"><h2>The final exam</h2>
      <p>${questions} questions from these courses, about ${examMinutes} minutes. With ${pass} right you pass.</p>
      ${learner && examHtml(learner, parameters.getAll('again'))}</article>`
  },
  submit(services, learner, form) {
    // A form made for the first attempt carries 0. Once that exam is stored the count is 1, so the
    // same form no longer matches.
    const attempts = countAttempts(CERTIFICATE, learner)
    const parameters = new URLSearchParams()
    // An exam that is submitted twice counts once.
    if (isExamOpen(CERTIFICATE, learner) && form.get('attempt') === `${attempts}`) {
      const answers = readAnswers(form, buildExam(CERTIFICATE, attempts))
      // Two wrong questions from one lesson add its key twice; `wrongLessonsHtml` still lists the
      // lesson once.
      for (const { key } of takeExam(services, learner, CERTIFICATE, answers)) parameters.append('again', key)
    }
    return `${CERTIFICATE.url}?${parameters}#exam`
  },
}

function examHtml(learner: Learner, wrongLessonKeys: string[]): Html {
  const exam = learner.results.exams[CERTIFICATE.slug]
  // This must come before the check of `isExamOpen`, which is also false after a pass.
  if (exam?.passed) {
    const earned = diplomaHtml(learner, CERTIFICATE.slug)
    return html`<p class="done">Passed, with ${exam.right} right.</p>${earned}`
  }
  if (!isExamOpen(CERTIFICATE, learner)) return html`<p>You can take it when you have all these diplomas.</p>`
  const attempts = countAttempts(CERTIFICATE, learner)
  const { questions } = CERTIFICATE
  const last = html`<p class="again">Last time ${exam?.right} of ${questions} were right. Here are other questions.</p>`
  return html`${exam && last}${wrongLessonsHtml(wrongLessonKeys)}<form method="post"><input type="hidden" name="attempt" value="${attempts}">
    ${questionsHtml(buildExam(CERTIFICATE, attempts))}<button class="main">Hand in</button></form>`
}

/**
 * The keys come from the URL, so they only select among the lessons of the required courses, and
 * unknown ones are ignored.
 */
function wrongLessonsHtml(keys: string[]): Html | false {
  const lessons = REQUIRED.flatMap(({ slug, lessons }) =>
    lessons.filter((lesson) => keys.includes(lessonKey(slug, lesson.slug))),
  )
  const links = lessons.map((lesson) => html`<li>${linkTo(lesson)}</li>`)
  return links.length > 0 && html`<p>Worth another look first:</p><ul>${links}</ul>`
}
