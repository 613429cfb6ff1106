import { hashOf } from '../../accounts/tokens.ts'
import { setRecord } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { type Operations, signedIn, textOf } from '../call.ts'
import { countAskedMail } from './askedMail.ts'
import { issueToken, redeemWrite } from './oneTimeTokens.ts'

const linkTo = (services: Services, page: string, uid: string, token: string) =>
  `${services.origin}/${page}?uid=${uid}&token=${token}`

const RETRY_MS = 3_600_000

function wasLastReset({ records, clock }: Services, uid: string, token: string): boolean {
  const last = records.get<{ token: string; at: Date }>(`localResets/${uid}`)
  return last?.token === hashOf(token) && clock.now() - last.at.getTime() < RETRY_MS
}

/** Confirming an address and finding back in after a forgotten password. */
export const emailAddresses: Operations = {
  sendVerificationEmail(call) {
    const { uid, email } = signedIn(call)
    const account = call.accounts.get(uid)
    if (!account || account.emailVerified) return
    const sentBefore = call.records.get(`localVerifications/${uid}`) !== undefined
    if (call.argument.onlyIfNeverSent === true && sentBefore) return
    countAskedMail(call, 'confirmation', email)
    call.records.set(`localVerifications/${uid}`, { sentAt: new Date(call.clock.now()) })
    const url = linkTo(call, 'verify-email', uid, issueToken(call, 'verifyEmail', uid))
    call.outbox.send({
      to: email,
      subject: 'Confirm your email',
      text: 'Welcome to Brindlemark! Press the button to confirm that this address is yours.',
      link: { label: 'Confirm my email', url },
    })
  },

  confirmEmail(call) {
    const caller = signedIn(call)
    const uid = textOf(call, 'uid', { required: true })
    if (caller.uid !== uid) {
      throw new StatusError('PERMISSION_DENIED', 'This link is for another account.')
    }
    // The same mail opened again, or an answer that was lost on its way: there is nothing left to confirm.
    if (call.accounts.get(uid)?.emailVerified) return
    call.records.commit([
      redeemWrite(call, 'verifyEmail', uid, textOf(call, 'token', { required: true })),
      call.accounts.changeWrite(uid, { emailVerified: true }),
    ])
  },

  requestPasswordReset(call) {
    const email = textOf(call, 'email', { required: true })
    countAskedMail(call, 'passwordReset', email)
    const account = call.accounts.findByEmail(email)
    // The same answer either way: nobody learns who has an account.
    if (!account) return
    const url = linkTo(call, 'reset-password', account.uid, issueToken(call, 'resetPassword', account.uid))
    call.outbox.send({
      to: account.email,
      subject: 'Choose a new password',
      text: 'Somebody asked for a new password for your Brindlemark account. If it was not you, ignore this email.',
      link: { label: 'Choose a new password', url },
    })
  },

  async completePasswordReset(call) {
    const uid = textOf(call, 'uid', { required: true })
    const password = typeof call.argument.password === 'string' ? call.argument.password : ''
    if (password.length < 6) {
      throw new StatusError('INVALID_ARGUMENT', 'The password must be at least 6 characters.')
    }
    const token = textOf(call, 'token', { required: true })
    const account = call.accounts.get(uid)
    // The answer was lost on its way: the same link with the same password has nothing left to do.
    if (account && wasLastReset(call, uid, token) && (await call.accounts.hasPassword(uid, password))) {
      return { email: account.email }
    }
    if (!account) throw new StatusError('NOT_FOUND', 'This account no longer exists.')
    await call.accounts.setPassword(uid, password, () => [
      redeemWrite(call, 'resetPassword', uid, token),
      call.accounts.changeWrite(uid, { emailVerified: true }),
      setRecord(`localResets/${uid}`, { token: hashOf(token), at: new Date(call.clock.now()) }),
    ])
    return { email: account.email }
  },
}
