import type { IncomingMessage, ServerResponse } from 'node:http'
import { academyCatalog } from '../../../../shared/account/academy/courses.ts'
import {
  type AcademyHolder,
  type AcademyProgress,
  normalizeAcademyHolder,
  normalizeAcademyProgress,
} from '../../../../shared/account/academy/progress.ts'
import type { Account } from '../../../accounts/accounts.ts'
import { cookieOf, escapeHtml } from '../../../http.ts'
import type { Services } from '../../../services.ts'
import { SITE } from '../sitePage.ts'

export const CATALOG = academyCatalog(SITE)

export const progressPath = (uid: string) => `academyProgress/${uid}`
export const holderPath = (uid: string) => `academyHolders/${uid}`

/** Somebody with an account here, and how far they have come. */
export interface Learner {
  account: Account
  progress: AcademyProgress
  holder: AcademyHolder
}

const COOKIE = 'learner'

/** Whoever was chosen in this browser. One who is alone here need not be chosen. */
export function learnerOf({ accounts, records }: Services, request: IncomingMessage): Learner | undefined {
  const all = accounts.list()
  const chosen = cookieOf(request, COOKIE)
  const account = all.find(({ uid }) => uid === chosen) ?? (all.length === 1 ? all[0] : undefined)
  return (
    account && {
      account,
      progress: normalizeAcademyProgress(records.get(progressPath(account.uid))),
      holder: normalizeAcademyHolder(records.get(holderPath(account.uid))),
    }
  )
}

export function chooseLearner({ accounts }: Services, response: ServerResponse, uid: string): void {
  if (accounts.get(uid)) {
    response.setHeader('Set-Cookie', `${COOKIE}=${uid}; Path=${SITE}; HttpOnly; SameSite=Lax`)
  }
}

const nameOf = ({ displayName, email }: Account) =>
  escapeHtml(displayName ? `${displayName}, ${email}` : email)

/** Says who is learning, or asks. */
export function learnerHtml({ accounts }: Services, learner: Learner | undefined): string {
  const all = accounts.list()
  if (all.length === 0) {
    return '<article><p>To learn here you need an account. <a href="/signup">Create one</a>, then come back.</p></article>'
  }
  const options = all.map(
    (account) =>
      `<option value="${account.uid}"${account.uid === learner?.account.uid ? ' selected' : ''}>${nameOf(account)}</option>`,
  )
  const form = `<form method="post"><label>Who is learning? <select name="learner">${options.join('')}</select></label>
    <button>That is me</button></form>`
  if (!learner) return `<article>${form}</article>`
  const who = `Learning here: <strong>${nameOf(learner.account)}</strong>`
  return all.length === 1
    ? `<p>${who}</p>`
    : `<details><summary>${who}. Is that not you?</summary>${form}</details>`
}
