/*
 * Finds out which account is learning in this browser and loads what is stored about it. A cookie
 * holds the uid of the chosen account: `chooseLearner` writes it, `findLearner` reads it and joins
 * the account with its progress and results, and `learnerHtml` offers the choice. The pages and
 * the grading read from the resulting `Learner`, while changes go to the records under the two
 * paths defined here.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { academyCatalog } from '../../../../shared/account/academy/courses.ts'
import type { AcademyHolder, AcademyProgress } from '../../../../shared/account/academy/progress.ts'
import { type Html, html } from '../../../../shared/html.ts'
import type { Account } from '../../../accounts/accounts.ts'
import { readCookie } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { SITE } from '../sitePage.ts'

export const CATALOG = academyCatalog(SITE)

export const progressPath = (uid: string) => `academyProgress/${uid}`
export const resultsPath = (uid: string) => `academyHolders/${uid}`

export interface Learner {
  account: Account
  progress: AcademyProgress
  results: AcademyHolder
}

const COOKIE = 'learner'

export function findLearner({ accounts, records }: Services, request: IncomingMessage): Learner | undefined {
  const all = accounts.list()
  const chosen = readCookie(request, COOKIE)
  // With a single account no choice is needed, so a missing or outdated cookie doesn't matter.
  // With two or more accounts it leads to undefined, and the learner has to choose.
  const account = all.find(({ uid }) => uid === chosen) ?? (all.length === 1 ? all[0] : undefined)
  return (
    account && {
      account,
      progress: records.readOrEmpty('academyProgress', progressPath(account.uid)),
      results: records.readOrEmpty('academyHolders', resultsPath(account.uid)),
    }
  )
}

export function chooseLearner({ accounts }: Services, response: ServerResponse, uid: string): void {
  // A uid without an account leaves the earlier choice as it was.
  if (accounts.get(uid)) {
    // Without an expiry date, the cookie lasts for the browser session.
    response.setHeader('Set-Cookie', `${COOKIE}=${uid}; Path=${SITE}; HttpOnly; SameSite=Lax`)
  }
}

const formatLearner = ({ displayName, email }: Account) => (displayName ? `${displayName}, ${email}` : email)

export function learnerHtml({ accounts }: Services, learner: Learner | undefined): Html {
  const all = accounts.list()
  if (all.length === 0) {
    return html`<article><p>To learn here you need an account. <a href="/signup">Create one</a>, then come back.</p></article>`
  }
  const options = all.map(
    (account) =>
      html`<option value="${account.uid}"${account.uid === learner?.account.uid && html` selected`}>${formatLearner(account)}</option>`,
  )
  const form = html`<form method="post"><label>Who is learning? <select name="learner">${options}</select></label>
    <button>That is me</button></form>`
  if (!learner) return html`<article>${form}</article>`
  const who = html`Learning here: <strong>${formatLearner(learner.account)}</strong>`
  // With one account there is nothing to choose, so the form is left out.
  return all.length === 1
    ? html`<p>${who}</p>`
    : html`<details><summary>${who}. Is that not you?</summary>${form}</details>`
}
