import { useEffect, useEffectEvent, useState } from 'react'
import { useSearchParams } from 'react-router'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { acceptInvite } from '../../../data/workspaces/members.ts'
import { errorText, mayBeDone } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { forgetInvite, isDeadInviteError, rememberInvite, storedInvite } from './storedInvite.ts'

interface Invite {
  state: 'none' | 'pending' | 'joined' | 'failed'
  /** The workspace that the person has joined. */
  wsId?: string
  error: string
  /** Missing where trying once more is of no use. */
  retry?: () => Promise<void>
}

/** Accepts the invitation that brought the person here. */
export function useInvite(): Invite {
  const { t } = useT()
  const { user, refreshUser } = useAuth()
  const [query, setQuery] = useSearchParams()
  const uid = user?.uid ?? ''
  const emailVerified = user?.emailVerified === true
  const [token] = useState(
    () => query.get('invite') || (query.get('new') === '1' ? null : storedInvite(uid, Date.now())),
  )
  const [invite, setInvite] = useState<Pick<Invite, 'state' | 'wsId'>>({ state: token ? 'pending' : 'none' })
  const [isDead, setIsDead] = useState(false)
  const { error, attempt } = useAttempt((failure) =>
    mayBeDone(failure as Error)
      ? t('onboarding.err.inviteUnanswered')
      : errorText(t, failure) || t('onboarding.err.invite'),
  )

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
    // Whatever comes between, a mail to confirm or a lost connection, the next visit goes on from here. The
    // address keeps it for another account, should this be the wrong one.
    rememberInvite(uid, token, Date.now())
    if (query.get('invite') !== token) setQuery({ invite: token }, { replace: true })
    if (emailVerified) void accept()
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: it begins anew for another person, and once the address is confirmed.
  useEffect(() => begin(), [uid, emailVerified])

  return { ...invite, error, retry: isDead ? undefined : accept }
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
