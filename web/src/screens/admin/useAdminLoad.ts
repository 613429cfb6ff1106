import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { undisturbed } from '../../services/pageWork.ts'

interface AdminLoadOptions {
  /** An error stays until somebody takes it away, however well the next load goes. */
  keepsError?: boolean
}

export type Run = ReturnType<typeof useAdminLoad>['run']

/**
 * Loads what a tab shows: when it opens, whenever it is given another loader, and once more on `reload`. Only what the
 * newest load brings counts, and what is there stays until then. A loader that is made anew at each drawing loads for
 * ever.
 */
export function useAdminLoad<Answer>(
  loader: () => Promise<Answer>,
  { keepsError = false }: AdminLoadOptions = {},
) {
  const [data, setData] = useState<Answer | null>(null)
  const { error, fail: show } = useAttempt()
  const clearError = () => show('')
  /** How many there have been: a load that began before one does not know of it. */
  const failures = useRef(0)
  const [busy, setBusy] = useState(true)
  const [round, setRound] = useState(0)
  const take = useEffectEvent((answer: Answer, failuresBefore: number) => {
    setData(answer)
    if (!keepsError && failures.current === failuresBefore) clearError()
  })

  function fail(failure: unknown) {
    failures.current++
    show(failure)
  }
  const refuse = useEffectEvent(fail)

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round is another load.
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
        ifNewest((answer) => take(answer, failuresBefore)),
        ifNewest(refuse),
      )
      .then(ifNewest(() => setBusy(false)))
    return () => {
      isNewest = false
    }
  }, [loader, round])

  const reload = useCallback(() => {
    setBusy(true)
    setRound((before) => before + 1)
  }, [])

  /** Does what the operator has decided, and loads what has become of it. Whether it went well. */
  async function run(action: () => Promise<unknown>): Promise<boolean> {
    try {
      await undisturbed(action)
    } catch (failure) {
      fail(failure)
      return false
    }
    reload()
    return true
  }

  return { data, error, busy, reload, clearError, fail, run }
}
