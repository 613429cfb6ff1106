/*
 * Builds the pages on which a learner finds their way: the list of courses, a page for each
 * course, and a personal page with progress and diplomas. Progress is worked out with
 * `courseStatus` at each rendering, so nothing is kept here between requests. `progressHtml` and
 * `diplomaHtml` need a learner. The front page and the course pages also work without one and
 * leave those parts out, while the personal page is then empty.
 */
import type { AcademyCourse } from '../../../../shared/account/academy/catalog.ts'
import { courseStatus, nextLesson } from '../../../../shared/account/academy/nextAcademyStep.ts'
import { type Html, html } from '../../../../shared/html.ts'
import { SITE } from '../sitePage.ts'
import { type AcademyPage, linkTo } from './academyPage.ts'
import { diplomaHtml } from './diploma.ts'
import { CATALOG, type Learner } from './learner.ts'

const describeLength = ({ lessons, minutes }: AcademyCourse) =>
  `${lessons.length} lessons, about ${minutes} minutes`

/**
 * With five lessons, four done gives a bar at 4 of 5 and no hint. Five done with a wrong answer
 * among them gives a full bar and the hint, which goes away once the course is complete.
 */
function progressHtml(course: AcademyCourse, learner: Learner): Html {
  const { done, total, complete } = courseStatus(course, learner.progress)
  // A lesson can be done without right answers to its questions, but the diploma requires them.
  const open =
    done === total && !complete && html`<p class="again">For the diploma, some questions are left.</p>`
  return html`<p><progress value="${done}" max="${total}" aria-hidden="true"></progress><br>
    ${done} of ${total} lessons done</p>${open}`
}

export const frontPage: AcademyPage = {
  title: 'Academy',
  content(learner) {
    const { courses, certificate } = CATALOG
    const { requires, minutes } = certificate
    const articles = courses.map(
      (course) => html`<article><h2>${linkTo(course)}</h2><p>${describeLength(course)}</p>
        ${learner && progressHtml(course, learner)}</article>`,
    )
    return html`<p>Short lessons for people who have a business to run. They cost nothing.</p>
      <p><a class="main" href="${SITE}/academy/me">My academy</a></p>${articles}
      <article><h2>${linkTo(certificate)}</h2>
      <p>The certificate: ${requires.length} courses and a final exam, about ${minutes} minutes</p></article>`
  },
}

export const coursePage = (course: AcademyCourse): AcademyPage => ({
  title: course.title,
  content(learner) {
    const status = learner && courseStatus(course, learner.progress)
    const lessons = course.lessons.map((lesson, index) => {
      // Relies on `status.lessons` having the order of `course.lessons`. Without a learner,
      // `status` is undefined and both flags stay false, so no mark appears.
      const { done = false, right = false } = status?.lessons[index] ?? {}
      // A lesson that isn't done shows neither of these marks.
      const mark = right
        ? html`<span class="done">Done</span>`
        : html`<span class="again">Answer the questions</span>`
      return html`<li>${linkTo(lesson)} <small>${lesson.minutes} min</small> ${done && mark}</li>`
    })
    const diploma = learner && diplomaHtml(learner, course.slug)
    return html`<p>${describeLength(course)}</p><article><ol>${lessons}</ol></article>
      ${diploma && html`<article>${diploma}</article>`}`
  },
})

/** The client links to `/academy/me#course-<slug>`, so the articles' ids must not change. */
export const myPage: AcademyPage = {
  title: 'My academy',
  content(learner) {
    if (!learner) return html``
    const { courses, certificate } = CATALOG
    const next = nextLesson(CATALOG, learner.progress)
    // Until the certificate is earned, `diplomaHtml` gives undefined and the invitation takes its
    // place.
    const certificateHtml =
      diplomaHtml(learner, certificate.slug) ||
      html`<p>See what you need for it, and take the final exam.</p>`
    const articles = courses.map(
      (course) => html`<article id="course-${course.slug}"><h2>${linkTo(course)}</h2>
        ${progressHtml(course, learner)}${diplomaHtml(learner, course.slug)}</article>`,
    )
    // The certificate's article has the same `course-` prefix as the others, so one form of link
    // reaches them all.
    return html`${next && html`<p><a class="main" href="${next.lesson.url}">Next: ${next.lesson.title}</a></p>`}${articles}
      <article id="course-${certificate.slug}"><h2>${linkTo(certificate)}</h2>${certificateHtml}</article>`
  },
}
