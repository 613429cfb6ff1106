import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto'
import { promisify } from 'node:util'
import { StatusError } from '../status.ts'

const HASH_BYTES = 32

/** Reading files and packing answers go through the same few threads. */
const AT_ONCE = 2

/** A few seconds' work. Whoever comes after that would wait for nothing. */
const MOST_WAITING = 100

const derive = promisify<string, string, number, Buffer>(scrypt)

const waiting: (() => void)[] = []
let running = 0

/** `salt:hash` */
export async function hashPassword(
  password: string,
  salt = randomBytes(16).toString('hex'),
): Promise<string> {
  await takeTurn()
  try {
    return `${salt}:${(await derive(password, salt, HASH_BYTES)).toString('hex')}`
  } finally {
    const next = waiting.shift()
    if (next) next()
    else running--
  }
}

/** Takes its time for an account without a password too, so that nobody learns which addresses have one. */
export async function passwordFits(password: string, stored: string | undefined): Promise<boolean> {
  const given = Buffer.from(await hashPassword(password, stored?.split(':')[0]))
  return stored !== undefined && timingSafeEqual(given, Buffer.from(stored))
}

async function takeTurn(): Promise<void> {
  if (waiting.length >= MOST_WAITING) throw tooManyTries()
  // Whoever is done hands their turn on.
  if (running >= AT_ONCE) await new Promise<void>((resolve) => waiting.push(resolve))
  else running++
}

/** As the sign-in service says it. */
export const tooManyTries = () =>
  new StatusError('INVALID_ARGUMENT', 'TOO_MANY_ATTEMPTS_TRY_LATER : Too many tries. Try again later.')
