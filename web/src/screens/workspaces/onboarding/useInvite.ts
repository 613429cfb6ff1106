import { useEffect, useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { acceptInvite } from '../../../data/workspaces/members.ts'
import { landingPath } from '../../../utils/goTargets.ts'
import { forgetInvite, isDeadInviteError, rememberInvite, storedInvite } from './storedInvite.ts'

type InviteState =
  { state: 'none' | 'pending' } | { state: 'joined'; wsId: string } | { state: 'failed'; error: unknown }

/** Accepts the invitation that brought the person here, and takes them to its workspace. */
export function useInvite(): InviteState {
  const { user, refreshUser } = useAuth()
  const { workspaces } = useWorkspace()
  const navigate = useNavigate()
  const [query] = useSearchParams()
  const uid = user?.uid ?? ''
  const emailVerified = user?.emailVerified === true
  const [token] = useState(
    () => query.get('invite') || (query.get('new') === '1' ? null : storedInvite(uid, Date.now())),
  )
  const [invite, setInvite] = useState<InviteState>({ state: token ? 'pending' : 'none' })

  useEffect(() => {
    if (!token) return
    // Whatever comes between, a mail to confirm or a lost connection, the next visit goes on from here.
    rememberInvite(uid, token, Date.now())
    if (!emailVerified) return
    let isOpen = true
    acceptOnce(token, refreshUser).then(
      ({ wsId }) => {
        forgetInvite(uid)
        if (isOpen) setInvite({ state: 'joined', wsId })
      },
      (error) => {
        if (isDeadInviteError(error)) forgetInvite(uid)
        if (isOpen) setInvite({ state: 'failed', error })
      },
    )
    return () => {
      isOpen = false
    }
  }, [token, uid, emailVerified, refreshUser])

  const joinedId = invite.state === 'joined' ? invite.wsId : ''
  const isListed = workspaces.some(({ id }) => id === joinedId)

  useEffect(() => {
    if (isListed) navigate(landingPath(joinedId), { replace: true })
  }, [isListed, joinedId, navigate])

  return invite
}

const underway = new Map<string, ReturnType<typeof acceptInvite>>()

/** An invitation works once: a screen that is set up twice shares the one call. */
function acceptOnce(token: string, refreshUser: () => Promise<unknown>) {
  const running = underway.get(token)
  if (running) return running
  const call = refreshUser().then(() => acceptInvite({ token }))
  underway.set(token, call)
  const forget = () => void underway.delete(token)
  call.then(forget, forget)
  return call
}
