import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { runUninterrupted } from '../../services/runningWork.ts'

interface AdminLoadOptions {
  /** A successful load doesn't clear the error. Call `clearError` instead. */
  keepsError?: boolean
}

export type Run = ReturnType<typeof useAdminLoad>['run']

/**
 * `loader` must be the same function on each render, or it loads in an endless loop. Old data stays until the newest
 * load succeeds.
 */
export function useAdminLoad<Answer>(
  loader: () => Promise<Answer>,
  { keepsError = false }: AdminLoadOptions = {},
) {
  const [data, setData] = useState<Answer | null>(null)
  const { error, fail: show } = useAttempt()
  const clearError = () => show('')
  /** Counts errors, so that a load doesn't clear one that appeared while it was running. */
  const failures = useRef(0)
  const [busy, setBusy] = useState(true)
  const [reloadCount, setReloadCount] = useState(0)
  const showAnswer = useEffectEvent((answer: Answer, failuresBefore: number) => {
    setData(answer)
    if (!keepsError && failures.current === failuresBefore) clearError()
  })

  function fail(failure: unknown) {
    failures.current++
    show(failure)
  }
  const handleLoadError = useEffectEvent(fail)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `reloadCount` triggers another load.
  useEffect(() => {
    let isNewest = true
    const ifNewest =
      <Value>(action: (value: Value) => void) =>
      (value: Value) => {
        if (isNewest) action(value)
      }
    const failuresBefore = failures.current
    setBusy(true)
    loader()
      .then(
        ifNewest((answer) => showAnswer(answer, failuresBefore)),
        ifNewest(handleLoadError),
      )
      .then(ifNewest(() => setBusy(false)))
    return () => {
      isNewest = false
    }
  }, [loader, reloadCount])

  const reload = useCallback(() => {
    setBusy(true)
    setReloadCount((before) => before + 1)
  }, [])

  async function run(action: () => Promise<unknown>): Promise<boolean> {
    try {
      await runUninterrupted(action)
    } catch (failure) {
      fail(failure)
      return false
    }
    reload()
    return true
  }

  return { data, error, busy, reload, clearError, fail, run }
}
