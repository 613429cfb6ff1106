import { i18nError } from '../i18n/errorText.ts'
import { isOffline } from '../utils/isOffline.ts'

const PATIENCE_MS = 5000
const OFFLINE_PATIENCE_MS = 600
/** A slow line may take it for what can't go on without the server. */
const SERVER_PATIENCE_MS = 30_000

/**
 * A timeout for writes of the database, which settle only when the server has them. When that takes long the person is
 * told: the write lies on their device, and goes out by itself.
 */
export const delivered = <Answer>(write: Promise<Answer>): Promise<Answer> =>
  orFail(write, PATIENCE_MS, () => queuedWrite(write))

/** Waits for a write that the server must have before anything else can be done, and fails without a connection. */
export const reached = <Answer>(write: Promise<Answer>): Promise<Answer> =>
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

/** Tells a person that what they saved lies on their device. It is no failure, and over once the write has landed. */
export const queuedWrite = (landed?: Promise<unknown>): Error =>
  Object.assign(i18nError('error.queued', 'The write waits for a connection.'), { landed })

/** Whether a failure only means that the write is still on its way. */
export const isQueued = (error: unknown): error is { landed?: Promise<unknown> } =>
  (error as { i18n?: string } | null)?.i18n === 'error.queued'

/** Goes on as soon as a write is safe: with the server, or on the device until there is a connection. */
export async function onceKept<Answer>(write: Promise<Answer>, goOn: () => void): Promise<Answer> {
  try {
    const answer = await write
    goOn()
    return answer
  } catch (failure) {
    if (isQueued(failure)) goOn()
    throw failure
  }
}
