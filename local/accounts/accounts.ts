import { DAY_MS } from '../../shared/durations.ts'
import { normalizeEmail } from '../../shared/inbox/emailAddress.ts'
import type { Caller } from '../caller.ts'
import type { Clock } from '../clock.ts'
import type { KeyOf } from '../documents/fieldIndex.ts'
import { mergeRecord, newId, patchRecord, type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import { RateLimit } from '../rateLimit.ts'
import { StatusError } from '../status.ts'
import { checkTurn, hashPassword, passwordFits, tooManyTries } from './passwords.ts'
import { hashOf, newSecret, TOKEN_SECONDS, TokenSigner } from './tokens.ts'

export interface Account {
  uid: string
  email: string
  emailVerified: boolean
  displayName: string
  photoUrl: string
  /** `salt:hash`; absent for somebody who only signs in with Google. */
  password?: string
  googleId?: string
  createdAt: Date
  lastLoginAt: Date
  /** When all sessions ended. Identity tokens from before are no longer good. */
  sessionsEndedAt?: Date
}

type AccountChanges = Partial<Omit<Account, 'uid' | 'password' | 'sessionsEndedAt'>>

export interface Session {
  idToken: string
  refreshToken: string
  expiresIn: string
}

interface StoredSession {
  uid: string
  /** Sessions from before it was kept have none. */
  signedInAt?: Date
}

const MIN_PASSWORD_LENGTH = 6
const ACCOUNTS = 'localAccounts'
const SESSIONS = 'localSessions'

/** Somebody who tries all passwords that they ever had is still let in. */
const MOST_WRONG_PASSWORDS = 10
const COUNTED_FOR_MS = 15 * 60_000

/** So long after signing in somebody may still choose a new password, or delete the account. */
const RECENT_MS = 5 * 60_000

/** Each brings a mail to whatever address was typed. Whole offices and towns share a network. */
const MOST_FROM_NETWORK = 200

/**
 * How long the database and the backend still take a token of an ended session. Whoever chooses a new password may have
 * other tabs open, which find the new session on the device; one that was refused before would sign all of them out.
 */
const HAND_OVER_MS = 2 * 60_000

const byEmail: KeyOf = ({ email }) => email?.stringValue
const byPerson: KeyOf = ({ uid }) => uid?.stringValue

const pathOf = (uid: string) => `${ACCOUNTS}/${uid}`

/** Everybody who has signed up, and their sessions. Errors carry the sign-in service's own codes. */
export class Accounts {
  readonly #records: Records
  readonly #clock: Clock
  readonly #signer: TokenSigner
  readonly #wrongPasswords: RateLimit
  /** Made-up addresses can't push out the counts of people's own. */
  readonly #triesOfNobody: RateLimit
  readonly #signUps: RateLimit

  constructor(records: Records, clock: Clock) {
    this.#records = records
    this.#clock = clock
    this.#signer = new TokenSigner(records, clock)
    this.#wrongPasswords = new RateLimit(clock, COUNTED_FOR_MS)
    this.#triesOfNobody = new RateLimit(clock, COUNTED_FOR_MS)
    this.#signUps = new RateLimit(clock, DAY_MS)
  }

  get(uid: string): Account | undefined {
    const data = this.#records.get<Omit<Account, 'uid'>>(pathOf(uid))
    return data && { ...data, uid }
  }

  list(): Account[] {
    const stored = this.#records.list<Omit<Account, 'uid'>>(ACCOUNTS)
    // What the platforms keep of their accounts lies there too.
    return stored.filter(({ email }) => email).map(({ id, ...data }) => ({ ...data, uid: id }))
  }

  findByEmail(email: string): Account | undefined {
    const typed = email.trim().toLowerCase()
    // Accounts from before there was a rule for addresses keep theirs.
    const [found] = [typed, normalizeEmail(typed)].flatMap((wanted) =>
      wanted ? this.#records.find<Omit<Account, 'uid'>>(ACCOUNTS, byEmail, wanted) : [],
    )
    if (!found) return undefined
    const { id, ...data } = found
    return { ...data, uid: id }
  }

  /** `network` is where somebody signs up from. */
  async create(
    details: Partial<Account> & { email: string },
    password: string,
    network?: string,
  ): Promise<Account> {
    this.#newAddress(details.email)
    const checked = checkedPassword(password)
    if (network !== undefined && !this.#signUps.take(network, MOST_FROM_NETWORK)) throw tooManyTries()
    return this.add({ ...details, password: await hashPassword(checked) })
  }

  /** The account as it is given. Whoever has no password signs in with Google. */
  add(details: Partial<Account> & { email: string }): Account {
    const email = this.#newAddress(details.email)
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

  /** The account of this address, if the password is its own. Both failures look the same from outside. */
  async authenticate(email: string, password: string): Promise<Account> {
    const account = this.findByEmail(email)
    if (!(await this.#fits(password, account, account?.email ?? email))) {
      throw new StatusError('INVALID_ARGUMENT', 'INVALID_LOGIN_CREDENTIALS')
    }
    return account as Account
  }

  async hasPassword(uid: string, password: string): Promise<boolean> {
    const account = this.get(uid)
    return this.#fits(password, account, account?.email ?? uid)
  }

  /** Each try counts before it is looked at, or many at once would all be. */
  async #fits(password: string, account: Account | undefined, email: string): Promise<boolean> {
    checkTurn()
    const limit = account ? this.#wrongPasswords : this.#triesOfNobody
    if (!limit.take(email, MOST_WRONG_PASSWORDS)) throw tooManyTries()
    const fits = await passwordFits(password, account?.password)
    // Meanwhile the account may have got another, or be gone.
    if (!fits || !account || this.get(account.uid)?.password !== account.password) return false
    this.#wrongPasswords.forget(email)
    return true
  }

  update(uid: string, changes: AccountChanges): void {
    this.#records.commit([this.changeWrite(uid, changes)])
  }

  /** To commit with whatever else changes. */
  changeWrite(uid: string, changes: AccountChanges): Write {
    return mergeRecord(pathOf(uid), changes)
  }

  /**
   * Whoever was signed in with the old password has to sign in again. `alsoWrite` says what belongs into the same
   * commit. It has the last word, in the moment in which the new password begins to count.
   */
  async setPassword(uid: string, password: string, alsoWrite: () => Write[] = () => []): Promise<void> {
    const hashed = await hashPassword(checkedPassword(password))
    const account = this.get(uid)
    if (!account) throw new StatusError('INVALID_ARGUMENT', 'USER_NOT_FOUND')
    this.#records.commit([
      ...alsoWrite(),
      mergeRecord(pathOf(uid), { password: hashed }),
      ...this.#endSessions(uid),
    ])
    this.#wrongPasswords.forget(account.email)
  }

  /** Google vouches for the address. Whoever signed up with it and never confirmed it was somebody else. */
  linkGoogle({ uid, emailVerified }: Account, googleId: string): void {
    const dropPassword = patchRecord(pathOf(uid), [{ path: ['password'], value: undefined }])
    this.#records.commit([
      this.changeWrite(uid, { googleId, emailVerified: true }),
      ...(emailVerified ? [] : [dropPassword, ...this.#endSessions(uid)]),
    ])
  }

  remove(uid: string): void {
    this.#records.commit(this.removal(uid))
  }

  /** To commit with whatever else goes with somebody. */
  removal(uid: string): Write[] {
    return [...this.#dropSessions(uid), { path: pathOf(uid), delete: true }]
  }

  /** For somebody who signs in now, or goes on as whoever signed in at that time. */
  openSession(uid: string, signedInAt?: Date): Session {
    const refreshToken = newSecret()
    const session = { uid, signedInAt: signedInAt ?? new Date(this.#clock.now()) }
    this.#records.commit([
      ...(signedInAt ? [] : [this.changeWrite(uid, { lastLoginAt: session.signedInAt })]),
      setRecord(`${SESSIONS}/${hashOf(refreshToken)}`, session),
    ])
    return this.#sessionOf(session, refreshToken)
  }

  refreshSession(refreshToken: string): Session & { uid: string } {
    const session = this.#records.get<StoredSession>(`${SESSIONS}/${hashOf(refreshToken)}`)
    if (!session) throw new StatusError('INVALID_ARGUMENT', 'TOKEN_EXPIRED')
    return { ...this.#sessionOf(session, refreshToken), uid: session.uid }
  }

  /** When whoever has this token proved last who they are. */
  signInOf(idToken: string): Date {
    return new Date(Number(this.#signer.verify(idToken)?.auth_time ?? 0) * 1000)
  }

  /** Reads `Bearer …` of the database and operations and `Firebase …` of the file storage. */
  callerOf(authorization: string | undefined): Caller | undefined {
    const token = authorization?.match(/^(?:Bearer|Firebase) (\S+)$/)?.[1]
    return token ? this.callerOfToken(token, HAND_OVER_MS) : undefined
  }

  /** `handOverMs` is how long a token outlives its session, where all of somebody's have ended. */
  callerOfToken(idToken: string, handOverMs = 0): Caller | undefined {
    const payload = this.#signer.verify(idToken)
    const account = payload && this.get(payload.sub as string)
    if (!account) return undefined
    const endedAt = endOfSessions(account)
    const isCurrent = (payload.sessions_ended_at ?? 0) === endedAt
    if (!isCurrent && this.#clock.now() >= endedAt + handOverMs) return undefined
    return {
      uid: payload.sub as string,
      email: payload.email as string,
      emailVerified: payload.email_verified === true,
    }
  }

  /** What would shut the owner out is only for whoever has just proved who they are. */
  checkRecent(idToken: string): void {
    if (this.#clock.now() - this.signInOf(idToken).getTime() <= RECENT_MS) return
    throw new StatusError('INVALID_ARGUMENT', 'CREDENTIAL_TOO_OLD_LOGIN_AGAIN')
  }

  #sessionOf({ uid, signedInAt }: StoredSession, refreshToken: string): Session {
    const account = this.get(uid)
    if (!account) throw new StatusError('INVALID_ARGUMENT', 'USER_NOT_FOUND')
    const provider = account.password ? 'password' : 'google.com'
    const idToken = this.#signer.sign({
      iss: 'brindlemark-local',
      aud: 'brindlemark-local',
      // Not by the time of issue, whose seconds are whole: a new session may begin in the one in which the old ended.
      sessions_ended_at: endOfSessions(account),
      auth_time: Math.floor((signedInAt ?? account.lastLoginAt).getTime() / 1000),
      sub: uid,
      user_id: uid,
      name: account.displayName,
      email: account.email,
      email_verified: account.emailVerified,
      firebase: { identities: { email: [account.email] }, sign_in_provider: provider },
    })
    return { idToken, refreshToken, expiresIn: String(TOKEN_SECONDS) }
  }

  /** Signs out everywhere. */
  #endSessions(uid: string): Write[] {
    const sessionsEndedAt = new Date(this.#clock.now())
    return [mergeRecord(pathOf(uid), { sessionsEndedAt }), ...this.#dropSessions(uid)]
  }

  #dropSessions(uid: string): Write[] {
    return this.#records
      .find(SESSIONS, byPerson, uid)
      .map(({ id }) => ({ path: `${SESSIONS}/${id}`, delete: true }))
  }

  /** As it is kept, if nobody has it yet. */
  #newAddress(given: string): string {
    const email = normalizeEmail(given)
    if (!email) throw new StatusError('INVALID_ARGUMENT', 'INVALID_EMAIL')
    if (this.findByEmail(given)) throw new StatusError('INVALID_ARGUMENT', 'EMAIL_EXISTS')
    return email
  }
}

const endOfSessions = ({ sessionsEndedAt }: Account): number => sessionsEndedAt?.getTime() ?? 0

function checkedPassword(password: string): string {
  if (password.length >= MIN_PASSWORD_LENGTH) return password
  throw new StatusError('INVALID_ARGUMENT', 'WEAK_PASSWORD : Password should be at least 6 characters')
}
