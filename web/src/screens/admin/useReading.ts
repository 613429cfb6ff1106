import { useCallback, useEffect, useState } from 'react'
import type { AdminRevenue } from '../../../../shared/admin/overview.ts'
import { adminRevenue } from '../../data/admin/operations.ts'
import { errorText } from '../../i18n/errorText.ts'
import { type T, useT } from '../../i18n/useT.ts'

/** What the payment service says, or why it can't be read. */
export type RevenueAnswer = Partial<AdminRevenue> & { unavailable?: boolean }

export const readRevenue = (t: T, force: boolean): Promise<RevenueAnswer> =>
  adminRevenue({ force }).catch((error) => ({ unavailable: true, error: errorText(t, error) }))

/**
 * An answer that the backend keeps for a while. Only whoever asks for it again makes it read anew. `read` stays the same
 * function, and tells of failures in its answer.
 */
export function useReading<Answer>(read: (t: T, force: boolean) => Promise<Answer>) {
  const { t } = useT()
  const [answer, setAnswer] = useState<Answer | null>(null)

  // biome-ignore lint/correctness/useExhaustiveDependencies: another language is no reason to ask again.
  useEffect(() => {
    let isHere = true
    read(t, false).then((first) => {
      // Whoever has asked again meanwhile has the newer one.
      if (isHere) setAnswer((newer) => newer ?? first)
    })
    return () => {
      isHere = false
    }
  }, [read])

  const askAgain = useCallback(async () => setAnswer(await read(t, true)), [read, t])

  return { answer, askAgain }
}
