/*
 * Reads stored auto-replies in normalized form and prepares changes to their statistics. The
 * reading functions add the record's id, which the other modules need to refer back to it. The
 * functions that build writes change nothing themselves: the caller has to apply what they return.
 * For an auto-reply that no longer exists they return an empty list, so a late event doesn't bring
 * back its record.
 */
import {
  FLOW_TRIGGER_TYPES,
  type Flow,
  type FlowStats,
  type FlowTriggerType,
} from '../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../shared/flows/normalizeFlow.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { parseOption } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { incrementRecord, patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

export type StoredFlow = Flow & { id: string }

export const flowPath = (workspace: string, flowId: string) => recordPath(workspace, 'flows', flowId)

/**
 * `listFlows` reads at most `maxFlows` auto-replies for each index key. Those that are switched off have a key of their
 * own, so that they don't crowd out active ones.
 */
const OFF_SUFFIX = ' off'

/**
 * A missing or unknown type counts as `dm_keyword`, and a missing `enabled` as switched on. A
 * comment auto-reply with `enabled: false` gets the key `comment_keyword off`.
 */
const byType: KeyOf = ({ trigger, enabled }) =>
  (parseOption(trigger?.mapValue?.fields?.type?.stringValue, FLOW_TRIGGER_TYPES) ?? 'dm_keyword') +
  (enabled?.booleanValue === false ? OFF_SUFFIX : '')

/**
 * The limit is for one key. `listFlows` reads two, so it can return up to 600 auto-replies of type
 * `dm_keyword`.
 */
const maxFlows = (type: FlowTriggerType) => (type === 'comment_keyword' ? 1000 : 300)

/** The newest first, including auto-replies that are switched off. */
export const listFlows = (
  { records }: RecordServices,
  workspace: string,
  type: FlowTriggerType,
): StoredFlow[] =>
  [type, type + OFF_SUFFIX]
    .flatMap((key) => records.find(collectionPath(workspace, 'flows'), byType, key, maxFlows(type)))
    .map((stored) => ({ ...normalizeFlow(stored), id: stored.id }))
    .sort((a, b) => timestampMs(b.createdAt) - timestampMs(a.createdAt))

export function flowOf(
  { records }: Pick<RecordServices, 'records'>,
  workspace: string,
  flowId: string,
): StoredFlow | undefined {
  const stored = records.get(flowPath(workspace, flowId))
  return stored && { ...normalizeFlow(stored), id: flowId }
}

export type Counter = Exclude<keyof FlowStats, 'revenue'>

/**
 * Sets totals instead of adding: with 4 entries stored, the write says 5. Apply it before building
 * the next one, or both will say 5.
 */
export function buildStatsIncrementWrites(
  { records, clock }: RecordServices,
  workspace: string,
  flowId: string,
  ...counters: Counter[]
): Write[] {
  const path = flowPath(workspace, flowId)
  if (!records.has(path)) return []
  // Normalizes the statistics alone, without reading the rest of the auto-reply.
  const { stats } = normalizeFlow({ stats: records.field(path, 'stats') })
  return [
    patchRecord(path, [
      ...counters.map((name) => ({ path: ['stats', name], value: ((stats[name] ?? 0) + 1) as unknown })),
      ...(counters.includes('entries') ? [{ path: ['lastRunAt'], value: new Date(clock.now()) }] : []),
    ]),
  ]
}

/**
 * Unlike the function above, this passes on differences. Each `path` starts below `stats`, so
 * `['revenue']` becomes `['stats', 'revenue']`.
 */
export const buildStatsChangeWrites = (
  { records }: Pick<RecordServices, 'records'>,
  workspace: string,
  flowId: string | undefined,
  changes: readonly { path: string[]; by: number }[],
): Write[] =>
  flowId && records.has(flowPath(workspace, flowId))
    ? [
        incrementRecord(
          flowPath(workspace, flowId),
          changes.map(({ path, by }) => ({ path: ['stats', ...path], by })),
        ),
      ]
    : []
