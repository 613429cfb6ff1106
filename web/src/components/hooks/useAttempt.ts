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
  /**
   * Set if the server could not be reached: the reconnect count at that time. Once the count has changed, the server is
   * back.
   */
  lostAt?: number
}

const NOTHING: ShownError = { text: '', failure: {} }

/**
 * If an action fails after the component was unmounted, a notice shows the error, with a link to `screen`. A write that
 * only waits for a connection gets no notice.
 */
export function useAttempt(describe?: (error: unknown) => string, screen?: Pick<Notice, 'path' | 'name'>) {
  const { t } = useT()
  const [shown, setShown] = useState<ShownError>(NOTHING)
  const reconnectCount = useReconnectCount()
  const isBackOnline = shown.lostAt !== undefined && shown.lostAt !== reconnectCount
  const [{ path, ...notice }] = useState(() => screen ?? { path: window.location.pathname })
  const isMounted = useIsMounted()

  /**
   * An empty `failure` clears the message. If a notice shows the error, the notice links to `solutionPath`, where the
   * problem can be solved.
   */
  function fail(failure: unknown, solutionPath = path) {
    const text = failure && describe ? describe(failure) : errorText(t, failure)
    const { landed } = (failure ?? {}) as { landed?: Promise<unknown> }
    // Some errors are about a write that may still reach the server. When it does, their promise `landed` resolves, and
    // the error disappears. If the server refuses a queued write, the refusal is shown instead.
    const arrival = landed?.catch((refusal) => {
      if (isQueued(failure)) fail(refusal, solutionPath)
      return new Promise(() => {})
    })
    arrival?.then(() => setShown((now) => (now.text === text ? NOTHING : now)))
    const problem = (failure ?? {}) as Failure
    const isUnsure = mayHaveSucceeded(problem)
    const lostAt = isLostConnection(problem) && !isUnsure ? reconnectCount : undefined
    if (isMounted()) setShown({ text, failure: problem, lostAt })
    else if (text && !isQueued(failure))
      notify({ ...notice, text, path: solutionPath, isUnsure, until: arrival })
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
