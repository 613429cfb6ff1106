import { randomBytes, randomInt, scrypt, timingSafeEqual } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { promisify } from 'node:util'
import { StatusError } from '../status.ts'

const HASH_BYTES = 32

/**
 * Only a few passwords are hashed at once, because Node's small thread pool also reads files and compresses responses.
 */
const MAX_PARALLEL = 2

const MAX_WAITING = 100

const derive = promisify<string, string, number, Buffer>(scrypt)

type Queue = (() => void)[]

/** New passwords and sign-ins have a queue each and take turns, so that a rush of one doesn't block the other. */
const newPasswords: Queue = []
const signIns: Queue = []
let running = 0
let nextQueue = newPasswords

const MAX_HASH_DURATIONS = 20
const hashDurations: number[] = []

export const hashPassword = (password: string): Promise<string> =>
  hashWithSalt(password, randomBytes(16).toString('hex'), newPasswords)

async function hashWithSalt(password: string, salt: string, queue: Queue): Promise<string> {
  requireRoomIn(queue)
  // `startNext` resolves this when a running hash is done.
  if (running >= MAX_PARALLEL) await new Promise<void>((resolve) => queue.push(resolve))
  else running++
  const begunAt = performance.now()
  try {
    return `${salt}:${(await derive(password, salt, HASH_BYTES)).toString('hex')}`
  } finally {
    hashDurations.push(performance.now() - begunAt)
    if (hashDurations.length > MAX_HASH_DURATIONS) hashDurations.shift()
    startNext()
  }
}

function startNext(): void {
  const otherQueue = nextQueue === signIns ? newPasswords : signIns
  const startHash = nextQueue.shift() ?? otherQueue.shift()
  nextQueue = otherQueue
  // A waiting hash takes the place of the finished one, so `running` stays the same.
  if (startHash) startHash()
  else running--
}

export const requireHashCapacity = () => requireRoomIn(signIns)

function requireRoomIn(queue: Queue): void {
  if (queue.length >= MAX_WAITING) throw tooManyAttemptsError()
}

/**
 * Counts the hashes that must end before a new sign-in can start its own. Since the queues take turns, at most one new
 * password goes before each sign-in.
 */
function countHashesAhead(): number {
  if (running < MAX_PARALLEL) return 0
  return 1 + signIns.length + Math.min(newPasswords.length, signIns.length + 1)
}

/**
 * Takes about as long if no password is stored, so that the response time doesn't reveal which addresses have an
 * account.
 */
export async function verifyPassword(password: string, stored: string | undefined): Promise<boolean> {
  if (stored === undefined && hashDurations.length > 0) {
    requireHashCapacity()
    // Waits instead of hashing, so that attempts with made-up addresses don't fill the queue of sign-ins.
    await wait(
      (1 + countHashesAhead() / MAX_PARALLEL) * (hashDurations[randomInt(hashDurations.length)] as number),
    )
    return false
  }
  const [salt = ''] = stored?.split(':') ?? []
  const given = Buffer.from(await hashWithSalt(password, salt, signIns))
  return stored !== undefined && timingSafeEqual(given, Buffer.from(stored))
}

export const tooManyAttemptsError = () =>
  new StatusError('INVALID_ARGUMENT', 'TOO_MANY_ATTEMPTS_TRY_LATER : Too many tries. Try again later.', {
    reason: 'too_many_tries',
  })
