/*
 * Answers the requests that Firebase's sign-in library sends, for accounts kept on this server.
 * `accountsHandler` takes the action from the end of the path, reads the JSON body and sends
 * whatever the action returns; actions refuse a request by throwing a `StatusError`. Lookup,
 * update and deletion first turn the `idToken` into an account through `accountOf`. `tokenHandler`
 * serves the separate path where a refresh token is exchanged for a new identity token.
 */
import { MAX_DISPLAY_NAME_LENGTH } from '../../shared/account/userDoc.ts'
import { cleanMailLine } from '../../shared/mail/document/mailValues.ts'
import { type Handler, readForm, readJson, sendJson } from '../http.ts'
import { StatusError } from '../status.ts'
import type { Account, Accounts } from './accounts.ts'

type Body = Record<string, unknown>
type Action = (accounts: Accounts, body: Body) => unknown

type DeleteAccount = (uid: string) => void

/**
 * Body fields can have any type. Anything but a string becomes empty and is then refused like a
 * missing value: as a password it is too short, and as a token it has no valid signature.
 */
const toText = (value: unknown) => (typeof value === 'string' ? value : '')
const cleanName = (value: unknown) => cleanMailLine(value, MAX_DISPLAY_NAME_LENGTH)

const ACTIONS: Record<string, Action> = {
  async signUp(accounts, { email, password }) {
    const account = await accounts.create({ email: toText(email) }, toText(password))
    return { ...accounts.openSession(account.uid), localId: account.uid, email: account.email }
  },

  async signInWithPassword(accounts, { email, password }) {
    // `account` still contains the password hash, so the answer lists its fields one by one.
    const { uid, ...account } = await accounts.authenticate(toText(email), toText(password))
    const { displayName, email: address } = account
    return { ...accounts.openSession(uid), localId: uid, email: address, displayName, registered: true }
  },

  signInWithIdp,

  lookup(accounts, body) {
    return { users: [buildUserInfo(accountOf(accounts, body))] }
  },

  async update(accounts, body) {
    const { uid } = accountOf(accounts, body)
    const { displayName, photoUrl } = body
    // Fields the request leaves out stay out of the write, so their stored values remain. An empty
    // `photoUrl` is written and clears the field.
    const profile = {
      ...(displayName !== undefined && { displayName: cleanName(displayName) }),
      ...(photoUrl !== undefined && { photoUrl: toText(photoUrl) }),
    }
    if (body.password === undefined) accounts.update(uid, profile)
    else {
      // Refuses before the slow hashing starts. Changes to the profile alone need no recent
      // sign-in.
      accounts.requireRecentSignIn(toText(body.idToken))
      // `setPassword` calls this after hashing the password. The session may have ended meanwhile, so `accountOf`
      // checks it again.
      const buildProfileWrites = () => [accounts.buildUpdateWrite(accountOf(accounts, body).uid, profile)]
      await accounts.setPassword(uid, toText(body.password), buildProfileWrites)
    }
    // A new password counts as a sign-in. After other changes, the new session keeps the time of the last sign-in.
    const signedInAt = body.password === undefined ? accounts.lastSignInOf(toText(body.idToken)) : undefined
    // `setPassword` has deleted the account's stored sessions, so a new one is opened even if the
    // client didn't ask for it.
    const session = body.returnSecureToken || body.password ? accounts.openSession(uid, signedInAt) : {}
    return { ...buildUserInfo(accounts.get(uid) as Account), ...session }
  },
}

/**
 * Passes no grace period, so tokens of ended sessions fail here at once, while `callerOf` would
 * accept them for two more minutes.
 */
function accountOf(accounts: Accounts, { idToken }: Body): Account {
  const caller = accounts.callerOfToken(toText(idToken))
  const account = caller && accounts.get(caller.uid)
  if (!account) throw new StatusError('INVALID_ARGUMENT', 'TOKEN_EXPIRED')
  return account
}

/** In local builds, the client sends JSON, `{sub, email, name}`, in place of Google's identity token. */
function signInWithIdp(accounts: Accounts, { postBody }: Body): unknown {
  const form = new URLSearchParams(toText(postBody))
  const google = parseGoogleIdentity(form.get('id_token'))
  const existingAccount = accounts.findByEmail(google.email)
  const account =
    existingAccount ??
    accounts.add({
      email: google.email,
      displayName: google.name,
      googleId: google.sub,
      emailVerified: true,
    })
  // Has to come before `openSession`: for an unverified address, linking deletes the stored
  // sessions, and a new one would be lost with them.
  if (existingAccount && !existingAccount.googleId) accounts.linkGoogle(existingAccount, google.sub)
  return {
    ...accounts.openSession(account.uid),
    localId: account.uid,
    email: account.email,
    emailVerified: true,
    displayName: account.displayName,
    providerId: 'google.com',
    federatedId: `https://accounts.google.com/${google.sub}`,
    oauthIdToken: form.get('id_token'),
    rawUserInfo: JSON.stringify(google),
    isNewUser: !existingAccount,
  }
}

function parseGoogleIdentity(idToken: string | null): { sub: string; email: string; name: string } {
  try {
    // A missing token becomes empty text, which isn't valid JSON, and the text `null` fails when
    // it is taken apart. Both end in the `catch`.
    const { sub, email, name } = JSON.parse(idToken ?? '') as Body
    if (toText(sub) && toText(email)) return { sub: toText(sub), email: toText(email), name: cleanName(name) }
  } catch {
    // Invalid JSON is refused below.
  }
  throw new StatusError('INVALID_ARGUMENT', 'INVALID_IDP_RESPONSE : No Google account of the local chooser.')
}

function buildUserInfo(account: Account): object {
  const { uid, email, displayName, photoUrl, emailVerified, createdAt, lastLoginAt } = account
  const shared = { email, displayName, photoUrl }
  // The times go out as milliseconds in text form. An account with both a password and a linked
  // Google identity gets two provider entries.
  return {
    localId: uid,
    ...shared,
    emailVerified,
    createdAt: String(createdAt.getTime()),
    lastLoginAt: String(lastLoginAt.getTime()),
    providerUserInfo: [
      ...(account.password ? [{ providerId: 'password', rawId: email, federatedId: email, ...shared }] : []),
      ...(account.googleId ? [{ providerId: 'google.com', rawId: account.googleId, ...shared }] : []),
    ],
  }
}

export const ACCOUNTS_PATH = /^\/identitytoolkit\.googleapis\.com\/v1\/accounts:(\w+)$/
export const TOKEN_PATH = '/securetoken.googleapis.com/v1/token'

/** Handles requests of Firebase's sign-in library. */
export function accountsHandler(accounts: Accounts, deleteAccount: DeleteAccount): Handler {
  const actions: Record<string, Action> = {
    ...ACTIONS,
    delete(_, body) {
      const { uid } = accountOf(accounts, body)
      accounts.requireRecentSignIn(toText(body.idToken))
      try {
        deleteAccount(uid)
      } catch (error) {
        if (!(error instanceof StatusError)) throw error
        // The client library takes the text after the colon as the message of its error.
        throw new StatusError(error.status, `OPERATION_NOT_ALLOWED : ${error.message}`)
      }
      return {}
    },
  }
  return async (request, response, url) => {
    const name = ACCOUNTS_PATH.exec(url.pathname)?.[1] ?? ''
    // Without `hasOwn`, a name such as `constructor` would find a function that plain objects
    // inherit.
    const action = Object.hasOwn(actions, name) ? actions[name] : undefined
    if (!action)
      throw new StatusError('UNIMPLEMENTED', `OPERATION_NOT_ALLOWED : The local sign-in has no ${name}.`)
    sendJson(response, await action(accounts, await readJson(request)))
  }
}

export function tokenHandler(accounts: Accounts): Handler {
  return async (request, response) => {
    const body = await readForm(request)
    // The refresh token stays the same and can be used again. The new identity token keeps the
    // time of the original sign-in, so refreshing doesn't make a sign-in recent.
    const { uid, idToken, refreshToken, expiresIn } = accounts.refreshSession(body.get('refresh_token') ?? '')
    sendJson(response, {
      access_token: idToken,
      id_token: idToken,
      refresh_token: refreshToken,
      expires_in: expiresIn,
      token_type: 'Bearer',
      user_id: uid,
      project_id: 'brindlemark-local',
    })
  }
}
