/*
 * Reads, watches, updates and deletes the auto-replies of a workspace in Firestore. What is read
 * passes through `toFlow`, which normalizes it, and then `withDefaultName`, so callers get
 * complete flows with a name. Writes go through `waitForDelivery`.
 */
import { deleteDoc, doc, getDoc, orderBy, query, serverTimestamp, updateDoc } from 'firebase/firestore'
import { useMemo } from 'react'
import type { Flow } from '../../../../shared/flows/flow.ts'
import { normalizeFlow } from '../../../../shared/flows/normalizeFlow.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'
import { templateForTrigger, templateTitleKey } from './flowTemplates.ts'

export type StoredFlow = Flow & { id: string }

export const flowsRef = (wsId: string) => wsCollection(wsId, 'flows')

export function useFlows(wsId: string | null | undefined) {
  const { t } = useT()
  // Newest first. Firestore leaves documents without a `createdAt` field out of a query that is
  // ordered by it.
  const live = useLiveList<StoredFlow>(
    wsId ?? '',
    () => query(flowsRef(wsId as string), orderBy('createdAt', 'desc')),
    { label: '[flows] listener', toItem: toFlow },
  )
  // Keeps the same objects between renders until the list or the language function changes.
  const items = useMemo(() => live.items.map((flow) => withDefaultName(flow, t)), [live.items, t])
  return { ...live, items }
}

/** Asks the server. Without a connection, the auto-reply comes from the cache. Null if there is none. */
export async function readFlow(wsId: string, flowId: string, t: T): Promise<StoredFlow | null> {
  const snapshot = await getDoc(doc(flowsRef(wsId), flowId))
  return snapshot.exists() ? withDefaultName(toFlow(snapshot.data(), flowId), t) : null
}

/**
 * The id comes last, so the document's own id wins over one in the stored data.
 */
const toFlow = (stored: unknown, id: string): StoredFlow => ({ ...normalizeFlow(stored), id })

/**
 * The default name is only added to the result and not written back, so it follows the current
 * language.
 */
const withDefaultName = (flow: StoredFlow, t: T): StoredFlow => ({
  ...flow,
  name: flow.name || t(templateTitleKey(flow.template ?? templateForTrigger(flow.trigger.type))),
})

export async function updateFlow(wsId: string, flowId: string, fields: Partial<Flow>): Promise<void> {
  // `updateDoc` replaces each given field as a whole, so a changed `trigger` must be passed
  // complete. It fails if the document doesn't exist.
  await waitForDelivery(updateDoc(doc(flowsRef(wsId), flowId), { ...fields, updatedAt: serverTimestamp() }))
}

export async function deleteFlow(wsId: string, flowId: string): Promise<void> {
  await waitForDelivery(deleteDoc(doc(flowsRef(wsId), flowId)))
}
