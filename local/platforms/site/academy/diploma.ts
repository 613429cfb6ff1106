/*
 * Shows diplomas in two forms: a short block for the learner's own pages and a printable page of
 * its own. `diplomaHtml` decides between a link to a diploma already held, a form that asks for
 * the name when one is earned, and nothing. The link carries the diploma's id, and as
 * `sendDiploma` gets no account or slug with it, it searches the records of all holders. The
 * certificate goes the same way as a course diploma, under its own slug, and only the wording
 * differs.
 */
import { normalizeAcademyHolder } from '../../../../shared/account/academy/progress.ts'
import { type Html, html } from '../../../../shared/html.ts'
import { parseTextOrEmpty, toRecord } from '../../../../shared/stored.ts'
import { SITE, sendNotFound, sendSitePage } from '../sitePage.ts'
import type { SiteHandler } from '../siteRequest.ts'
import { CATALOG, type Learner } from './learner.ts'
import { findEarnedTitle } from './learning.ts'

/**
 * An `issuedOn` such as `2027-03-05` is parsed as midnight UTC. Formatted in a time zone west of
 * that, it would show the day before.
 */
const DAY = new Intl.DateTimeFormat('en-GB', { dateStyle: 'long', timeZone: 'UTC' })

/**
 * `format` throws on an invalid date, so an unreadable one becomes empty text instead.
 */
const formatIssueDate = (issuedOn: string): string =>
  Number.isNaN(Date.parse(issuedOn)) ? '' : DAY.format(new Date(issuedOn))

export const MAX_NAME_LENGTH = 80

export function diplomaHtml(learner: Learner, slug: string): Html | undefined {
  const kind = slug === CATALOG.certificate.slug ? 'certificate' : 'diploma'
  const held = learner.results.diplomas[slug]
  if (held) {
    return html`<p class="done">Your ${kind}, ${formatIssueDate(held.issuedOn)}</p>
      <p><a href="${SITE}/academy/diploma?id=${encodeURIComponent(held.id)}">View ${kind}</a></p>`
  }
  if (!findEarnedTitle(learner, slug)) return undefined
  // Without an `action` the form posts to the page that it stands on, so `slug` has to say which
  // diploma is meant.
  return html`<form method="post"><p class="done">Your ${kind} is ready.</p>
    <label>Your name, as it should stand there
    <input name="name" value="${learner.account.displayName}" required maxlength="${MAX_NAME_LENGTH}" autocomplete="name"></label>
    <input type="hidden" name="slug" value="${slug}"><button class="main">Get my ${kind}</button></form>`
}

const STYLE = html`<style>article{padding:.75rem;background:light-dark(#fff,#10293a);text-align:center}
article>div{padding:2rem 1rem;border:3px double var(--accent);border-radius:10px}article img{width:4rem;margin:0 auto}
article strong{display:block;margin:1.25rem 0;font:italic 600 2.25rem/1.2 Georgia,serif}
article h2{margin:.25rem 0 1.5rem;font:600 1.5rem/1.3 Georgia,serif}article p{margin:.5rem 0}
@media print{:root{color-scheme:light;font-size:150%}@page{size:landscape}header,footer,h1,button{display:none!important}
body{padding:0;background:#fff}main{max-width:none}article{margin:0;font-size:1rem}article>div{display:flex;flex-direction:column;
justify-content:center;box-sizing:border-box;min-height:calc(100vh - 2rem)}}</style>`

/** Anyone with the diploma's URL can see it. */
export const sendDiploma: SiteHandler = ({ response, url, services }) => {
  const id = url.searchParams.get('id')
  // The empty array leaves `slug` and `diploma` undefined when no id matches, and the visitor gets
  // the "not found" page.
  const [slug, diploma] =
    services.records
      .list('academyHolders')
      .flatMap((holder) => Object.entries(normalizeAcademyHolder(holder).diplomas))
      .find(([, one]) => one.id === id) ?? []
  if (!diploma) return sendNotFound(response)

  const isCertificate = slug === CATALOG.certificate.slug
  const done = isCertificate
    ? 'has finished the courses, passed the final exam and is'
    : 'has finished every lesson of the course'
  // The title is the one stored when the diploma was issued, so a course that is renamed later
  // keeps its old name here.
  const content = html`${STYLE}<article><div><img src="/logo.svg" alt=""><p>Brindlemark Academy</p>
      <strong>${parseTextOrEmpty(toRecord(diploma).name)}</strong><p>${done}</p>
      <h2>${diploma.courseTitle}</h2><p>${formatIssueDate(diploma.issuedOn)}</p>
      <small>No. ${diploma.id}</small></div></article>
    <button onclick="print()">Print it, or save it as a PDF</button>`
  sendSitePage(response, isCertificate ? 'Certificate' : 'Diploma', content)
}
