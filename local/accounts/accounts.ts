import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'
import type { Caller } from '../caller.ts'
import type { Clock } from '../clock.ts'
import { newId, patchRecord, type Records } from '../documents/records.ts'
import { StatusError } from '../status.ts'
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
}

export interface Session {
  idToken: string
  refreshToken: string
  expiresIn: string
}

const MIN_PASSWORD_LENGTH = 6
const ACCOUNTS = 'localAccounts'
const SESSIONS = 'localSessions'

function hashPassword(password: string, salt = randomBytes(16).toString('hex')): string {
  return `${salt}:${scryptSync(password, salt, 32).toString('hex')}`
}

function passwordFits(password: string, stored: string | undefined): boolean {
  const [salt = ''] = stored?.split(':') ?? []
  return (
    stored !== undefined && timingSafeEqual(Buffer.from(hashPassword(password, salt)), Buffer.from(stored))
  )
}

/** Everybody who has signed up, and their sessions. Errors carry the sign-in service's own codes. */
export class Accounts {
  readonly #records: Records
  readonly #clock: Clock
  readonly #signer: TokenSigner

  constructor(records: Records, clock: Clock) {
    this.#records = records
    this.#clock = clock
    this.#signer = new TokenSigner(records, clock)
  }

  get(uid: string): Account | undefined {
    const data = this.#records.get<Omit<Account, 'uid'>>(`${ACCOUNTS}/${uid}`)
    return data && { ...data, uid }
  }

  list(): Account[] {
    const stored = this.#records.list<Omit<Account, 'uid'>>(ACCOUNTS)
    // What the platforms keep of their accounts lies there too.
    return stored.filter(({ email }) => email).map(({ id, ...data }) => ({ ...data, uid: id }))
  }

  findByEmail(email: string): Account | undefined {
    const wanted = email.trim().toLowerCase()
    return this.list().find((account) => account.email === wanted)
  }

  create(details: Partial<Account> & { email: string }, password?: string): Account {
    const email = details.email.trim().toLowerCase()
    if (!/^[^\s@]+@[^\s@]+$/.test(email)) throw new StatusError('INVALID_ARGUMENT', 'INVALID_EMAIL')
    if (this.findByEmail(email)) throw new StatusError('INVALID_ARGUMENT', 'EMAIL_EXISTS')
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
      ...(password !== undefined && { password: hashPassword(checkedPassword(password)) }),
    }
    this.#records.set(`${ACCOUNTS}/${uid}`, account)
    return { ...account, uid }
  }

  /** The account of this address, if the password is its own. Both failures look the same from outside. */
  authenticate(email: string, password: string): Account {
    const account = this.findByEmail(email)
    if (!account || !passwordFits(password, account.password)) {
      throw new StatusError('INVALID_ARGUMENT', 'INVALID_LOGIN_CREDENTIALS')
    }
    return account
  }

  hasPassword(uid: string, password: string): boolean {
    return passwordFits(password, this.get(uid)?.password)
  }

  update(uid: string, changes: Partial<Omit<Account, 'uid' | 'password'>>): void {
    this.#records.merge(`${ACCOUNTS}/${uid}`, changes)
  }

  /** Whoever was signed in with the old password has to sign in again. */
  setPassword(uid: string, password: string): void {
    this.#records.merge(`${ACCOUNTS}/${uid}`, { password: hashPassword(checkedPassword(password)) })
    this.#endSessions(uid)
  }

  /** Google vouches for the address. Whoever signed up with it and never confirmed it was somebody else. */
  linkGoogle({ uid, emailVerified }: Account, googleId: string): void {
    this.update(uid, { googleId, emailVerified: true })
    if (emailVerified) return
    this.#records.commit([patchRecord(`${ACCOUNTS}/${uid}`, [{ path: ['password'], value: undefined }])])
    this.#endSessions(uid)
  }

  remove(uid: string): void {
    this.#endSessions(uid)
    this.#records.remove(`${ACCOUNTS}/${uid}`)
  }

  openSession(uid: string): Session {
    this.update(uid, { lastLoginAt: new Date(this.#clock.now()) })
    const refreshToken = newSecret()
    this.#records.set(`${SESSIONS}/${hashOf(refreshToken)}`, { uid })
    return this.#sessionOf(uid, refreshToken)
  }

  refreshSession(refreshToken: string): Session & { uid: string } {
    const session = this.#records.get<{ uid: string }>(`${SESSIONS}/${hashOf(refreshToken)}`)
    if (!session) throw new StatusError('INVALID_ARGUMENT', 'TOKEN_EXPIRED')
    return { ...this.#sessionOf(session.uid, refreshToken), uid: session.uid }
  }

  /** Reads `Bearer …` of the database and operations and `Firebase …` of the file storage. */
  callerOf(authorization: string | undefined): Caller | undefined {
    const token = authorization?.match(/^(?:Bearer|Firebase) (\S+)$/)?.[1]
    return token ? this.callerOfToken(token) : undefined
  }

  callerOfToken(idToken: string): Caller | undefined {
    const payload = this.#signer.verify(idToken)
    if (!payload || !this.get(payload.sub as string)) return undefined
    return {
      uid: payload.sub as string,
      email: payload.email as string,
      emailVerified: payload.email_verified === true,
    }
  }

  #sessionOf(uid: string, refreshToken: string): Session {
    const account = this.get(uid)
    if (!account) throw new StatusError('INVALID_ARGUMENT', 'USER_NOT_FOUND')
    const provider = account.password ? 'password' : 'google.com'
    const idToken = this.#signer.sign({
      iss: 'brindlemark-local',
      aud: 'brindlemark-local',
      auth_time: Math.floor(account.lastLoginAt.getTime() / 1000),
      sub: uid,
      user_id: uid,
      name: account.displayName,
      email: account.email,
      email_verified: account.emailVerified,
      firebase: { identities: { email: [account.email] }, sign_in_provider: provider },
    })
    return { idToken, refreshToken, expiresIn: String(TOKEN_SECONDS) }
  }

  #endSessions(uid: string): void {
    for (const session of this.#records.list<{ uid: string }>(SESSIONS)) {
      if (session.uid === uid) this.#records.remove(`${SESSIONS}/${session.id}`)
    }
  }
}

function checkedPassword(password: string): string {
  if (password.length >= MIN_PASSWORD_LENGTH) return password
  throw new StatusError('INVALID_ARGUMENT', 'WEAK_PASSWORD : Password should be at least 6 characters')
}
