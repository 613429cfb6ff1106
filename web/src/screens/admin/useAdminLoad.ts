import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'

/**
 * Loads what a tab shows: when it opens, whenever it is given another loader, and once more on `reload`. Only what the
 * newest load brings counts, and what is there stays until then. A loader that is made anew at each drawing loads for
 * ever.
 */
export function useAdminLoad<Answer>(loader: () => Promise<Answer>) {
  const { t } = useT()
  const [data, setData] = useState<Answer | null>(null)
  const [error, setError] = useState('')
  const [busy, setBusy] = useState(true)
  const [round, setRound] = useState(0)
  const fail = useEffectEvent((failure: unknown) => setError(errorText(t, failure)))

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round is another load.
  useEffect(() => {
    let isNewest = true
    const ifNewest =
      <Value>(action: (value: Value) => void) =>
      (value: Value) => {
        if (isNewest) action(value)
      }
    setBusy(true)
    loader()
      .then(
        ifNewest((answer) => {
          setData(answer)
          setError('')
        }),
        ifNewest(fail),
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

  return { data, error, busy, reload, setError }
}
