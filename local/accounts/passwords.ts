import { randomBytes, randomInt, scrypt, timingSafeEqual } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { promisify } from 'node:util'
import { StatusError } from '../status.ts'

const HASH_BYTES = 32

/** Passwords hashed at once. Node's few worker threads also read files and compress answers. */
const AT_ONCE = 2

/** A few seconds' work. Further requests are refused, since their clients would give up waiting. */
const MOST_WAITING = 100

const derive = promisify<string, string, number, Buffer>(scrypt)

type Lane = (() => void)[]

/** New passwords and sign-ins have a queue each and take turns, so that a rush of one doesn't block the other. */
const newOnes: Lane = []
const tried: Lane = []
let running = 0
let next = newOnes

/** `times` holds how many milliseconds this many latest hashes took. */
const KEPT_TIMES = 20
const times: number[] = []

/** Returns `salt:hash`. */
export const hashPassword = (password: string): Promise<string> =>
  hashed(password, randomBytes(16).toString('hex'), newOnes)

async function hashed(password: string, salt: string, lane: Lane): Promise<string> {
  checkRoom(lane)
  // `handOn` resolves this when a running hash is done.
  if (running >= AT_ONCE) await new Promise<void>((resolve) => lane.push(resolve))
  else running++
  const begunAt = performance.now()
  try {
    return `${salt}:${(await derive(password, salt, HASH_BYTES)).toString('hex')}`
  } finally {
    times.push(performance.now() - begunAt)
    if (times.length > KEPT_TIMES) times.shift()
    handOn()
  }
}

function handOn(): void {
  const other = next === tried ? newOnes : tried
  const begin = next.shift() ?? other.shift()
  next = other
  if (begin) begin()
  else running--
}

/** Throws when too many passwords are waiting to be checked. */
export const checkTurn = () => checkRoom(tried)

function checkRoom(lane: Lane): void {
  if (lane.length >= MOST_WAITING) throw tooManyTries()
}

/** How many hashes must end before the next password could be checked. */
function waitingAhead(): number {
  if (running < AT_ONCE) return 0
  return 1 + tried.length + Math.min(newOnes.length, tried.length + 1)
}

/**
 * For an account without a password this takes as long as a real check, so that nobody learns which addresses have one.
 * It only waits and hashes nothing, so that guesses at made-up addresses don't slow down real sign-ins.
 */
export async function passwordFits(password: string, stored: string | undefined): Promise<boolean> {
  if (stored === undefined && times.length > 0) {
    checkTurn()
    await wait((1 + waitingAhead() / AT_ONCE) * (times[randomInt(times.length)] as number))
    return false
  }
  const [salt = ''] = stored?.split(':') ?? []
  const given = Buffer.from(await hashed(password, salt, tried))
  return stored !== undefined && timingSafeEqual(given, Buffer.from(stored))
}

/** With the error code of the hosted sign-in service. */
export const tooManyTries = () =>
  new StatusError('INVALID_ARGUMENT', 'TOO_MANY_ATTEMPTS_TRY_LATER : Too many tries. Try again later.', {
    reason: 'too_many_tries',
  })
