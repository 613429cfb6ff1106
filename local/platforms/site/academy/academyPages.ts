import { shortTextOf } from '../../../../shared/stored.ts'
import { isFromHere, readForm } from '../../../http.ts'
import { SITE, sendNotFound, sendSitePage } from '../sitePage.ts'
import type { SitePages, Visit } from '../visit.ts'
import { ACADEMY_STYLE, type AcademyPage } from './academyPage.ts'
import { certificatePage } from './certificatePage.ts'
import { coursePage, frontPage, myPage } from './coursePages.ts'
import { NAME_LENGTH, sendDiploma } from './diploma.ts'
import { CATALOG, chooseLearner, learnerHtml, learnerOf } from './learner.ts'
import { issueDiploma } from './learning.ts'
import { lessonPage } from './lessonPage.ts'

export const academyPages: SitePages = async (visit) => {
  const { request, response, url, place, services } = visit
  if (place === 'diploma') return sendDiploma(visit)
  const page = pageAt(place)
  if (!page) return sendNotFound(response)

  if (request.method === 'POST') {
    const form = await readForm(request)
    const next = isFromHere(request) ? act(visit, page, form) : undefined
    response.writeHead(303, { Location: next ?? url.pathname }).end()
    return
  }
  const learner = learnerOf(services, request)
  const content = page.content(learner, url.searchParams)
  sendSitePage(response, page.title, [ACADEMY_STYLE, learnerHtml(services, learner), content])
}

function pageAt(place: string): AcademyPage | undefined {
  const [first = '', second, ...others] = place.split('/')
  if (second === undefined) {
    if (first === '') return frontPage
    if (first === 'me') return myPage
    if (first === CATALOG.certificate.slug) return certificatePage
  }
  const course = CATALOG.courses.find(({ slug }) => slug === first)
  if (!course || others.length > 0) return undefined
  const lesson = course.lessons.find(({ slug }) => slug === second)
  if (lesson) return lessonPage(course, lesson)
  return second ? undefined : coursePage(course)
}

/** Handles a submitted form. Returns the URL to redirect to. */
function act(
  { services, request, response }: Visit,
  page: AcademyPage,
  form: URLSearchParams,
): string | undefined {
  const chosen = form.get('learner')
  if (chosen !== null) {
    chooseLearner(services, response, chosen)
    return undefined
  }
  const learner = learnerOf(services, request)
  if (!learner) return undefined
  const slug = form.get('slug')
  if (slug === null) return page.answer?.(services, learner, form)
  const id = issueDiploma(services, learner, slug, shortTextOf(form.get('name'), NAME_LENGTH))
  // The empty #fragment replaces that of the page before, which browsers would keep in the URL that people copy.
  return id && `${SITE}/academy/diploma?id=${id}#`
}
