import { useState } from 'react'
import { errorText, type Failure, isLostConnection, mayHaveSucceeded } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { type Notice, notify } from '../../services/notices.ts'
import { useReconnectCount } from '../../services/reachability.ts'
import { runUninterrupted } from '../../services/runningWork.ts'
import { isQueued } from '../../services/waitForDelivery.ts'
import { useIsMounted } from './useIsMounted.ts'

export type Attempts = ReturnType<typeof useAttempt>

interface ShownError {
  text: string
  failure: Failure
  /** The reconnect count when the server could not be reached. A higher count means that it is back. */
  lostAt?: number
}

const NOTHING: ShownError = { text: '', failure: {} }

/** `screen` is for the notice that shows an error after the component was unmounted. */
export function useAttempt(describe?: (error: unknown) => string, screen?: Pick<Notice, 'path' | 'name'>) {
  const { t } = useT()
  const [shown, setShown] = useState<ShownError>(NOTHING)
  const reconnectCount = useReconnectCount()
  const isBackOnline = shown.lostAt !== undefined && shown.lostAt !== reconnectCount
  const [{ path, name }] = useState(() => screen ?? { path: window.location.pathname })
  const isMounted = useIsMounted()

  /** An empty `failure` clears the message. `solutionPath` is the screen where the problem can be solved. */
  function fail(failure: unknown, solutionPath = path) {
    const text = failure && describe ? describe(failure) : errorText(t, failure)
    const { landed } = (failure ?? {}) as { landed?: Promise<unknown> }
    // `landed` resolves if the write has reached the server after all.
    const arrival = landed?.catch((refusal) => {
      if (isQueued(failure)) fail(refusal, solutionPath)
      return new Promise(() => {})
    })
    arrival?.then(() => setShown((now) => (now.text === text ? NOTHING : now)))
    const problem = (failure ?? {}) as Failure
    const isUnsure = mayHaveSucceeded(problem)
    const lostAt = isLostConnection(problem) && !isUnsure ? reconnectCount : undefined
    if (isMounted()) setShown({ text, failure: problem, lostAt })
    else if (text && !isQueued(failure)) notify({ text, path: solutionPath, name, isUnsure, until: arrival })
  }

  async function attempt(action: () => unknown) {
    fail('')
    try {
      await runUninterrupted(action)
    } catch (failure) {
      fail(failure)
    }
  }

  return { error: isBackOnline ? t('error.back') : shown.text, failure: shown.failure, fail, attempt }
}
