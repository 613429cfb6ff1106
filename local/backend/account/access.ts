/*
 * Takes a signed-in user's request for access, stores it as pending and tells the operators by
 * e-mail. The record's path holds the user's id, which limits each user to one stored request.
 * `decideAccess` later changes the status in the same record. Each operator gets the mail in their
 * own language, with a link to the page for deciding.
 */
import type { AccountOperations } from '../../../shared/account/operations.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import { toSingleLine } from '../../../shared/toSingleLine.ts'
import { mainLanguageOf } from '../../language.ts'
import { pathUrl } from '../../outbox/screenUrl.ts'
import { StatusError } from '../../status.ts'
import { SUPPORT_EMAIL } from '../../supportEmail.ts'
import { type OperationsOf, refusalText, requireSignIn } from '../call.ts'
import { REFUSALS } from './refusals.ts'

const TEXTS: Record<MainLanguage, { asks(name: string): string; decide: string }> = {
  en: { asks: (name) => `${name} asks for access`, decide: 'Decide' },
  sv: { asks: (name) => `${name} vill ha tillgång`, decide: 'Bestäm' },
}

/** Access means permission to create workspaces. */
export const access = {
  requestAccess(call) {
    const { uid, email } = requireSignIn(call)
    const path = `accessRequests/${uid}`
    const { name, company, website, reason } = call.argument
    // The status doesn't matter here: a request that has been decided also blocks a new one.
    if (call.records.get(path)) {
      throw new StatusError('ALREADY_EXISTS', refusalText(call, REFUSALS, 'hasAsked'))
    }
    const createdAt = new Date(call.clock.now())
    call.records.set(path, { name, company, website, reason, email, createdAt, status: 'pending' })
    // Operators without an account or an address drop out here. If nobody is left, the mail goes
    // to the support address in English, so that a request doesn't go unnoticed.
    const operators = call.records.list('platformAdmins').flatMap(({ id }) => {
      const to = call.accounts.get(id)?.email
      return to ? { to, language: mainLanguageOf(call.records, `users/${id}`) } : []
    })
    const url = pathUrl(call, '/admin/access')
    call.outbox.sendAll(
      (operators.length > 0 ? operators : [{ to: SUPPORT_EMAIL, language: 'en' as const }]).map(
        ({ to, language }) => ({
          to,
          subject: TEXTS[language].asks(cleanBusinessName(name) || email),
          text: [email, company, website, reason].filter(Boolean).map(toSingleLine).join('\n'),
          link: { label: TEXTS[language].decide, url },
        }),
      ),
    )
  },
} satisfies Partial<OperationsOf<AccountOperations>>
