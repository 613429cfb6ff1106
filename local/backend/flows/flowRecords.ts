import type { Flow, FlowStats } from '../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../shared/flows/normalizeFlow.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { addToRecord, patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { RecordServices } from '../../services.ts'

export type StoredFlow = Flow & { id: string }

export const flowPath = (workspace: string, flowId: string) => `${workspace}/flows/${flowId}`

/** The workspace's automations, the newest first. */
export const flowsOf = ({ records }: RecordServices, workspace: string): StoredFlow[] =>
  records
    .newest(`${workspace}/flows`)
    .map((stored) => ({ ...normalizeFlow(stored), id: stored.id }))
    .sort((a, b) => timestampMs(b.createdAt) - timestampMs(a.createdAt))

export function flowOf(
  { records }: RecordServices,
  workspace: string,
  flowId: string,
): StoredFlow | undefined {
  const stored = records.get(flowPath(workspace, flowId))
  return stored && { ...normalizeFlow(stored), id: flowId }
}

export type Counter = Exclude<keyof FlowStats, 'revenue'>

/** Counts one more of each for the automation. */
export function countWrite(
  { records, clock }: RecordServices,
  workspace: string,
  flowId: string,
  ...counters: Counter[]
): Write[] {
  const path = flowPath(workspace, flowId)
  const stored = records.get(path)
  if (!stored) return []
  const { stats } = normalizeFlow(stored)
  return [
    patchRecord(path, [
      ...counters.map((name) => ({ path: ['stats', name], value: ((stats[name] ?? 0) + 1) as unknown })),
      ...(counters.includes('entries') ? [{ path: ['lastRunAt'], value: new Date(clock.now()) }] : []),
    ]),
  ]
}

/** Adds to what an automation has brought in, if there still is one. */
export const addToStats = (
  { records }: Pick<RecordServices, 'records'>,
  workspace: string,
  flowId: string | undefined,
  changes: readonly { path: string[]; by: number }[],
): Write[] =>
  flowId && records.get(flowPath(workspace, flowId))
    ? [
        addToRecord(
          flowPath(workspace, flowId),
          changes.map(({ path, by }) => ({ path: ['stats', ...path], by })),
        ),
      ]
    : []
