/*
 * Builds the operators' report on AI use from the daily call counts of the workspaces. One pass
 * over the requested days adds up calls by call site and by workspace, and a second pass over the
 * current month does so for the help assistant. The two are kept apart throughout, so assistant
 * calls are in neither the rows nor the total.
 */
import type { AiUsageReport, AiUsageRow } from '../../../shared/admin/aiUsageReport.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import type { Services } from '../../services.ts'
import { type AiDay, listAiDays } from '../apps/aiDays.ts'
import { ASSISTANT_CALL_SITE } from '../assistant/assistant.ts'
import { callerLanguageOf, type OperationsOf, requireOperator } from '../call.ts'
import { formatDate } from '../channels/reportTexts.ts'

/**
 * The local backend answers by simple rules, without an AI model. So the report shows this name instead of a model, and
 * no costs or tokens.
 */
const MODEL = 'local-stand-in'
const NO_COST = { costUsd: 0, costPerCall: 0 }
const NO_TOKENS = { inputTokens: 0, cacheReadTokens: 0, cacheWriteTokens: 0, outputTokens: 0 }

export const aiCost = {
  adminAiUsage(call) {
    requireOperator(call)
    return buildAiUsageReport(call, call.argument.days, callerLanguageOf(call))
  },
} satisfies Partial<OperationsOf<AdminOperations>>

type Counts = Map<string, number>

/**
 * A name that is not in the map yet starts at 0.
 */
const addCount = (counts: Counts, name: string, by: number) => counts.set(name, (counts.get(name) ?? 0) + by)

const byCalls = (a: { calls: number }, b: { calls: number }) => b.calls - a.calls

function buildAiUsageReport(services: Services, days: number, language: MainLanguage): AiUsageReport {
  const { records, clock } = services
  const calls: Counts = new Map()
  const ownCalls: Counts = new Map()
  const byWorkspace: Counts = new Map()
  for (const day of listAiDays(services, days)) {
    for (const [callSite, count] of callsExceptAssistant(day)) {
      addCount(calls, callSite, count)
      // Adding 0 still creates an entry, so `ownCalls` has a number for every call site that gets
      // a row.
      addCount(ownCalls, callSite, day.ownCalls[callSite] ?? 0)
      addCount(byWorkspace, day.wsId, count)
    }
  }
  const assistantCalls: Counts = new Map()
  // The help assistant's figures cover the current calendar month, all others the last `days` days.
  const dayOfMonth = new Date(clock.now()).getUTCDate()
  // On the 14th, in UTC, this asks for 14 days and so reaches back to the first of the month.
  for (const { wsId, calls: dayCalls } of listAiDays(services, dayOfMonth)) {
    // Days without assistant calls are skipped. Otherwise a workspace that never used the
    // assistant would enter the map with a count of 0 and show up in the report.
    if (dayCalls[ASSISTANT_CALL_SITE]) addCount(assistantCalls, wsId, dayCalls[ASSISTANT_CALL_SITE])
  }
  const sumOf = (counts: Counts) => [...counts.values()].reduce((sum, count) => sum + count, 0)
  const nameOf = (wsId: string) => records.readOrEmpty('workspaces', `workspaces/${wsId}`).name ?? ''
  // The workspaces come from both maps, and the `Set` removes duplicates. One with 5 assistant
  // calls and no others is listed with `calls: 0` and `assistantCalls: 5`, and sorts last because
  // only `calls` decides the order.
  return {
    rows: Array.from(
      calls,
      ([callSite, count]): AiUsageRow => ({
        callSite,
        model: MODEL,
        ownCalls: ownCalls.get(callSite),
        calls: count,
        ...NO_COST,
        ...NO_TOKENS,
      }),
    ).sort(byCalls),
    total: { costUsd: 0, calls: sumOf(calls) },
    assistant: { costUsd: 0, calls: sumOf(assistantCalls) },
    month: formatDate(clock.now(), language, { month: 'long', year: 'numeric' }),
    truncated: false,
    workspaces: [...new Set([...byWorkspace.keys(), ...assistantCalls.keys()])]
      .map((id) => ({
        id,
        name: nameOf(id),
        calls: byWorkspace.get(id) ?? 0,
        costUsd: 0,
        assistantCalls: assistantCalls.get(id) ?? 0,
        assistantCostUsd: 0,
      }))
      .sort(byCalls),
  }
}

const callsExceptAssistant = ({ calls }: AiDay) =>
  Object.entries(calls).filter(([callSite]) => callSite !== ASSISTANT_CALL_SITE)
