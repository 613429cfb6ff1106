import { formatUtcDay } from '../../../shared/channels/analytics.ts'
import { DAY_MS } from '../../../shared/durations.ts'
import { parseMap, parseNumber, parseTextOrEmpty } from '../../../shared/stored.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { incrementRecord, mergeRecord, workspaceOf } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

/** AI usage per workspace and UTC day. Kept when the workspace is deleted, for the operators' totals. */
const DAYS = 'localAiDays'

export interface AiDay {
  wsId: string
  /** The number of AI calls by feature, such as `aiCheckPost`. */
  calls: Record<string, number>
  /** How many of `calls` used the workspace's own AI key. */
  ownCalls: Record<string, number>
}

export function buildAiDayWrites(
  { clock }: Pick<RecordServices, 'clock'>,
  workspace: string,
  { callSite, usesOwnKey = false }: { callSite: string; usesOwnKey?: boolean },
): Write[] {
  const day = formatUtcDay(clock.now())
  const wsId = idInPath(workspaceOf(workspace))
  const path = `${DAYS}/${day}-${wsId}`
  const counters = usesOwnKey ? ['calls', 'ownCalls'] : ['calls']
  return [
    mergeRecord(path, { day, wsId }),
    incrementRecord(
      path,
      counters.map((name) => ({ path: [name, callSite], by: 1 })),
    ),
  ]
}

const byDay: KeyOf = ({ day }) => day?.stringValue

const countsOf = (stored: unknown): Record<string, number> => parseMap(stored, parseNumber)

export const listAiDays = ({ records, clock }: RecordServices, days: number): AiDay[] =>
  Array.from({ length: days }, (_, index) => formatUtcDay(clock.now() - index * DAY_MS)).flatMap((day) =>
    records.find(DAYS, byDay, day).map(({ wsId, calls, ownCalls }) => ({
      wsId: parseTextOrEmpty(wsId),
      calls: countsOf(calls),
      ownCalls: countsOf(ownCalls),
    })),
  )
