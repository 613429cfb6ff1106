import { monthKeyOf } from '../../../../shared/monthKey.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { numberOf, recordOf } from '../../../../shared/stored.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/** The number of posts published in the current month (UTC), or undefined until it is known. */
export function useMonthlyUsage(wsId: string): number | undefined {
  const { item, isKnown } = useLiveDocument(
    wsId && pathIn(`workspaces/${wsId}`, 'usage', monthKeyOf(Date.now())),
    {
      failure: '[usage] listener',
      toItem: (stored) => numberOf(recordOf(stored).published) ?? 0,
    },
  )
  return isKnown ? item : undefined
}
