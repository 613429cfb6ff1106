import { type DocumentSnapshot, doc } from 'firebase/firestore'
import { useEffect, useMemo, useState } from 'react'
import { normalizeUserDoc, type UserDoc } from '../../../shared/account/userDoc.ts'
import { normalizeMember } from '../../../shared/workspaces/members.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { db } from '../services/database.ts'
import { subscribeWithGrace } from '../services/subscribeWithGrace.ts'
import { useLive } from '../services/useLive.ts'
import { wsDocument } from '../services/wsRecords.ts'
import { userDoc } from './userDoc.ts'
import {
  type Listing,
  type PartialWorkspace,
  reuseOrResetListing,
  updateListing,
} from './workspaceListing.ts'

const GRACE_MS = 10_000
const RETRY_MS = 2000
const MAX_RETRIES = 5
const NO_IDS: string[] = []

interface UserData extends Partial<UserDoc> {
  unreachable: boolean
}

/** If the cache lists no workspaces, it may be outdated. The listener then waits for the server. */
const listsNothing = (snapshot: DocumentSnapshot) =>
  normalizeUserDoc(snapshot.data()).workspaceIds.length === 0

export function useUserData(uid: string): UserData | undefined {
  return useLive<UserData>(uid, (deliver) =>
    subscribeWithGrace(
      userDoc(uid),
      (snapshot, { timedOut }) => deliver({ ...normalizeUserDoc(snapshot.data()), unreachable: timedOut }),
      (error) => {
        console.error('[workspace] users doc listener error', error)
        deliver({ unreachable: true })
      },
      { graceMs: GRACE_MS, isEmpty: listsNothing },
    ),
  ).answer
}

export function useWorkspaceListing(uid: string, workspaceIds: string[] = NO_IDS): Listing {
  const [listing, setListing] = useState<Listing | null>(null)
  const key = workspaceIds.join()
  const ids = useMemo(() => (key ? key.split(',') : NO_IDS), [key])
  const [retries, setRetries] = useState({ ids, count: 0 })
  const retryCount = retries.ids === ids ? retries.count : 0

  useEffect(() => {
    let retryTimer: ReturnType<typeof setTimeout> | undefined
    // A new workspace may be listed a moment before the person has access to it.
    const retryLater = () => {
      if (retryCount < MAX_RETRIES)
        retryTimer ??= setTimeout(() => setRetries({ ids, count: retryCount + 1 }), RETRY_MS)
    }
    // With an empty list of workspaces, no listener below updates the state. Without this line, the hook would then
    // return a new object at each render.
    setListing((earlier) => reuseOrResetListing(earlier, uid, ids))
    const stops = ids.flatMap((id) => {
      const onUpdate = (update: PartialWorkspace) =>
        setListing((earlier) => updateListing(earlier, uid, ids, id, update))
      return [followWorkspace(id, onUpdate, retryLater), followMembership(id, uid, onUpdate)]
    })
    return () => {
      clearTimeout(retryTimer)
      for (const stop of stops) stop()
    }
  }, [uid, ids, retryCount])

  return reuseOrResetListing(listing, uid, ids)
}

/** A refusal is a valid answer: the person is not a member any more, or not yet. */
const meansUnreachable = (error: Error) => (error as { code?: string }).code !== 'permission-denied'

type OnUpdate = (update: PartialWorkspace) => void

function followWorkspace(id: string, onUpdate: OnUpdate, onRefused: () => void): () => void {
  return subscribeWithGrace(
    doc(db, 'workspaces', id),
    (snapshot, { timedOut }) => {
      // A server timestamp that was just written here would be null without an estimate.
      const data = snapshot.data({ serverTimestamps: 'estimate' })
      const ws = data ? normalizeWorkspace(data, id) : null
      onUpdate({ ws, unreachable: timedOut })
    },
    (error) => {
      const unreachable = meansUnreachable(error)
      if (unreachable) console.error('[workspace] failed to load', id, error)
      else onRefused()
      onUpdate({ ws: null, unreachable })
    },
    { graceMs: GRACE_MS },
  )
}

function followMembership(id: string, uid: string, onUpdate: OnUpdate): () => void {
  return subscribeWithGrace(
    wsDocument(id, 'members', uid),
    (snapshot, { timedOut }) => {
      const { role, reportMail } = normalizeMember(snapshot.data(), uid)
      const isUnknown = timedOut && !snapshot.exists()
      onUpdate({ role: isUnknown ? null : role, reportMail: reportMail === true, roleUnreachable: timedOut })
    },
    (error) => {
      const roleUnreachable = meansUnreachable(error)
      if (roleUnreachable) console.error('[workspace] failed to load membership', id, error)
      onUpdate({ role: null, roleUnreachable })
    },
    { graceMs: GRACE_MS },
  )
}
