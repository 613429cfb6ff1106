import { i18nError } from '../i18n/errorText.ts'
import { isOffline } from '../utils/isOffline.ts'

const PATIENCE_MS = 5000
const OFFLINE_PATIENCE_MS = 600
/** For writes that the next step depends on. A slow connection may need this long. */
const SERVER_PATIENCE_MS = 30_000

/**
 * Waits for a database write, whose promise settles only when the server has it. After a timeout, rejects with an error
 * which tells the person that the write is stored locally and will be sent later.
 */
export const delivered = <Answer>(write: Promise<Answer>): Promise<Answer> =>
  orFail(write, PATIENCE_MS, () => queuedWrite(write))

/** Waits for a write that the server must have before the next step. Fails without a connection. */
export const requireDelivery = <Answer>(write: Promise<Answer>): Promise<Answer> =>
  orFail(write, SERVER_PATIENCE_MS, () =>
    Object.assign(i18nError('error.unreachable', 'The server has not got the write.'), {
      code: 'unavailable',
    }),
  )

async function orFail<Answer>(
  write: Promise<Answer>,
  patience: number,
  failure: () => Error,
): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const tooLong = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(failure()), isOffline() ? OFFLINE_PATIENCE_MS : patience)
  })
  try {
    return await Promise.race([write, tooLong])
  } finally {
    clearTimeout(timer)
  }
}

/**
 * The error that tells the person that their change is stored locally. Not a failure: the message can be removed once
 * `landed` resolves, when the server has the change.
 */
export const queuedWrite = (landed?: Promise<unknown>): Error =>
  Object.assign(i18nError('error.queued', 'The write waits for a connection.'), { landed })

/** Whether the error only means that the write has not reached the server yet. */
export const isQueued = (error: unknown): error is { landed?: Promise<unknown> } =>
  (error as { i18n?: string } | null)?.i18n === 'error.queued'

/** Calls `goOn` as soon as a write is safe: on the server, or queued locally. */
export async function afterSaving<Answer>(write: Promise<Answer>, goOn: () => void): Promise<Answer> {
  try {
    const answer = await write
    goOn()
    return answer
  } catch (failure) {
    if (isQueued(failure)) goOn()
    throw failure
  }
}
