import { isSameDay } from 'date-fns'
import { collection, limit, orderBy, query } from 'firebase/firestore'
import { useMemo } from 'react'
import {
  type ManagerThread,
  normalizeManagerMessage,
  normalizeThread,
} from '../../../../shared/manager/agent.ts'
import { waitForWrites } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export const MANAGER_TIMEOUT_MS = 300_000
const APPROVAL_TIMEOUT_MS = 540_000

type OptionalId = string | null | undefined

const threadsOf = (wsId: OptionalId) => wsCollection(wsId as string, 'managerThreads')

/** The latest chats of the whole workspace: those of all members, and those of scheduled routines. */
export const useManagerThreads = (wsId: OptionalId, max = 30) =>
  useLiveList(
    wsId ? `${wsId}|${max}` : '',
    () => query(threadsOf(wsId), orderBy('lastMessageAt', 'desc'), limit(max)),
    { label: '[manager] threads listener', toItem: normalizeThread },
  )

/** The newest `max` messages, sorted from old to new. */
export function useManagerMessages(wsId: OptionalId, threadId: OptionalId, max = 100) {
  const live = useLiveList(
    wsId && threadId ? `${wsId}|${threadId}|${max}` : '',
    () =>
      query(
        collection(threadsOf(wsId), threadId as string, 'messages'),
        orderBy('createdAt', 'desc'),
        limit(max),
      ),
    { label: '[manager] messages listener', toItem: normalizeManagerMessage },
  )
  const items = useMemo(() => live.items.toReversed(), [live.items])
  return { ...live, items }
}

/**
 * The member's latest chat that was used today, in the time zone of the device. Chats of scheduled routines don't
 * count.
 */
export function todaysThread(
  threads: readonly ManagerThread[],
  uid: string | undefined,
  now: Date | number = Date.now(),
): ManagerThread | null {
  const isOwnFromToday = ({ createdBy, source, lastMessageAt }: ManagerThread) =>
    createdBy === uid && source !== 'routine' && lastMessageAt !== undefined && isSameDay(lastMessageAt, now)
  return (uid && threads.find(isOwnFromToday)) || null
}

/** The agent reads the stored records, so pending writes must reach the server first. */
const waitForWritesBefore =
  <Argument, Answer>(operation: (argument: Argument) => Promise<Answer>) =>
  async (argument: Argument): Promise<Answer> => {
    await waitForWrites()
    return operation(argument)
  }

export const managerChat = waitForWritesBefore(
  serverOperation('managerChat', { timeout: MANAGER_TIMEOUT_MS }),
)
export const managerApprove = waitForWritesBefore(
  serverOperation('managerApprove', { timeout: APPROVAL_TIMEOUT_MS }),
)
export const managerDeleteThread = serverOperation('managerDeleteThread')
