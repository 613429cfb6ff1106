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

/** A refused listener retries, because a new member may not have access to the workspace yet. */
const RETRY_OPTIONS = { graceMs: 10_000, retriesRefusals: true }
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
      { ...RETRY_OPTIONS, isEmpty: listsNothing },
    ),
  ).answer
}

export function useWorkspaceListing(uid: string, workspaceIds: string[] = NO_IDS): Listing {
  const [listing, setListing] = useState<Listing | null>(null)
  const key = workspaceIds.join()
  const ids = useMemo(() => (key ? key.split(',') : NO_IDS), [key])

  useEffect(() => {
    // With an empty list of workspaces, no listener below updates the state. Without this line, the hook would then
    // return a new object at each render.
    setListing((earlier) => reuseOrResetListing(earlier, uid, ids))
    const stops = ids.flatMap((id) => {
      const onUpdate = (update: PartialWorkspace) =>
        setListing((earlier) => updateListing(earlier, uid, ids, id, update))
      return [followWorkspace(id, onUpdate), followMembership(id, uid, onUpdate)]
    })
    return () => {
      for (const stop of stops) stop()
    }
  }, [uid, ids])

  return reuseOrResetListing(listing, uid, ids)
}

/** A refusal is a valid answer: the person is not a member any more, or not yet. */
const meansUnreachable = (error: Error) => (error as { code?: string }).code !== 'permission-denied'

type OnUpdate = (update: PartialWorkspace) => void

function followWorkspace(id: string, onUpdate: OnUpdate): () => void {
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
      onUpdate({ ws: null, unreachable })
    },
    RETRY_OPTIONS,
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
    RETRY_OPTIONS,
  )
}
