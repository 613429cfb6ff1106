/*
 * Proves that an e-mail address belongs to a user, and lets a user choose a new password, both
 * through links with a token. The first operation of each pair issues a token and mails the link;
 * the second redeems it. Redeeming deletes the token in the same commit as the change that it
 * allows, so a link works once. Records under `localVerifications` and `localResets` remember
 * earlier mails and resets.
 */
import type { AccountOperations } from '../../../shared/account/operations.ts'
import { HOUR_MS } from '../../../shared/durations.ts'
import { type Locale, MAIN_LANGUAGES, type MainLanguage } from '../../../shared/locales.ts'
import { parseOption } from '../../../shared/stored.ts'
import { hashText } from '../../accounts/tokens.ts'
import { setRecord } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { type Call, type OperationsOf, refusalText, requireSignIn } from '../call.ts'
import { buildRedemptionWrite, issueToken } from './hashedTokens.ts'
import { REFUSALS } from './refusals.ts'

const TEXTS = {
  en: {
    confirm: {
      subject: 'Confirm your email',
      text: 'Welcome to Brindlemark! Press the button to confirm that this address is yours.',
      button: 'Confirm my email',
    },
    reset: {
      subject: 'Choose a new password',
      text: 'Somebody asked for a new password for your Brindlemark account. If it was not you, ignore this email.',
      button: 'Choose a new password',
    },
  },
  sv: {
    confirm: {
      subject: 'Bekräfta din e-post',
      text: 'Välkommen till Brindlemark! Tryck på knappen för att bekräfta att adressen är din.',
      button: 'Bekräfta min e-post',
    },
    reset: {
      subject: 'Välj ett nytt lösenord',
      text: 'Någon har bett om ett nytt lösenord till ditt konto i Brindlemark. Om det inte var du kan du strunta i det här mejlet.',
      button: 'Välj ett nytt lösenord',
    },
  },
} satisfies Record<MainLanguage, unknown>

/**
 * The locale sent with the call wins if it is a main language. Otherwise the language found for
 * the user decides.
 */
const getTexts = ({ argument, records }: Call<{ locale?: Locale }>, uid: string) =>
  TEXTS[parseOption(argument.locale, MAIN_LANGUAGES) ?? mainLanguageOf(records, `users/${uid}`)]

/**
 * Neither value is URL-encoded here, so both must consist of characters that can stand in a query
 * as they are.
 */
const buildTokenLink = (services: Services, page: string, uid: string, token: string) =>
  `${services.origin}/${page}?uid=${uid}&token=${token}`

const RETRY_WINDOW_MS = HOUR_MS

/**
 * Recognizes the link of the latest reset by its hash, since the token itself isn't stored. After
 * a reset at 12:00, a retry at 12:59 counts as a repeat, but one at 13:00 doesn't.
 */
function isRepeatedReset({ records, clock }: Services, uid: string, token: string): boolean {
  const lastReset = records.get<{ token: string; at: Date }>(`localResets/${uid}`)
  return lastReset?.token === hashText(token) && clock.now() - lastReset.at.getTime() < RETRY_WINDOW_MS
}

export const emailAddresses = {
  sendVerificationEmail(call) {
    const { uid, email } = requireSignIn(call)
    const account = call.accounts.get(uid)
    if (!account || account.emailVerified) return
    // Read before the record is set below, after which it would be true for everybody.
    const sentBefore = call.records.get(`localVerifications/${uid}`) !== undefined
    if (call.argument.onlyIfNeverSent && sentBefore) return
    call.records.set(`localVerifications/${uid}`, { sentAt: new Date(call.clock.now()) })
    // Issuing a token revokes the user's earlier ones for the same purpose, so only the link in
    // the newest mail works.
    const url = buildTokenLink(call, 'verify-email', uid, issueToken(call, 'verifyEmail', uid))
    const { subject, text, button } = getTexts(call, uid).confirm
    call.outbox.send({ to: email, subject, text, link: { label: button, url } })
  },

  confirmEmail(call) {
    const caller = requireSignIn(call)
    const { uid } = call.argument
    if (caller.uid !== uid) {
      throw new StatusError('PERMISSION_DENIED', 'This link is for another account.')
    }
    // Opening the link again after it has worked ends quietly here, instead of failing on the
    // deleted token.
    if (call.accounts.get(uid)?.emailVerified) return
    call.records.commit([
      buildRedemptionWrite(call, 'verifyEmail', uid, call.argument.token),
      call.accounts.buildUpdateWrite(uid, { emailVerified: true }),
    ])
  },

  requestPasswordReset(call) {
    const account = call.accounts.findByEmail(call.argument.email)
    // The answer is the same whether or not the account exists, so that strangers can't find out who has one.
    if (!account) return
    const url = buildTokenLink(
      call,
      'reset-password',
      account.uid,
      issueToken(call, 'resetPassword', account.uid),
    )
    const { subject, text, button } = getTexts(call, account.uid).reset
    call.outbox.send({ to: account.email, subject, text, link: { label: button, url } })
  },

  async completePasswordReset(call) {
    const { uid, password } = call.argument
    if (password.length < 6) {
      throw new StatusError('INVALID_ARGUMENT', 'The password must be at least 6 characters.')
    }
    const { token } = call.argument
    const account = call.accounts.get(uid)
    // A retry after a lost response: this link has already set this password.
    if (account && isRepeatedReset(call, uid, token) && (await call.accounts.hasPassword(uid, password))) {
      // The first attempt deleted the token, so redeeming it again would fail. The same link with
      // a different password does go on, and is refused as a dead link.
      return { email: account.email }
    }
    if (!account) throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'accountGone'))
    // Only to reject an invalid link before `setPassword` hashes the password, which is slow.
    buildRedemptionWrite(call, 'resetPassword', uid, token)
    // The callback looks up the token again, so a link that was used or has expired since the
    // check above is still refused. The address counts as verified too, because the link was
    // mailed to it.
    await call.accounts.setPassword(uid, password, () => [
      buildRedemptionWrite(call, 'resetPassword', uid, token),
      call.accounts.buildUpdateWrite(uid, { emailVerified: true }),
      setRecord(`localResets/${uid}`, { token: hashText(token), at: new Date(call.clock.now()) }),
    ])
    return { email: account.email }
  },
} satisfies Partial<OperationsOf<AccountOperations>>
