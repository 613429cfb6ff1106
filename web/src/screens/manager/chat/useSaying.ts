import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useIsShown } from '../../../components/ui/useIsShown.ts'
import { dropCachedSuggestions } from '../../../data/manager/suggestions.ts'
import { type CardRef, type NewMessage, newAttemptId } from '../../../data/manager/threads.ts'
import { useT } from '../../../i18n/useT.ts'
import { keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'
import {
  ask,
  type Draft,
  draftName,
  dropSaid,
  keepSaid,
  NO_DRAFT,
  readSaid,
  type Said,
  threadOf,
  withReturned,
} from './said.ts'

const TIME_TO_GO_MS = 2000

interface Place {
  wsId: string
  uid: string
  /** The thread that is shown; null for a new chat. */
  threadId: string | null
  messages: ManagerMessage[]
  /** Nothing can be said yet. */
  isWaiting: boolean
  onSay: (threadId: string) => void
}

interface Saying {
  isTyped?: boolean
  about?: CardRef
  /** Of a second try. */
  attemptId?: string
}

/** Says one thing at a time to the agent, and follows it until the answer is there, also after a reload. */
export function useSaying({ wsId, uid, threadId, messages, isWaiting, onSay }: Place) {
  const { t } = useT()
  const home = `/w/${wsId}/manager`
  const { error, fail, attempt } = useAttempt(undefined, { path: home })
  const isShown = useIsShown()
  const [said, setSaid] = useState(() => readSaid(uid, wsId))
  const [isThinking, setIsThinking] = useState(said !== null)
  const isBusy = useRef(isThinking)
  /** What the composer takes back. */
  const [returned, setReturned] = useState<Said>()
  /** A change to a card that did not get through. */
  const lastChange = useRef<NewMessage>(undefined)
  const threadNow = useRef(threadId)

  useEffect(() => {
    threadNow.current = threadId
  }, [threadId])

  // The message goes with what it tells of. The words are back in their field.
  const isLost = error === t('error.unreachable')
  const forget = useEffectEvent(() => fail(''))
  useEffect(() => {
    if (!isLost) return
    const listener = () => forget()
    window.addEventListener('online', listener)
    return () => window.removeEventListener('online', listener)
  }, [isLost])

  async function follow(next: Said): Promise<void> {
    try {
      await ask(next.message)
      dropSaid(uid, next)
      dropCachedSuggestions(wsId)
    } catch (failure) {
      // Whoever has left and come back is told by the chat that they see now.
      if (!isShown() && window.location.pathname.startsWith(home)) return
      giveBack(next)
      throw failure
    } finally {
      isBusy.current = false
      setIsThinking(false)
    }
  }

  function giveBack(next: Said): void {
    setSaid(null)
    if (!isShown()) {
      const draft = readUnsaved<Draft>(uid, draftName(wsId)) ?? NO_DRAFT
      keepUnsaved(uid, draftName(wsId), withReturned(draft, next))
      dropSaid(uid, next)
      return
    }
    // A page that is being loaded anew ends its calls first, and goes on with them afterwards.
    setTimeout(() => dropSaid(uid, next), TIME_TO_GO_MS)
    if (next.message.about) lastChange.current = next.message
    // A card that is on the screen takes its own words back.
    if (!next.message.about || threadNow.current !== threadOf(next)) setReturned(next)
  }

  /** The id of the same change, if it was tried before. */
  function idOfChange(text: string, about: CardRef | undefined): string | undefined {
    const last = lastChange.current
    const isSame =
      last?.text === text &&
      last.about?.messageId === about?.messageId &&
      last.about?.cardId === about?.cardId &&
      !messages.some(({ id }) => id === last.attemptId)
    return isSame ? last.attemptId : undefined
  }

  /** Resolves to whether it was taken, and fails with it. */
  async function say(words: string, { isTyped = false, about, attemptId }: Saying = {}): Promise<boolean> {
    const text = words.trim()
    if (!text || isWaiting || isBusy.current) return false
    isBusy.current = true
    fail('')
    const next: Said = {
      message: {
        wsId,
        threadId,
        text,
        about: about ?? null,
        attemptId: attemptId ?? idOfChange(text, about) ?? newAttemptId(wsId),
      },
      isTyped,
    }
    keepSaid(uid, next)
    setSaid(next)
    setIsThinking(true)
    onSay(threadOf(next))
    await follow(next)
    return true
  }

  const resume = useEffectEvent(() => {
    if (said) void attempt(() => follow(said))
  })
  useEffect(() => resume(), [])

  if (said && !said.hasArrived && messages.some(({ id }) => id === said.message.attemptId)) {
    setSaid({ ...said, hasArrived: true })
  }

  return { said, isThinking, returned, error, fail, attempt, say }
}
