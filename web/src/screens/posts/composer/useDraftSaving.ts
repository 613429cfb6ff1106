import type { RefObject } from 'react'
import type { Post, PostEdit } from '../../../../../shared/posts/post.ts'
import { useAutosave } from '../../../components/editing/useAutosave.ts'
import { parseLocalInput } from '../../../utils/time.ts'
import type { PostTime } from './keptPost.ts'
import { hasContent } from './postEdit.ts'
import type { PostStore, SavedPost } from './usePostEdit.ts'

export type SavingAction = 'save' | 'schedule' | 'publish'

interface DraftSavingOptions {
  store: PostStore
  edit: PostEdit
  latest: RefObject<PostEdit>
  time: PostTime
  zone: string
  post: Post | null
  /** It is scheduled by itself as soon as its workspace is open again. */
  isHeld: boolean
  editable: boolean
  /** What came back from this device would write over somebody else's words. */
  isContested: boolean
  /** The button that is at work. */
  action: SavingAction | null
  onSaved: (saved: SavedPost) => void
}

/** Saves a post as a draft, and a draft also by itself. */
export function useDraftSaving(options: DraftSavingOptions) {
  const { store, edit, latest, time, zone, post, isHeld, editable, isContested, action, onSaved } = options
  const isDraft = !post || post.status === 'draft'
  // A new draft has no time yet. Where one is stored, every other screen goes by it.
  const isTimeChanged = time.stored !== '' && time.when !== time.stored && !time.isPartial
  const isGoingOut = action === 'schedule' || action === 'publish'

  /** A post that was to go out by itself, or was stopped, loses its time; a draft keeps the one it is planned for. */
  function saveDraft() {
    if (isDraft && !isTimeChanged) return store.save(latest.current, { staysDraft: isHeld })
    const plannedAt = isDraft && parseLocalInput(time.when, zone)
    return store.save(latest.current, plannedAt ? { plannedAt, staysDraft: isHeld } : { scheduledAt: null })
  }

  const { label, setLabel } = useAutosave({
    store,
    edit,
    latest,
    maySave: editable && isDraft && !isContested && !isGoingOut && hasContent(edit),
    beside: isTimeChanged ? time.when : undefined,
    isSaving: action !== null,
    save: saveDraft,
    onSaved,
  })

  return { label: isDraft && (label === 'saving' || label === 'saved') ? label : '', setLabel, saveDraft }
}
