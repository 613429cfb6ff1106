import { useEffect, useEffectEvent, useState } from 'react'
import type { Post, PostEdit } from '../../../../../shared/posts/post.ts'
import type { PostStore, StoredPost } from './PostStore.ts'
import { editText, hasContent } from './postEdit.ts'
import { keepUnsaved } from './unsavedEdits.ts'
import type { SavingAction } from './useSaving.ts'

const AUTOSAVE_AFTER_MS = 1500

interface AutosaveOptions {
  store: PostStore
  edit: PostEdit
  when: string
  post: Post | null
  editable: boolean
  /** The button that is at work. */
  action: SavingAction | null
  onStored: (stored: StoredPost) => void
}

/** Saves a draft by itself, a moment after the last change and when its writer leaves. */
export function useAutosave({ store, edit, when, post, editable, action, onStored }: AutosaveOptions) {
  const [label, setLabel] = useState<'' | 'saving' | 'saved'>('')
  const [last, setLast] = useState({ text: '', hasFailed: false })

  const text = editText(edit)
  const isDraft = !post || post.status === 'draft'
  const isUnsaved = editable && hasContent(edit) && text !== store.storedText

  const save = useEffectEvent(async () => {
    // The end of the running one starts the time again.
    if (store.isSaving || store.isClosed) return
    setLabel('saving')
    let hasFailed = false
    try {
      onStored(await store.save(edit))
      setLabel('saved')
    } catch (failure) {
      hasFailed = true
      setLabel('')
      console.error('[composer] autosave', failure)
    }
    setLast({ text, hasFailed })
  })

  useEffect(() => {
    // A failure waits for the next change.
    const isHopeless = last.hasFailed && last.text === text
    if (!isUnsaved || !isDraft || action || isHopeless) return
    const timer = setTimeout(() => void save(), AUTOSAVE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [isUnsaved, isDraft, action, text, last])

  const saveBeforeLeaving = useEffectEvent(() => {
    if (!isUnsaved || store.isClosed || (action && action !== 'save')) return
    if (post && !isDraft) {
      keepUnsaved(post.id, { edit, when, basedOn: store.storedText })
      return
    }
    store
      .save(edit)
      .then(onStored)
      .catch((failure) => console.error('[composer] autosave', failure))
  })

  useEffect(() => {
    const handleHide = () => document.visibilityState === 'hidden' && saveBeforeLeaving()
    document.addEventListener('visibilitychange', handleHide)
    return () => {
      document.removeEventListener('visibilitychange', handleHide)
      saveBeforeLeaving()
    }
  }, [])

  // The browser asks before it closes or reloads the page: it leaves no time to save.
  useEffect(() => {
    if (!isUnsaved) return
    const ask = (event: BeforeUnloadEvent) => event.preventDefault()
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isUnsaved])

  return { label, setLabel }
}
