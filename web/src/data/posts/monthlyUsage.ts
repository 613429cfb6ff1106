import { formatMonthKey } from '../../../../shared/monthKey.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseNumber, toRecord } from '../../../../shared/stored.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/** Counts the posts that were published in the current month (UTC). Undefined until the number is known. */
export function useMonthlyUsage(wsId: string): number | undefined {
  const path = wsId && recordPath(`workspaces/${wsId}`, 'usage', formatMonthKey(Date.now()))
  return useLiveDocument(path, {
    label: '[usage] listener',
    toItem: (stored) => parseNumber(toRecord(stored).published) ?? 0,
  }).item
}
