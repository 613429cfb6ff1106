import { mayBeDone } from '../i18n/errorText.ts'

const TOOK_TOO_LONG = 'functions/deadline-exceeded'

/**
 * Retries an idempotent operation, which has the same effect however often it is asked for: once more, where the server
 * has ended it. Whoever is refused then may have been heard the first time.
 */
export const withRetry =
  <Argument extends unknown[], Answer>(operation: (...argument: Argument) => Promise<Answer>) =>
  async (...argument: Argument): Promise<Answer> => {
    try {
      return await operation(...argument)
    } catch (failure) {
      const isEnded = mayBeDone(failure as Error) && (failure as { code?: string }).code !== TOOK_TOO_LONG
      if (!isEnded) throw failure
      return await operation(...argument).catch(() => {
        throw failure
      })
    }
  }
