import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Post, PostEdit } from '../../../../../shared/posts/post.ts'
import { useIsShown } from '../../../components/hooks/useIsShown.ts'
import { isLostConnection } from '../../../i18n/errorText.ts'
import { undisturbed } from '../../../services/pageWork.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import type { PostStore, StoredPost } from './PostStore.ts'
import { editText, hasContent } from './postEdit.ts'
import type { PostTime } from './useKeptEdit.ts'

const AUTOSAVE_AFTER_MS = 1500
/** The device may be unable to write for a moment, as Safari is now and then after a change of page. */
const RETRY_AFTER_MS = 3000

export type SavingAction = 'save' | 'schedule' | 'publish'

interface AutosaveOptions {
  store: PostStore
  edit: PostEdit
  time: PostTime
  zone: string
  post: Post | null
  editable: boolean
  /** What came back from this device would write over somebody else's words. */
  isContested: boolean
  /** The button that is at work. */
  action: SavingAction | null
  onStored: (stored: StoredPost) => void
}

/** Saves a draft by itself, a moment after the last change and when its writer leaves. */
export function useAutosave({
  store,
  edit,
  time,
  zone,
  post,
  editable,
  isContested,
  action,
  onStored,
}: AutosaveOptions) {
  const [label, setLabel] = useState<'' | 'saving' | 'saved'>('')
  /** What was saved, or tried in vain, until the next change. */
  const [tried, setTried] = useState('')
  const isShown = useIsShown()

  const isDraft = !post || post.status === 'draft'
  // A new draft has no time yet. Where one is stored, every other screen goes by it.
  const isTimeChanged = time.stored !== '' && time.when !== time.stored && !time.isPartial
  const text = editText(edit) + (isTimeChanged && time.when)
  if (tried && tried !== text) setTried('')
  const isUnsaved =
    editable && isDraft && !isContested && hasContent(edit) && (isTimeChanged || store.hasNews(edit))

  /** While a question is open, or a save on its way, others may have changed what the press was about. */
  const latest = useRef(edit)
  useEffect(() => {
    latest.current = edit
  }, [edit])

  /** A post that was to go out by itself, or was stopped, loses its time; a draft keeps the one it is planned for. */
  function saveDraft() {
    if (isDraft && !isTimeChanged) return store.save(latest.current)
    const plannedAt = isDraft && parseLocalInput(time.when, zone)
    return store.save(latest.current, plannedAt ? { plannedAt } : { scheduledAt: null })
  }

  const save = useEffectEvent(async () => {
    if (store.isClosed) return
    setLabel('saving')
    try {
      onStored(await saveDraft())
      setLabel('saved')
    } catch (failure) {
      setLabel('')
      console.error('[composer] autosave', failure)
      if (isLostConnection(failure as Error)) setTimeout(() => setTried(''), RETRY_AFTER_MS)
    }
    setTried(text)
  })

  useEffect(() => {
    if (!isUnsaved || action || tried === text) return
    const timer = setTimeout(() => void save(), AUTOSAVE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [isUnsaved, action, text, tried])

  const saveBeforeLeaving = useEffectEvent(() => {
    if (!isUnsaved || store.isClosed || (action && action !== 'save')) return
    undisturbed(saveDraft)
      .then(onStored)
      .catch((failure) => console.error('[composer] autosave', failure))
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

  return { label: isDraft ? label : '', setLabel, saveDraft, latest }
}
