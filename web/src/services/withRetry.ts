import { mayHaveSucceeded } from '../i18n/errorText.ts'

const TIMEOUT = 'functions/deadline-exceeded'

/**
 * Retries an idempotent operation once if its answer may have got lost. Doesn't retry after a timeout, since the first
 * call may still be running. If the retry fails, too, throws the first error.
 */
export const withRetry =
  <Argument extends unknown[], Answer>(operation: (...argument: Argument) => Promise<Answer>) =>
  async (...argument: Argument): Promise<Answer> => {
    try {
      return await operation(...argument)
    } catch (failure) {
      const canRetry = mayHaveSucceeded(failure as Error) && (failure as { code?: string }).code !== TIMEOUT
      if (!canRetry) throw failure
      return await operation(...argument).catch(() => {
        throw failure
      })
    }
  }
