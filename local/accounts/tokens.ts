/*
 * Creates random secrets, hashes them for storage and signs identity tokens as JWTs with
 * HMAC-SHA256. `sign` and `verify` share one key and the server's clock, so a token is accepted if
 * it was signed with that key and hasn't expired.
 */
import { createHmac, hash, randomBytes, timingSafeEqual } from 'node:crypto'
import type { Clock } from '../clock.ts'
import type { Records } from '../documents/records.ts'

export const TOKEN_LIFETIME_SECONDS = 3600

export const hashText = (secret: string) => hash('sha256', secret)
export const createSecret = () => randomBytes(32).toString('hex')

const base64url = (data: unknown) => Buffer.from(JSON.stringify(data)).toString('base64url')

export class TokenSigner {
  readonly #key: string
  readonly #clock: Clock

  constructor(records: Records, clock: Clock) {
    const stored = records.get<{ key: string }>('localKeys/identityTokens')
    // The key is stored on first use. With a new key at each start, tokens issued earlier would
    // fail.
    this.#key = stored?.key ?? createSecret()
    if (!stored) records.set('localKeys/identityTokens', { key: this.#key })
    this.#clock = clock
  }

  sign(payload: Record<string, unknown>): string {
    const issuedAt = Math.floor(this.#clock.now() / 1000)
    // At 10.9 s, `iat` is 10 and `exp` 3610, so the token is refused from second 3610 on.
    const content = { ...payload, iat: issuedAt, exp: issuedAt + TOKEN_LIFETIME_SECONDS }
    const text = `${base64url({ alg: 'HS256', typ: 'JWT' })}.${base64url(content)}`
    return `${text}.${this.#signatureOf(text)}`
  }

  verify(token: string): Record<string, unknown> | undefined {
    const [header = '', content = '', signature = ''] = token.split('.')
    const expected = Buffer.from(this.#signatureOf(`${header}.${content}`))
    const given = Buffer.from(signature)
    // `timingSafeEqual` throws if the lengths differ, so they are compared first.
    if (expected.length !== given.length || !timingSafeEqual(expected, given)) return undefined
    const payload = JSON.parse(Buffer.from(content, 'base64url').toString('utf8')) as Record<string, unknown>
    return Number(payload.exp) * 1000 > this.#clock.now() ? payload : undefined
  }

  #signatureOf(text: string): string {
    return createHmac('sha256', this.#key).update(text).digest('base64url')
  }
}
