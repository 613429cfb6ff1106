import { useState } from 'react'
import { errorText, type Failure, isLostConnection, mayHaveSucceeded } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { type Notice, notify } from '../../services/notices.ts'
import { useReconnectCount } from '../../services/reachability.ts'
import { runUninterrupted } from '../../services/runningWork.ts'
import { isQueued } from '../../services/waitForDelivery.ts'
import { useIsMounted } from './useIsMounted.ts'

/**
 * `attempt` runs an action. If it fails, `error` is the text to show, until the next attempt. Two kinds of failures
 * change their text later:
 *
 * - `unreachable`: once the server is back, the text asks the person to try again.
 * - `queued`: once the server has the write, the text disappears. If the server refuses the write, the text says why.
 *
 * If the person has left the screen, a notice shows the text, with a link to `screen`. A queued write gets a notice only
 * if the server refuses it.
 */
export function useAttempt(describe?: (error: unknown) => string, screen?: Pick<Notice, 'path' | 'name'>) {
  const { t } = useT()
  const [shown, setShown] = useState<ShownError>(NO_ERROR)
  const reconnectCount = useReconnectCount()
  const isBackOnline = shown.kind === 'unreachable' && shown.reconnectCount !== reconnectCount
  const [notice] = useState<Notice>(() => screen ?? { path: window.location.pathname })
  const isMounted = useIsMounted()

  async function attempt(action: () => unknown) {
    fail('')
    try {
      await runUninterrupted(action)
    } catch (failure) {
      fail(failure)
    }
  }

  /** For a failure outside `attempt`. An empty one clears the text. */
  function fail(failure: unknown) {
    const text = failure && describe ? describe(failure) : errorText(t, failure)
    const kind = classifyFailure(failure)
    const error = { text, kind, failure: failure ?? {}, reconnectCount }
    if (isMounted()) setShown(error)
    else if (text && kind !== 'queued') notify({ ...notice, text, isUnsure: kind === 'unanswered' })
    if (isQueued(failure)) {
      failure.landed.then(() => setShown((latest) => (latest === error ? NO_ERROR : latest)), fail)
    }
  }

  return { error: isBackOnline ? t('error.back') : shown.text, failure: shown.failure, fail, attempt }
}

export type Attempts = ReturnType<typeof useAttempt>

interface ShownError {
  text: string
  failure: Failure
  kind?: FailureKind
  /** The count when the action began. If it has grown since, the server is back. */
  reconnectCount?: number
}

const NO_ERROR: ShownError = { text: '', failure: {} }

type FailureKind =
  | 'queued'
  /** The action may have succeeded, so the text stays the same when the server is back. */
  | 'unanswered'
  | 'unreachable'
  | 'refused'

function classifyFailure(failure: unknown): FailureKind {
  if (isQueued(failure)) return 'queued'
  const problem = (failure ?? {}) as Failure
  if (mayHaveSucceeded(problem)) return 'unanswered'
  return isLostConnection(problem) ? 'unreachable' : 'refused'
}
