import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import type { PendingAccount } from '../../../../../shared/channels/connect.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { oauthPendingAccounts, oauthSelectAccounts, oauthStart } from '../../../data/channels/connect.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isNativeApp, openAuthPage, watchOAuthWindow } from '../../../services/nativeBridge.ts'
import { notify } from '../../../services/notices.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'
import { type ConnectAction, type ConnectState, connectRecovery, connectReducer } from './connectState.ts'
import { clearPendingConnect, readPendingConnect, savePendingConnect } from './pendingConnect.ts'

interface ConnectOptions {
  /** Asks whether accounts of another workspace may be moved here. */
  confirmMove?: (accounts: PendingAccount[]) => Promise<boolean>
}

export type ChannelConnect = ReturnType<typeof useChannelConnect>

/**
 * Connects accounts through the platform's consent page, which then redirects back to the client with the outcome in
 * the URL.
 */
export function useChannelConnect(wsId: string, { confirmMove }: ConnectOptions = {}) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const { search } = useLocation()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const [state, setState] = useState<ConnectState | null>(null)
  /** The newest state. `state` has it only after the next render. */
  const latestState = useRef<ConnectState | null>(null)
  /** Increases when a request is replaced or cancelled, so that its answer is ignored. */
  const generation = useRef(0)
  const handledOutcomes = useRef(new Set<string>())

  const dispatch = useCallback((action: ConnectAction) => {
    latestState.current = connectReducer(latestState.current, action)
    setState(latestState.current)
    return latestState.current
  }, [])

  async function request<Answer>(action: () => Promise<Answer>, onAnswer: (answer: Answer) => unknown) {
    const requestGeneration = generation.current
    try {
      await runUninterrupted(async () => {
        const answer = await action()
        if (requestGeneration === generation.current) await onAnswer(answer)
      })
    } catch (error) {
      if (requestGeneration !== generation.current) return
      clearPendingConnect()
      if ((error as { code?: unknown })?.code === 'functions/not-found') {
        dispatch({ type: 'returnedError', provider: '', error: 'expired state' })
        return
      }
      const message = errorText(t, error)
      dispatch({ type: 'fail', message })
      if (!isStillHere()) notify({ text: message, path: `/w/${wsId}/channels` })
    }
  }

  const load = (pendingId: string) =>
    request(
      () => oauthPendingAccounts({ wsId, pendingId }),
      ({ accounts }) => {
        const next = dispatch({ type: 'accounts', accounts })
        return next?.phase === 'saving' ? connectAccounts(pendingId, next.selected) : undefined
      },
    )

  const connectAccounts = (pendingId: string, channelIds: string[]) =>
    request(
      () => oauthSelectAccounts({ wsId, pendingId, channelIds }),
      ({ connected, publishDenied }) => dispatch({ type: 'saved', connected, publishDenied }),
    )

  function open(provider: string) {
    dispatch({ type: 'open', provider })
  }

  function close() {
    generation.current++
    clearPendingConnect()
    dispatch({ type: 'close' })
  }

  async function start() {
    const provider = latestState.current?.provider
    if (!provider) {
      close()
      return
    }
    generation.current++
    dispatch({ type: 'start' })
    savePendingConnect({ uid, wsId, provider })
    await request(
      () => oauthStart({ wsId, provider, ...(isNativeApp() && { native: true }) }),
      async ({ url }) => {
        // A person who has moved on to another screen is not redirected.
        const native = isStillHere() && (await openAuthPage(url)).native
        // The stored sign-in is for a client that restarts after a redirect. The native app opens a sheet instead.
        if (native) clearPendingConnect()
        dispatch({ type: 'redirected' })
      },
    )
  }

  async function save() {
    const { phase, selected = [], accounts = [], pendingId = '' } = latestState.current ?? {}
    if (phase !== 'pick' || selected.length === 0) return
    const moving = accounts.filter((one) => one.elsewhere && selected.includes(one.channelId))
    if (moving.length > 0 && confirmMove && !(await confirmMove(moving))) return
    dispatch({ type: 'save' })
    await connectAccounts(pendingId, selected)
  }

  async function retry() {
    const current = latestState.current
    const recovery = current && connectRecovery(current)
    // If the platform offered no accounts, the person has to sign in there again.
    if (!recovery || recovery === 'start' || current.error?.key === 'connect.err.noAccounts') {
      await start()
      return
    }
    dispatch({ type: 'retry' })
    if (recovery === 'load') await load(current.pendingId ?? '')
  }

  /** Handles the outcome in the URL or, without one, a sign-in that is not finished yet. */
  const handleReturn = useEffectEvent(() => {
    const query = new URLSearchParams(search)
    const pending = readPendingConnect()
    const isForThisUserAndWorkspace = pending?.wsId === wsId && pending.uid === uid
    const provider = query.get('provider') || (isForThisUserAndWorkspace ? pending.provider : '')
    const [pendingId, error, connected] = ['pending', 'error', 'connected'].map((key) => query.get(key))
    const outcome = pendingId || error || connected
    if (!outcome) {
      if (!isForThisUserAndWorkspace || latestState.current) return
      clearPendingConnect()
      dispatch({ type: 'resumeClosed', provider })
      return
    }
    navigate({ search: '' }, { replace: true })
    if (handledOutcomes.current.has(outcome)) return
    handledOutcomes.current.add(outcome)
    clearPendingConnect()
    generation.current++
    if (pendingId) {
      dispatch({ type: 'close' })
      dispatch({ type: 'returned', provider, pendingId })
      void load(pendingId)
    } else if (error) {
      dispatch({ type: 'close' })
      dispatch({ type: 'returnedError', provider, error, errorCode: query.get('errorCode') })
    } else {
      dispatch({ type: 'open', provider })
      dispatch({ type: 'saved', connected })
    }
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies(search): a new URL may contain an outcome.
  useEffect(() => {
    if (wsId) handleReturn()
  }, [wsId, search])

  // Whoever opens another screen has given up the connection.
  useEffect(() => clearPendingConnect, [])

  const isOpen = state !== null
  useEffect(() => {
    if (!isOpen) return
    return watchOAuthWindow(() => dispatch({ type: 'windowClosed' }))
  }, [isOpen, dispatch])

  return { state, open, close, toggle: (id: string) => dispatch({ type: 'toggle', id }), start, save, retry }
}
