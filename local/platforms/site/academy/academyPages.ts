/*
 * Routes a request below the academy to its page, then either shows the page or handles its form.
 * On a GET the learner is found first and the page renders for them. On a POST the form chooses a
 * learner, claims a diploma or goes to the page's own `submit`, and the answer is a redirect in
 * each case.
 */
import { trimTo } from '../../../../shared/stored.ts'
import { isSameOrigin, readForm } from '../../../http.ts'
import { SITE, sendNotFound, sendSitePage } from '../sitePage.ts'
import type { SiteHandler, SiteRequest } from '../siteRequest.ts'
import { ACADEMY_STYLE, type AcademyPage } from './academyPage.ts'
import { certificatePage } from './certificatePage.ts'
import { coursePage, frontPage, myPage } from './coursePages.ts'
import { MAX_NAME_LENGTH, sendDiploma } from './diploma.ts'
import { CATALOG, chooseLearner, findLearner, learnerHtml } from './learner.ts'
import { issueDiploma } from './learning.ts'
import { lessonPage } from './lessonPage.ts'

export const academyPages: SiteHandler = async (visit) => {
  const { request, response, url, subpath, services } = visit
  if (subpath === 'diploma') return sendDiploma(visit)
  const page = findPage(subpath)
  if (!page) return sendNotFound(response)

  if (request.method === 'POST') {
    const form = await readForm(request)
    // A form from another origin is dropped, and the visitor lands on the same page with nothing
    // changed.
    const redirectUrl = isSameOrigin(request) ? handleForm(visit, page, form) : undefined
    response.writeHead(303, { Location: redirectUrl ?? url.pathname }).end()
    return
  }
  const learner = findLearner(services, request)
  const content = page.content(learner, url.searchParams)
  sendSitePage(response, page.title, [ACADEMY_STYLE, learnerHtml(services, learner), content])
}

function findPage(subpath: string): AcademyPage | undefined {
  const [first = '', second, ...others] = subpath.split('/')
  if (second === undefined) {
    if (first === '') return frontPage
    if (first === 'me') return myPage
    if (first === CATALOG.certificate.slug) return certificatePage
  }
  const course = CATALOG.courses.find(({ slug }) => slug === first)
  // A third path segment matches nothing. `get-started` and `get-started/` both end at the course
  // page, while `get-started/nothing` is not found.
  if (!course || others.length > 0) return undefined
  const lesson = course.lessons.find(({ slug }) => slug === second)
  if (lesson) return lessonPage(course, lesson)
  return second ? undefined : coursePage(course)
}

/** Returns the URL to redirect to, or undefined for the same page. */
function handleForm(
  { services, request, response }: SiteRequest,
  page: AcademyPage,
  form: URLSearchParams,
): string | undefined {
  const chosen = form.get('learner')
  if (chosen !== null) {
    // This has to happen before the caller writes the response head, because the choice is kept in
    // a cookie.
    chooseLearner(services, response, chosen)
    return undefined
  }
  const learner = findLearner(services, request)
  if (!learner) return undefined
  const slug = form.get('slug')
  // A `slug` field marks a diploma claim, whichever page it was sent from. Other forms belong to
  // the page, and one without `submit` just reloads.
  if (slug === null) return page.submit?.(services, learner, form)
  // Without an id no diploma was issued, and the visitor stays on the same page.
  const id = issueDiploma(services, learner, slug, trimTo(form.get('name'), MAX_NAME_LENGTH))
  // Browsers keep the old URL's #fragment after a redirect, unless the new URL has one. An empty one is enough.
  return id && `${SITE}/academy/diploma?id=${id}#`
}
