import { doc } from 'firebase/firestore'
import { useEffect, useState } from 'react'
import { normalizeUserDoc, type UserDoc } from '../../../shared/account/userDoc.ts'
import { normalizeMember } from '../../../shared/workspaces/members.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { db } from '../services/firebase.ts'
import { subscribeWithGrace } from '../services/subscribeWithGrace.ts'
import { useLive } from '../services/useLive.ts'
import { userDoc } from './userDoc.ts'
import { type Listing, type LoadingRecord, updateListing } from './workspaceListing.ts'

const GRACE = { graceMs: 10_000 }
const NONE: string[] = []
const NOTHING_LISTED: ShownListing = { records: {}, entries: [] }

type ShownListing = Pick<Listing, 'records' | 'entries'>

interface UserData extends Partial<UserDoc> {
  unreachable: boolean
}

export function useUserData(uid: string): UserData | undefined {
  return useLive<UserData>(uid, (deliver) =>
    subscribeWithGrace(
      userDoc(uid),
      (snapshot, { timedOut }) => deliver({ ...normalizeUserDoc(snapshot.data()), unreachable: timedOut }),
      (error) => {
        console.error('[workspace] users doc listener error', error)
        deliver({ unreachable: true })
      },
      GRACE,
    ),
  ).answer
}

/** Follows every listed workspace and the person's role in it. */
export function useWorkspaceListing(uid: string, workspaceIds: string[] = NONE): ShownListing | null {
  const [listing, setListing] = useState<Listing | null>(null)
  const key = workspaceIds.join()

  useEffect(() => {
    const ids = key ? key.split(',') : []
    const stops = ids.flatMap((id) => {
      const learn = (news: LoadingRecord) =>
        setListing((earlier) => updateListing(earlier, uid, ids, id, news))
      return [followWorkspace(id, learn), followMembership(id, uid, learn)]
    })
    return () => {
      for (const stop of stops) stop()
    }
  }, [uid, key])

  if (!key) return NOTHING_LISTED
  return listing?.uid === uid ? listing : null
}

type Learn = (news: LoadingRecord) => void

function followWorkspace(id: string, learn: Learn): () => void {
  return subscribeWithGrace(
    doc(db, 'workspaces', id),
    (snapshot, { timedOut }) => {
      const ws = snapshot.exists() ? normalizeWorkspace(snapshot.data(), id) : null
      learn({ ws, unreachable: timedOut })
    },
    (error) => {
      console.error('[workspace] failed to load', id, error)
      learn({ ws: null, unreachable: true })
    },
    GRACE,
  )
}

function followMembership(id: string, uid: string, learn: Learn): () => void {
  return subscribeWithGrace(
    doc(db, 'workspaces', id, 'members', uid),
    (snapshot, { timedOut }) => {
      const { role, reportMail } = normalizeMember(snapshot.data(), uid)
      learn({ role, reportMail: reportMail === true, roleUnreachable: timedOut })
    },
    (error) => {
      console.error('[workspace] failed to load membership', id, error)
      learn({ role: 'viewer', roleUnreachable: true })
    },
    GRACE,
  )
}
