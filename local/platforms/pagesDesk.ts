/*
 * Shows the published landing pages of all workspaces and lets a tester decide what the link check
 * finds for each link. The choices are stored per link, and "Let a night pass" then runs the check
 * on every listed page. Both kinds of form post to one address, where handleForm tells them apart
 * by `do`. After the redirect the page is built from the records again, so a page that was taken
 * down shows it.
 */
import { type Html, html } from '../../shared/html.ts'
import { sanitizeHref } from '../../shared/pages/check/sanitizeHref.ts'
import { collectionPath } from '../../shared/recordPath.ts'
import { parseNumber, parseOption } from '../../shared/stored.ts'
import { getDeploymentUrls } from '../backend/pages/getDeploymentUrls.ts'
import { type LivePage, livePath, pageKeyOf, pageRecordPath } from '../backend/pages/livePage.ts'
import { checkLivePage } from '../backend/pages/nightlyPageJob.ts'
import { buildPageUrl } from '../backend/pages/pageAddresses.ts'
import { listPageLinks } from '../backend/pages/pageLinks.ts'
import { listWorkspaceReports } from '../backend/pages/visitors/reports.ts'
import { type Handler, isSameOrigin, readForm } from '../http.ts'
import { sendPage } from '../page.ts'
import type { Services } from '../services.ts'
import { buildLinkStateWrite, LINK_STATES, type LinkState, linkStateOf } from './linkStates.ts'

export const PAGES_DESK_PATH = '/local/pages'

/**
 * The type demands a label for every LinkState, so a new state doesn't compile until it has one
 * here.
 */
const STATE_LABELS: Record<LinkState, string> = {
  unsafe: 'unsafe',
  silent: 'silent',
  unchecked: 'impossible to check',
}

/**
 * A page for testers. For each link on a published landing page, they choose the result of Brindlemark's link check,
 * such as "unsafe".
 */
export function pagesDeskHandler(services: Services): Handler {
  return async (request, response) => {
    if (request.method === 'POST') {
      const form = await readForm(request)
      if (isSameOrigin(request)) handleForm(services, form)
      response.writeHead(303, { Location: PAGES_DESK_PATH }).end()
      return
    }
    const pages = listLivePages(services)
    const none = html`<p>No landing page is published yet.</p>`
    // Offered only if a page is published, as there would be nothing to check.
    const night = html`<form method="post"><button name="do" value="night">Let a night pass</button></form>
      <p><small>Brindlemark then looks at every link, and takes down the pages with an unsafe one.</small></p>`
    sendPage(response, 'Landing pages', [
      pages.length > 0 ? night : none,
      ...pages.map((page) => pageSection(services, page)),
      otherLink,
    ])
  }
}

interface ListedPage {
  workspace: string
  id: string
  live: LivePage
}

/**
 * The id is split off, so `live` holds just the stored page and the id travels beside it, where
 * paths are built from it.
 */
const listLivePages = ({ records }: Services): ListedPage[] =>
  records.list('workspaces').flatMap(({ id: wsId }) => {
    const workspace = `workspaces/${wsId}`
    return records
      .list<LivePage>(collectionPath(workspace, 'livePages'))
      .map(({ id, ...live }) => ({ workspace, id, live }))
  })

function handleForm(services: Services, form: URLSearchParams): void {
  const { records } = services
  if (form.get('do') === 'night') {
    // Link fields are not read in this case, so choices that weren't saved before have no effect
    // on the night.
    for (const { workspace, id } of listLivePages(services)) checkLivePage(services, livePath(workspace, id))
    return
  }
  // The two lists are paired by position: every label has one link and one select, and a browser
  // sends both in page order. With two links and the states "fine" and "silent", index 1 gives the
  // second link `silent`. A field that could be left out of the form would shift the pairs.
  const links = form.getAll('link')
  const states = form.getAll('state')
  records.commit(
    links.flatMap((typed, index) => {
      // Addresses that sanitizeHref turns down are skipped. The index still counts them, so the
      // following links keep their own state.
      const link = sanitizeHref(typed, getDeploymentUrls(services))
      // "fine" is not among LINK_STATES; it stands for a link without a chosen state.
      return link ? [buildLinkStateWrite(link, parseOption(states[index], LINK_STATES))] : []
    }),
  )
}

function pageSection(services: Services, { workspace, id, live }: ListedPage): Html {
  const { records } = services
  const address = buildPageUrl(services, workspace, live.slug)
  // Adds up the daily records. A day without a valid number counts as 0.
  const views = records
    .list(collectionPath(pageRecordPath(workspace, id), 'pages/stats'))
    .reduce((sum, day) => sum + (parseNumber(day.views) ?? 0), 0)
  // Reports are listed for the whole workspace and then narrowed to this page by its key.
  const reports = listWorkspaceReports(records, workspace).filter(
    ({ key }) => key === pageKeyOf(workspace, id),
  )
  // The state belongs to the link and not to the page, so a choice made here shows on every page
  // that has the same link.
  const links = listPageLinks(services, live.content).map(
    ({ link }) => html`<label>${link}<br><input type="hidden" name="link" value="${link}">
      ${stateChoice(linkStateOf(records, link))}</label>`,
  )
  return html`<article><h2>${live.name}</h2>
    <p>${records.readOrEmpty('workspaces', workspace).name}, <a href="${address}">${address}</a></p>
    <p>Views: ${views}. Reports: ${reports.length}.${live.isTakenDown && html` It has been taken down.`}</p>
    ${links.length > 0 && html`<form method="post">${links}<button>Save</button></form>`}</article>`
}

/**
 * Without a chosen state no option is marked, and the browser shows the first one, "fine".
 */
const stateChoice = (chosen?: LinkState): Html =>
  html`<select name="state"><option value="">fine</option>${LINK_STATES.map(
    (state) =>
      html`<option value="${state}"${state === chosen && html` selected`}>${STATE_LABELS[state]}</option>`,
  )}</select>`

/**
 * Built once, since it depends on no records. It uses the same field names as the page forms, so
 * handleForm treats it as a list of one link.
 */
const otherLink = html`<article><h2>Any other link</h2><form method="post">
  <label>Address<input name="link" required></label><label>It is<br>${stateChoice()}</label><button>Save</button>
  </form></article>`
