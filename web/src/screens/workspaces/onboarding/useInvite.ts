import { useEffect, useEffectEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { acceptInvite } from '../../../data/workspaces/members.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { forgetInvite, isDeadInviteError, rememberInvite, storedInvite } from './storedInvite.ts'

interface InviteState {
  state: 'none' | 'pending' | 'joined' | 'failed'
  wsId?: string
  error: string
  /** Undefined if a retry would be pointless, for example because the invitation has expired. */
  retry?: () => Promise<void>
}

/** Accepts the invitation in the URL, or one that was stored at an earlier visit. */
export function useInvite(): InviteState {
  const { t } = useT()
  const { user, refreshUser } = useAuth()
  const [query, setQuery] = useSearchParams()
  const uid = user?.uid ?? ''
  const emailVerified = user?.emailVerified === true
  // With `?new=1`, the user wants to create a workspace, so a stored invitation is ignored.
  const [token] = useState(
    () => query.get('invite') || (query.get('new') === '1' ? null : storedInvite(uid, Date.now())),
  )
  const [invite, setInvite] = useState<Pick<InviteState, 'state' | 'wsId'>>({
    state: token ? 'pending' : 'none',
  })
  const [isDead, setIsDead] = useState(false)
  const { error, attempt } = useAttempt((failure) => errorText(t, failure) || t('onboarding.err.invite'))

  const accept = () =>
    attempt(async () => {
      setInvite({ state: 'pending' })
      try {
        const { wsId } = await acceptOnce(token ?? '', refreshUser)
        forgetInvite(uid)
        setInvite({ state: 'joined', wsId })
      } catch (failure) {
        if (isDeadInviteError(failure)) forgetInvite(uid)
        setIsDead(isDeadInviteError(failure))
        setInvite({ state: 'failed' })
        throw failure
      }
    })

  const begin = useEffectEvent(() => {
    if (!token) return
    // Stored for this account's next visit. The URL gets the token too, in case the user signs in with another account.
    rememberInvite(uid, token, Date.now())
    if (query.get('invite') !== token) setQuery({ invite: token }, { replace: true })
    if (emailVerified) void accept()
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again for another user, and once the address is confirmed.
  useEffect(() => begin(), [uid, emailVerified])

  return { ...invite, error, retry: isDead ? undefined : accept }
}

const pendingCalls = new Map<string, ReturnType<typeof acceptInvite>>()

function acceptOnce(token: string, refreshUser: () => Promise<unknown>) {
  const running = pendingCalls.get(token)
  if (running) return running
  const call = refreshUser().then(() => acceptInvite({ token }))
  pendingCalls.set(token, call)
  const forget = () => void pendingCalls.delete(token)
  call.then(forget, forget)
  return call
}
