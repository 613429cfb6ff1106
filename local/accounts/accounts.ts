import { normalizeEmail } from '../../shared/inbox/emailAddress.ts'
import type { Caller } from '../caller.ts'
import type { Clock } from '../clock.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { mergeRecord, newId, patchRecord, type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import { RateLimit } from '../rateLimit.ts'
import { StatusError } from '../status.ts'
import { hashPassword, tooManyAttemptsError, verifyPassword } from './passwords.ts'
import { createSecret, hashText, TOKEN_LIFETIME_SECONDS, TokenSigner } from './tokens.ts'

export interface Account {
  uid: string
  email: string
  emailVerified: boolean
  displayName: string
  photoUrl: string
  /** `salt:hash`. Absent for people who only sign in with Google. */
  password?: string
  googleId?: string
  createdAt: Date
  lastLoginAt: Date
  sessionsEndedAt?: Date
}

type AccountChanges = Partial<Omit<Account, 'uid' | 'password' | 'sessionsEndedAt'>>

interface Session {
  idToken: string
  refreshToken: string
  expiresIn: string
}

interface StoredSession {
  uid: string
  signedInAt: Date
}

const MIN_PASSWORD_LENGTH = 6
const ACCOUNTS = 'localAccounts'
const SESSIONS = 'localSessions'

const MAX_WRONG_PASSWORDS = 10
const ATTEMPTS_EXPIRE_AFTER_MS = 15 * 60_000

const RECENT_SIGN_IN_MS = 5 * 60_000

/**
 * How long `callerOf` still accepts tokens of ended sessions. After a password change, other tabs of the same browser
 * need a moment to find the new session.
 */
const TOKEN_GRACE_MS = 2 * 60_000

const byEmail: KeyOf = ({ email }) => email?.stringValue
const byUid: KeyOf = ({ uid }) => uid?.stringValue

const pathOf = (uid: string) => `${ACCOUNTS}/${uid}`

/** Errors carry Firebase's codes, such as `EMAIL_EXISTS`. */
export class Accounts {
  readonly #records: Records
  readonly #clock: Clock
  readonly #signer: TokenSigner
  readonly #wrongPasswords: RateLimit

  constructor(records: Records, clock: Clock) {
    this.#records = records
    this.#clock = clock
    this.#signer = new TokenSigner(records, clock)
    this.#wrongPasswords = new RateLimit(clock, ATTEMPTS_EXPIRE_AFTER_MS, MAX_WRONG_PASSWORDS)
  }

  get(uid: string): Account | undefined {
    const data = this.#records.get<Omit<Account, 'uid'>>(pathOf(uid))
    return data && { ...data, uid }
  }

  list(): Account[] {
    const stored = this.#records.list<Omit<Account, 'uid'>>(ACCOUNTS)
    // The collection also holds simulated accounts on social platforms, which have no `email`.
    return stored.filter(({ email }) => email).map(({ id, ...data }) => ({ ...data, uid: id }))
  }

  findByEmail(email: string): Account | undefined {
    const [found] = this.#records.find<Omit<Account, 'uid'>>(ACCOUNTS, byEmail, normalizeEmail(email) ?? '')
    if (!found) return undefined
    const { id, ...data } = found
    return { ...data, uid: id }
  }

  async create(details: Partial<Account> & { email: string }, password: string): Promise<Account> {
    this.#requireNewEmail(details.email)
    return this.add({ ...details, password: await hashPassword(requireLongPassword(password)) })
  }

  /** Unlike `create`, doesn't check the password. `details.password` must be hashed already. */
  add(details: Partial<Account> & { email: string }): Account {
    const email = this.#requireNewEmail(details.email)
    const now = new Date(this.#clock.now())
    const { uid = newId(), ...given } = details
    const account = {
      emailVerified: false,
      displayName: '',
      photoUrl: '',
      createdAt: now,
      lastLoginAt: now,
      ...given,
      email,
    }
    this.#records.set(pathOf(uid), account)
    return { ...account, uid }
  }

  /** Throws the same error for an unknown address as for a wrong password. */
  async authenticate(email: string, password: string): Promise<Account> {
    const account = this.findByEmail(email)
    if (!(await this.#verifyPassword(password, account, account?.email ?? email))) {
      throw new StatusError('INVALID_ARGUMENT', 'INVALID_LOGIN_CREDENTIALS')
    }
    return account as Account
  }

  async hasPassword(uid: string, password: string): Promise<boolean> {
    const account = this.get(uid)
    return this.#verifyPassword(password, account, account?.email ?? uid)
  }

  /** Counts each attempt before checking the password. Otherwise many parallel ones would all pass the limit. */
  async #verifyPassword(password: string, account: Account | undefined, email: string): Promise<boolean> {
    if (!this.#wrongPasswords.consume(email)) throw tooManyAttemptsError()
    const isCorrect = await verifyPassword(password, account?.password)
    // During the check, the password may have been changed or the account deleted.
    if (!isCorrect || !account || this.get(account.uid)?.password !== account.password) return false
    this.#wrongPasswords.reset(email)
    return true
  }

  update(uid: string, changes: AccountChanges): void {
    this.#records.commit([this.buildUpdateWrite(uid, changes)])
  }

  buildUpdateWrite(uid: string, changes: AccountChanges): Write {
    return mergeRecord(pathOf(uid), changes)
  }

  /** Also ends all sessions. If `buildOtherWrites` throws, nothing is stored. */
  async setPassword(
    uid: string,
    password: string,
    buildOtherWrites: () => Write[] = () => [],
  ): Promise<void> {
    const hashed = await hashPassword(requireLongPassword(password))
    const account = this.get(uid)
    if (!account) throw new StatusError('INVALID_ARGUMENT', 'USER_NOT_FOUND')
    this.#records.commit([
      ...buildOtherWrites(),
      mergeRecord(pathOf(uid), { password: hashed }),
      ...this.#buildSessionEndWrites(uid),
    ])
    this.#wrongPasswords.reset(account.email)
  }

  /**
   * Google has verified the address. If it was unconfirmed until now, a stranger may have signed up with it, so the old
   * password is removed and all sessions end.
   */
  linkGoogle({ uid, emailVerified }: Account, googleId: string): void {
    const dropPassword = patchRecord(pathOf(uid), [{ path: ['password'], value: undefined }])
    this.#records.commit([
      this.buildUpdateWrite(uid, { googleId, emailVerified: true }),
      ...(emailVerified ? [] : [dropPassword, ...this.#buildSessionEndWrites(uid)]),
    ])
  }

  remove(uid: string): void {
    this.#records.commit(this.buildDeletionWrites(uid))
  }

  buildDeletionWrites(uid: string): Write[] {
    return [...this.#buildSessionDeletions(uid), { path: pathOf(uid), delete: true }]
  }

  /** `signedInAt` is the time of the last sign-in. Omit it if the person has just signed in. */
  openSession(uid: string, signedInAt?: Date): Session {
    const refreshToken = createSecret()
    const session = { uid, signedInAt: signedInAt ?? new Date(this.#clock.now()) }
    this.#records.commit([
      ...(signedInAt ? [] : [this.buildUpdateWrite(uid, { lastLoginAt: session.signedInAt })]),
      setRecord(`${SESSIONS}/${hashText(refreshToken)}`, session),
    ])
    return this.#buildSession(session, refreshToken)
  }

  refreshSession(refreshToken: string): Session & { uid: string } {
    const session = this.#records.get<StoredSession>(`${SESSIONS}/${hashText(refreshToken)}`)
    if (!session) throw new StatusError('INVALID_ARGUMENT', 'TOKEN_EXPIRED')
    return { ...this.#buildSession(session, refreshToken), uid: session.uid }
  }

  lastSignInOf(idToken: string): Date {
    return new Date(Number(this.#signer.verify(idToken)?.auth_time ?? 0) * 1000)
  }

  /** Firebase's storage library sends `Firebase …` in place of `Bearer …`. */
  callerOf(authorization: string | undefined): Caller | undefined {
    const token = authorization?.match(/^(?:Bearer|Firebase) (\S+)$/)?.[1]
    return token ? this.callerOfToken(token, TOKEN_GRACE_MS) : undefined
  }

  /** `graceMs` is how long a token stays valid after all sessions of its account have ended. */
  callerOfToken(idToken: string, graceMs = 0): Caller | undefined {
    const payload = this.#signer.verify(idToken)
    const account = payload && this.get(payload.sub as string)
    if (!account) return undefined
    const endedAt = sessionsEndedAtOf(account)
    const isCurrent = (payload.sessions_ended_at ?? 0) === endedAt
    if (!isCurrent && this.#clock.now() >= endedAt + graceMs) return undefined
    return {
      uid: payload.sub as string,
      email: payload.email as string,
      emailVerified: payload.email_verified === true,
    }
  }

  requireRecentSignIn(idToken: string): void {
    if (this.#clock.now() - this.lastSignInOf(idToken).getTime() <= RECENT_SIGN_IN_MS) return
    throw new StatusError('INVALID_ARGUMENT', 'CREDENTIAL_TOO_OLD_LOGIN_AGAIN')
  }

  #buildSession({ uid, signedInAt }: StoredSession, refreshToken: string): Session {
    const account = this.get(uid)
    if (!account) throw new StatusError('INVALID_ARGUMENT', 'USER_NOT_FOUND')
    const provider = account.password ? 'password' : 'google.com'
    const idToken = this.#signer.sign({
      iss: 'brindlemark-local',
      aud: 'brindlemark-local',
      // Tells `callerOfToken` whether all sessions have ended since this token was issued. `iat` can't tell, because it
      // has only whole seconds: a new session may begin in the same second in which the old ones end.
      sessions_ended_at: sessionsEndedAtOf(account),
      auth_time: Math.floor(signedInAt.getTime() / 1000),
      sub: uid,
      user_id: uid,
      name: account.displayName,
      email: account.email,
      email_verified: account.emailVerified,
      firebase: { identities: { email: [account.email] }, sign_in_provider: provider },
    })
    return { idToken, refreshToken, expiresIn: String(TOKEN_LIFETIME_SECONDS) }
  }

  #buildSessionEndWrites(uid: string): Write[] {
    const sessionsEndedAt = new Date(this.#clock.now())
    return [mergeRecord(pathOf(uid), { sessionsEndedAt }), ...this.#buildSessionDeletions(uid)]
  }

  #buildSessionDeletions(uid: string): Write[] {
    return this.#records
      .find(SESSIONS, byUid, uid)
      .map(({ id }) => ({ path: `${SESSIONS}/${id}`, delete: true }))
  }

  #requireNewEmail(typedEmail: string): string {
    const email = normalizeEmail(typedEmail)
    if (!email) throw new StatusError('INVALID_ARGUMENT', 'INVALID_EMAIL')
    if (this.findByEmail(typedEmail)) throw new StatusError('INVALID_ARGUMENT', 'EMAIL_EXISTS')
    return email
  }
}

const sessionsEndedAtOf = ({ sessionsEndedAt }: Account): number => sessionsEndedAt?.getTime() ?? 0

function requireLongPassword(password: string): string {
  if (password.length >= MIN_PASSWORD_LENGTH) return password
  throw new StatusError('INVALID_ARGUMENT', 'WEAK_PASSWORD : Password should be at least 6 characters')
}
