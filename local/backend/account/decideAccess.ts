/*
 * Stores an operator's decision on a user's access and, on approval, sends an e-mail that says so.
 * `toldAt` in the request remembers that the mail was sent, which keeps a repeated approval
 * silent. The mails and the write of the record are handed to the outbox in one call.
 */
import type { RequestStatus } from '../../../shared/account/accessGate.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { patchFields, setRecord } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Services } from '../../services.ts'

export const SIGNUP_CONFIG_PATH = 'config/signup'

/**
 * `requestAccess` writes to the same path, so the two must stay alike.
 */
export const accessRequestPath = (uid: string): string => `accessRequests/${uid}`

const APPROVAL_TEXTS: Record<MainLanguage, { subject: string; text: string; open: string }> = {
  en: {
    subject: 'Your access is ready',
    text: 'Brindlemark is open for you. Sign in and create your workspace: it takes a minute.',
    open: 'Open Brindlemark',
  },
  sv: {
    subject: 'Du kan börja använda Brindlemark',
    text: 'Brindlemark är öppet för dig. Logga in och skapa din arbetsyta, det tar en minut.',
    open: 'Öppna Brindlemark',
  },
}

/**
 * Approving twice sends one mail, but approving, rejecting and approving again sends two. A user
 * who never asked can also be decided on: a request is then created from the account.
 */
export function decideAccess(services: Services, uid: string, status: RequestStatus): void {
  const { records, accounts, outbox, origin, clock } = services
  const account = accounts.get(uid)
  const path = accessRequestPath(uid)
  const request = records.get(path)
  const now = new Date(clock.now())
  const { email, displayName } = account ?? {}
  const { subject, text, open } = APPROVAL_TEXTS[mainLanguageOf(records, `users/${uid}`)]
  const mails =
    email && status === 'approved' && !request?.toldAt
      ? [{ to: email, subject, text, link: { label: open, url: origin } }]
      : []
  // Any status but `approved` clears `toldAt`, so that a later approval sends the e-mail again.
  const notifiedFields =
    mails.length > 0 ? { toldAt: now } : status === 'approved' ? {} : { toldAt: undefined }
  outbox.sendAll(
    mails,
    request
      ? patchFields(path, { status, ...notifiedFields })
      : setRecord(path, { name: displayName || email, email, createdAt: now, status, ...notifiedFields }),
  )
}
