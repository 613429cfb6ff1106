import { useCallback, useEffect, useState } from 'react'
import type { AdminRevenue } from '../../../../shared/admin/overview.ts'
import { adminRevenue } from '../../data/admin/operations.ts'
import { errorText } from '../../i18n/errorText.ts'
import { type T, useT } from '../../i18n/useT.ts'

export type RevenueAnswer = Partial<AdminRevenue> & { unavailable?: boolean }

export const readRevenue = (t: T, force: boolean): Promise<RevenueAnswer> =>
  adminRevenue({ force }).catch((error) => ({ unavailable: true, error: errorText(t, error) }))

/**
 * Loads data that the backend caches. `refresh` bypasses that cache. `read` must be the same function on each render,
 * and must return its errors instead of throwing them.
 */
export function useCachedAnswer<Answer>(read: (t: T, force: boolean) => Promise<Answer>) {
  const { t } = useT()
  const [answer, setAnswer] = useState<Answer | null>(null)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of language needs no new request.
  useEffect(() => {
    let isMounted = true
    read(t, false).then((first) => {
      if (isMounted) setAnswer((newer) => newer ?? first)
    })
    return () => {
      isMounted = false
    }
  }, [read])

  const refresh = useCallback(async () => setAnswer(await read(t, true)), [read, t])

  return { answer, refresh }
}
