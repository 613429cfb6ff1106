import { useEffect, useState } from 'react'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { getMessengerProfile, type LiveProfileResult } from '../../data/channels/messengerProfile.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'

export interface LiveProfileState extends LiveProfileResult {
  loading: boolean
  retry: () => void
}

/** Loads the channel's greeting, menu and suggested questions as they are now at Meta. */
export function useMessengerProfile(
  wsId: string,
  { id: channelId, messengerProfile }: Channel,
): LiveProfileState {
  const { t } = useT()
  const [result, setResult] = useState<Omit<LiveProfileState, 'retry'>>({ loading: true })
  const [retries, setRetries] = useState(0)
  const savedAt = timestampMs(messengerProfile?.syncedAt)

  // biome-ignore lint/correctness/useExhaustiveDependencies(savedAt): a save changes the settings at Meta.
  // biome-ignore lint/correctness/useExhaustiveDependencies(retries): a retry loads the settings again.
  useEffect(() => {
    let isCurrent = true
    function showResult(answer: LiveProfileResult) {
      if (isCurrent) setResult({ ...answer, loading: false })
    }
    getMessengerProfile({ wsId, channelId }).then(showResult, (error) =>
      showResult({ error: 'failed', message: errorText(t, error) }),
    )
    return () => {
      isCurrent = false
    }
  }, [wsId, channelId, savedAt, retries, t])

  function retry() {
    setResult({ loading: true })
    setRetries(retries + 1)
  }

  return { ...result, retry }
}
