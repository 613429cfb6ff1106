import { collection, orderBy, query } from 'firebase/firestore'
import type { Flow } from '../../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { db } from '../../services/database.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

export type StoredFlow = Flow & { id: string }

/** The workspace's automations, the newest first. */
export function useFlows(wsId: string | null | undefined) {
  return useLiveQuery<StoredFlow>(
    wsId ?? '',
    () => query(collection(db, 'workspaces', wsId as string, 'flows'), orderBy('createdAt', 'desc')),
    { failure: '[flows] listener', toItem: (data, id) => ({ ...normalizeFlow(data), id }) },
  )
}
