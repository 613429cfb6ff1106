/*
 * Hashes passwords with scrypt into `salt:hash` text and checks a password by hashing it again
 * with the salt taken from the stored text.
 */
import { randomBytes, scrypt } from 'node:crypto'
import { promisify } from 'node:util'
import { StatusError } from '../status.ts'

const HASH_BYTES = 32

const derive = promisify<string, string, number, Buffer>(scrypt)

export async function hashPassword(
  password: string,
  salt = randomBytes(16).toString('hex'),
): Promise<string> {
  // The salt goes into scrypt as hex text, not as its 16 bytes, so the stored text can be reused
  // unchanged.
  return `${salt}:${(await derive(password, salt, HASH_BYTES)).toString('hex')}`
}

export const verifyPassword = async (password: string, stored: string | undefined): Promise<boolean> =>
  stored !== undefined && (await hashPassword(password, stored.split(':')[0])) === stored

export const tooManyAttemptsError = () =>
  new StatusError('INVALID_ARGUMENT', 'TOO_MANY_ATTEMPTS_TRY_LATER : Too many tries. Try again later.', {
    reason: 'too_many_tries',
  })
