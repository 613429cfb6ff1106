/*
 * Reads the live profile of a channel and returns it with a loading state and a way to try again.
 * The effect runs on mount and again when the channel, the time of the last save, the count of
 * tries or `t` changes.
 */
import { useEffect, useState } from 'react'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { getMessengerProfile, type LiveAnswer } from '../../data/channels/chatMenu.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'

export interface LiveView extends LiveAnswer {
  /** Until the first answer. */
  loading: boolean
  retry: () => void
}

/** What Meta shows now, read again after each save. */
export function useLiveProfile(wsId: string, { id: channelId, messengerProfile }: Channel): LiveView {
  const { t } = useT()
  const [view, setView] = useState<Omit<LiveView, 'retry'>>({ loading: true })
  const [tries, setTries] = useState(0)
  const savedAt = timestampMs(messengerProfile?.syncedAt)

  // biome-ignore lint/correctness/useExhaustiveDependencies(savedAt): a save changes what Meta shows.
  // biome-ignore lint/correctness/useExhaustiveDependencies(tries): each reads once more.
  useEffect(() => {
    // Each run has its own flag. After a change or an unmount, a late answer of an older run is
    // ignored.
    let isCurrent = true
    function show(answer: LiveAnswer) {
      if (isCurrent) setView({ ...answer, loading: false })
    }
    // A failed request becomes an answer with an error, so `loading` ends in both cases.
    getMessengerProfile({ wsId, channelId }).then(show, (error) =>
      show({ error: 'failed', message: errorText(t, error) }),
    )
    return () => {
      isCurrent = false
    }
  }, [wsId, channelId, savedAt, tries, t])

  function retry() {
    setView({ loading: true })
    setTries(tries + 1)
  }

  return { ...view, retry }
}
