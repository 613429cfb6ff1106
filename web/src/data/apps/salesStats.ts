/*
 * Subscribes to one stored sales stat of a workspace and returns it normalized, or null while
 * there is nothing to show.
 */
import { normalizeSalesStat, type SalesStat } from '../../../../shared/apps/salesStat.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

export function useSalesStat(
  wsId: string | null | undefined,
  key: string | null | undefined,
): SalesStat | null {
  // Both ids are needed for a path; without either, the empty path stands for no document.
  const { item } = useLiveDocument(wsId && key ? recordPath(`workspaces/${wsId}`, 'salesStats', key) : '', {
    label: '[sales] stat',
    toItem: (stored) => (stored ? normalizeSalesStat(stored) : null),
  })
  return item ?? null
}
