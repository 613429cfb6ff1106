/*
 * Adds up this month's AI usage for the open workspace and the user's other workspaces with the
 * same owner. Each workspace has its own listener, and the results meet in one record by workspace
 * id.
 */
import { useEffect, useState } from 'react'
import { type AiUsageMonth, aiUsageDocId, normalizeAiUsage } from '../../../../shared/apps/aiIntegration.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { subscribeWithGrace } from '../../services/subscribeWithGrace.ts'
import { wsDocument } from '../../services/wsRecords.ts'

interface AiUsage {
  thisWorkspace: AiUsageMonth
  /** This month's cost in US dollars, for all workspaces of the same owner that the user is a member of. */
  totalUsd: number
  /**
   * Includes the open workspace.
   */
  workspaceCount: number
  /**
   * False until usage has arrived for every workspace. Until then, `totalUsd` counts the missing
   * ones as 0.
   */
  isKnown: boolean
}

const NO_USAGE: AiUsageMonth = { costUsd: 0, calls: 0 }

export function useAiUsage(): AiUsage {
  const { current, workspaces } = useWorkspace()
  const wsId = current?.id ?? ''
  const owner = current?.ownerUid
  // Without the check of `owner`, workspaces that have no known owner would match each other.
  const others = workspaces.filter(({ id, ownerUid }) => id !== wsId && owner && ownerUid === owner)
  const ids = [wsId, ...others.map(({ id }) => id)]
  const months = useUsageByWorkspace(ids)
  return {
    thisWorkspace: months[wsId] ?? NO_USAGE,
    totalUsd: ids.reduce((sum, id) => sum + (months[id]?.costUsd ?? 0), 0),
    workspaceCount: ids.length,
    isKnown: ids.every((id) => months[id]),
  }
}

/**
 * Months of earlier ids stay in the record, so look up only the current ids.
 */
function useUsageByWorkspace(ids: string[]): Record<string, AiUsageMonth> {
  const [months, setMonths] = useState<Record<string, AiUsageMonth>>({})
  // `ids` is a new array in each render. As a string, it restarts the listeners only when the ids
  // change.
  const key = ids.join()

  useEffect(() => {
    const month = aiUsageDocId(Date.now())
    // Without an open workspace, the first id is an empty string, and no listener is started for
    // it.
    const [wsId, ...others] = key.split(',')
    const listen = (id: string, label: string) =>
      subscribeWithGrace(
        wsDocument(id, 'aiUsage', month),
        (snapshot) => setMonths((known) => ({ ...known, [id]: normalizeAiUsage(snapshot.data()) })),
        (error) => console.error(label, error),
      )
    const unsubscribers = [
      ...(wsId ? [listen(wsId, '[ai tab] usage listener')] : []),
      ...others.map((id) => listen(id, '[ai tab] sibling usage')),
    ]
    return () => {
      for (const stop of unsubscribers) stop()
    }
  }, [key])

  return months
}
