import { i18nError } from '../i18n/errorText.ts'
import { isOffline } from '../utils/isOffline.ts'

const TIMEOUT_MS = 5000
const OFFLINE_TIMEOUT_MS = 600
const REQUIRED_TIMEOUT_MS = 30_000

/**
 * Waits for a database write, whose promise settles only when the server has answered. After a timeout, rejects with an
 * error which tells the person that the write is stored locally and will be sent later.
 */
export const waitForDelivery = <Answer>(write: Promise<Answer>, timeoutMs = TIMEOUT_MS): Promise<Answer> =>
  withTimeout(write, timeoutMs, () => createQueuedError(write))

/** For a caller that can't go on without the server's answer. The write may still succeed after the timeout. */
export const requireDelivery = <Answer>(write: Promise<Answer>): Promise<Answer> =>
  withTimeout(write, REQUIRED_TIMEOUT_MS, () =>
    Object.assign(i18nError('error.unreachable', 'The server has not got the write.'), {
      code: 'unavailable',
    }),
  )

async function withTimeout<Answer>(
  write: Promise<Answer>,
  timeoutMs: number,
  createError: () => Error,
): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const tooLong = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(createError()), isOffline() ? OFFLINE_TIMEOUT_MS : timeoutMs)
  })
  try {
    return await Promise.race([write, tooLong])
  } finally {
    clearTimeout(timer)
  }
}

/** The error tells the person that their change is stored locally. `landed` resolves when the server has the change. */
const createQueuedError = (landed: Promise<unknown>): Error =>
  Object.assign(i18nError('error.queued', 'The write waits for a connection.'), { landed })

export const isQueued = (error: unknown): error is { landed: Promise<unknown> } =>
  (error as { i18n?: string } | null)?.i18n === 'error.queued'

/** Calls `onSafe` if the write has succeeded or is queued locally. */
export async function afterSaving<Answer>(write: Promise<Answer>, onSafe: () => void): Promise<Answer> {
  try {
    const answer = await write
    onSafe()
    return answer
  } catch (failure) {
    if (isQueued(failure)) onSafe()
    throw failure
  }
}
