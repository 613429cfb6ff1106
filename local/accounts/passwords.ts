import { randomBytes, randomInt, scrypt, timingSafeEqual } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { promisify } from 'node:util'
import { StatusError } from '../status.ts'

const HASH_BYTES = 32

/** Reading files and packing answers go through the same few threads. */
const AT_ONCE = 2

/** A few seconds' work. Whoever comes after that would wait for nothing. */
const MOST_WAITING = 100

const derive = promisify<string, string, number, Buffer>(scrypt)

type Lane = (() => void)[]

/** New passwords and those of accounts take turns, so that a crowd at one door does not block the other. */
const newOnes: Lane = []
const tried: Lane = []
let running = 0
let next = newOnes

/** How long the latest hashes took. */
const KEPT_TIMES = 20
const times: number[] = []

/** `salt:hash` */
export const hashPassword = (password: string): Promise<string> =>
  hashed(password, randomBytes(16).toString('hex'), newOnes)

async function hashed(password: string, salt: string, lane: Lane): Promise<string> {
  checkRoom(lane)
  // Whoever is done hands their turn on.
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

/** Whether a password can be tried now, or too many are waiting. */
export const checkTurn = () => checkRoom(tried)

function checkRoom(lane: Lane): void {
  if (lane.length >= MOST_WAITING) throw tooManyTries()
}

/** How many hashes end before one more password could be tried. */
function waitingAhead(): number {
  if (running < AT_ONCE) return 0
  return 1 + tried.length + Math.min(newOnes.length, tried.length + 1)
}

/**
 * Takes its time for an account without a password too, so that nobody learns which addresses have one. That time is
 * only waited, or whoever tries made-up addresses would keep others from signing in.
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

/** As the sign-in service says it. */
export const tooManyTries = () =>
  new StatusError('INVALID_ARGUMENT', 'TOO_MANY_ATTEMPTS_TRY_LATER : Too many tries. Try again later.', {
    reason: 'too_many_tries',
  })
