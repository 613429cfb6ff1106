import {
  FLOW_TRIGGER_TYPES,
  type Flow,
  type FlowStats,
  type FlowTriggerType,
} from '../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../shared/flows/normalizeFlow.ts'
import { collectionIn, pathIn } from '../../../shared/recordPath.ts'
import { oneOf } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import type { Readable } from '../../documents/madeOnce.ts'
import { addToRecord, patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

export type StoredFlow = Flow & { id: string }

export const flowPath = (workspace: string, flowId: string) => pathIn(workspace, 'flows', flowId)

const OFF = ' off'

const byType: KeyOf = ({ trigger, enabled }) =>
  (oneOf(trigger?.mapValue?.fields?.type?.stringValue, FLOW_TRIGGER_TYPES) ?? 'dm_keyword') +
  (enabled?.booleanValue === false ? OFF : '')

/**
 * They are read for each message that comes in. Some make one for each of their posts. Those that are switched off count
 * apart, and keep no other from answering.
 */
const mostOf = (type: FlowTriggerType) => (type === 'comment_keyword' ? 1000 : 300)

/** The workspace's auto-replies that start in one way, the newest first. */
export const flowsOf = (
  { records }: RecordServices,
  workspace: string,
  type: FlowTriggerType,
): StoredFlow[] =>
  [type, type + OFF]
    .flatMap((key) => records.find(collectionIn(workspace, 'flows'), byType, key, mostOf(type)))
    .map((stored) => ({ ...normalizeFlow(stored), id: stored.id }))
    .sort((a, b) => timestampMs(b.createdAt) - timestampMs(a.createdAt))

export function flowOf(
  { records }: { records: Readable },
  workspace: string,
  flowId: string,
): StoredFlow | undefined {
  const stored = records.get(flowPath(workspace, flowId))
  return stored && { ...normalizeFlow(stored), id: flowId }
}

export type Counter = Exclude<keyof FlowStats, 'revenue'>

/** Counts one more of each for the auto-reply. */
export function countWrite(
  { records, clock }: RecordServices,
  workspace: string,
  flowId: string,
  ...counters: Counter[]
): Write[] {
  const path = flowPath(workspace, flowId)
  if (!records.has(path)) return []
  const { stats } = normalizeFlow({ stats: records.field(path, 'stats') })
  return [
    patchRecord(path, [
      ...counters.map((name) => ({ path: ['stats', name], value: ((stats[name] ?? 0) + 1) as unknown })),
      ...(counters.includes('entries') ? [{ path: ['lastRunAt'], value: new Date(clock.now()) }] : []),
    ]),
  ]
}

/** Adds to what an auto-reply has brought in, if there still is one. */
export const addToStats = (
  { records }: Pick<RecordServices, 'records'>,
  workspace: string,
  flowId: string | undefined,
  changes: readonly { path: string[]; by: number }[],
): Write[] =>
  flowId && records.has(flowPath(workspace, flowId))
    ? [
        addToRecord(
          flowPath(workspace, flowId),
          changes.map(({ path, by }) => ({ path: ['stats', ...path], by })),
        ),
      ]
    : []
