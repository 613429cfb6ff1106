import { type RefObject, useEffect, useEffectEvent, useState } from 'react'
import { isLostConnection } from '../../i18n/errorText.ts'
import { isOffline } from '../../services/delivered.ts'
import { undisturbed } from '../../services/pageWork.ts'
import { useIsShown } from '../hooks/useIsShown.ts'
import type { EditStore, SavedEdit } from './EditStore.ts'
import { editText } from './editRules.ts'

const AUTOSAVE_AFTER_MS = 1500
/** The device may be unable to write for a moment, as Safari is now and then after a change of page. */
const RETRY_AFTER_MS = 3000
/** The server has refused it, for a reason that may pass. */
const RETRY_REFUSED_AFTER_MS = 15_000

/** "waiting": for a connection. */
export type AutosaveState = '' | 'saving' | 'saved' | 'waiting' | 'failed'

/** Whether the connection alone is to blame. That there is none, the browser tells by itself. */
function tellFailure(failure: unknown): boolean {
  const isLost = isLostConnection(failure as Error)
  if (!isLost || !isOffline()) console.error('[editing] autosave', failure)
  return isLost
}

interface AutosaveOptions<Edit extends object, How> {
  store: EditStore<Edit, How>
  edit: Edit
  latest: RefObject<Edit>
  /** Whether the record may be saved by itself as it is now. */
  maySave: boolean
  /** What there is to save beside the edit. */
  beside?: string
  /** Somebody has pressed a button that saves: nothing begins until it has ended, unless they leave. */
  isSaving: boolean
  /** Whether what the server refuses is tried again without a further change. */
  keepsTrying?: boolean
  /** How long after the last change it saves. */
  afterMs?: number
  save: () => Promise<SavedEdit<Edit, How>>
  onSaved: (saved: SavedEdit<Edit, How>) => void
}

/** Saves a record by itself, a moment after the last change and when its writer leaves. */
export function useAutosave<Edit extends object, How>(options: AutosaveOptions<Edit, How>) {
  const { store, edit, latest, maySave, beside, isSaving, keepsTrying, save, onSaved } = options
  const { afterMs = AUTOSAVE_AFTER_MS } = options
  const [label, setLabel] = useState<AutosaveState>('')
  /** What was saved, or tried in vain, until the next change. */
  const [tried, setTried] = useState('')
  const isShown = useIsShown()

  const text = `${editText(edit)} ${beside}`
  if (tried && tried !== text) {
    setTried('')
    // The next try has the whole of it.
    if (label === 'failed') setLabel('')
  }
  const hasNews = (now: Edit) => maySave && (beside !== undefined || store.hasNews(now))
  const isUnsaved = hasNews(edit)

  const saveInTime = useEffectEvent(async () => {
    // What a button is saving at this moment is not saved again: by then its record may be on its way to people.
    await store.idle()
    if (store.isClosed || !hasNews(latest.current)) return
    setLabel('saving')
    const tryAgain = (isLost: boolean) => {
      if (isLost || keepsTrying)
        setTimeout(() => setTried(''), isLost ? RETRY_AFTER_MS : RETRY_REFUSED_AFTER_MS)
    }
    try {
      const saved = await save()
      onSaved(saved)
      setLabel('saved')
      // What took too long may still fail.
      if (saved.isQueued) saved.landed.catch((failure) => tryAgain(tellFailure(failure)))
      // Others may have changed the same meanwhile, so that there is still something to save.
      else if (keepsTrying) tryAgain(true)
    } catch (failure) {
      const isLost = tellFailure(failure)
      setLabel(isLost ? 'waiting' : 'failed')
      tryAgain(isLost)
    }
    setTried(text)
  })

  useEffect(() => {
    if (!isUnsaved || isSaving || tried === text) return
    const timer = setTimeout(() => void saveInTime(), afterMs)
    return () => clearTimeout(timer)
  }, [isUnsaved, isSaving, text, tried, afterMs])

  /**
   * Saves at once what is not saved yet, and fails as the save does. What may wait on the device for a connection is
   * saved as soon as it lies there.
   */
  async function flush() {
    await store.idle()
    if (!store.isClosed && hasNews(latest.current)) onSaved(await save())
  }

  const saveBeforeLeaving = useEffectEvent(() => {
    undisturbed(flush).catch(tellFailure)
  })

  useEffect(() => {
    const handleHide = () => document.visibilityState === 'hidden' && saveBeforeLeaving()
    document.addEventListener('visibilitychange', handleHide)
    return () => {
      document.removeEventListener('visibilitychange', handleHide)
      // In development every screen is taken away once and put back at once.
      queueMicrotask(() => isShown() || saveBeforeLeaving())
    }
  }, [isShown])

  return { label, setLabel, flush }
}
