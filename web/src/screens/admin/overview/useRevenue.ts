import { useCallback, useEffect, useState } from 'react'
import type { AdminRevenue } from '../../../../../shared/admin/overview.ts'
import { adminRevenue } from '../../../data/admin/operations.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { type T, useT } from '../../../i18n/useT.ts'

const read = (t: T, force: boolean): Promise<AdminRevenue> =>
  adminRevenue({ force }).catch((error) => ({ unavailable: true, error: errorText(t, error) }))

/** What the payment service says. Only whoever asks for it again makes the backend read it anew. */
export function useRevenue() {
  const { t } = useT()
  const [revenue, setRevenue] = useState<AdminRevenue | null>(null)

  // biome-ignore lint/correctness/useExhaustiveDependencies: another language is no reason to ask again.
  useEffect(() => {
    let isHere = true
    read(t, false).then((answer) => {
      // Whoever has asked again meanwhile has the newer one.
      if (isHere) setRevenue((newer) => newer ?? answer)
    })
    return () => {
      isHere = false
    }
  }, [])

  const askAgain = useCallback(async () => setRevenue(await read(t, true)), [t])

  return { revenue, askAgain }
}
