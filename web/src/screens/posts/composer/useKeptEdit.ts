import { type Dispatch, type SetStateAction, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { PostEdit } from '../../../../../shared/posts/post.ts'
import { commonGround, isContested, mergeEdits } from '../../../../../shared/posts/postChanges.ts'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../../services/unsaved.ts'
import type { PostStore } from './PostStore.ts'
import { EMPTY_EDIT, editText, hasContent } from './postEdit.ts'

/** The time field, beside the time that is stored. */
export interface PostTime {
  when: string
  stored: string
  /** Somebody has emptied a part of the field, and is about to fill it. */
  isPartial?: boolean
}

/** What lies on the device of a post that somebody is writing. */
interface KeptEdit {
  wsId?: string
  edit: PostEdit
  /** What the edit was made from, and what of it was on its way. */
  before: PostEdit
  sent: PostEdit
  time: PostTime
}

export const readKept = (uid: string, name: string) => readUnsaved<KeptEdit>(uid, name)

/** Whether the words are of a post that the server has never had. */
export const isOfNewPost = ({ before }: KeptEdit): boolean => editText(before) === editText(EMPTY_EDIT)

/** Keeps the words of a new post that the server has refused. They may be older than what already lies there. */
export function keepRefused(wsId: string, uid: string, postId: string, words: PostEdit): void {
  const { edit = words, time = { when: '', stored: '' } } = readKept(uid, postId) ?? {}
  keepUnsaved(uid, postId, { wsId, edit, before: EMPTY_EDIT, sent: EMPTY_EDIT, time } satisfies KeptEdit)
}

/** Where the few words lie that the assistant writes the post from. */
export const briefNameOf = (name: string) => `brief.${name}`

/** Forgets what the server has taken. A time that was only picked stays. */
export function dropSaved(uid: string, name: string, saved: PostEdit, isTimeSaved: boolean): void {
  const kept = readKept(uid, name)
  if (!kept || editText(kept.edit) !== editText(saved)) return
  if (isTimeSaved || kept.time.when === kept.time.stored) dropUnsaved(uid, name)
  else keepUnsaved(uid, name, { ...kept, before: saved, sent: saved } satisfies KeptEdit)
}

/** A composer that began with no post goes on with the one that has come of it. */
export function renameKept(uid: string, from: string, to: string): void {
  for (const nameOf of [(name: string) => name, briefNameOf]) {
    const kept = readUnsaved(uid, nameOf(from))
    if (kept) keepUnsaved(uid, nameOf(to), kept)
    dropUnsaved(uid, nameOf(from))
  }
}

interface KeptEditOptions {
  wsId: string
  uid: string
  /** The post's id; the composer's own name before there is one. */
  name: string
  isNew: boolean
  isOpen: boolean
  /** The post is stored no longer. */
  isGone: boolean
  store: PostStore
  edit: PostEdit
  setEdit: Dispatch<SetStateAction<PostEdit>>
  time: PostTime
  setTime: Dispatch<SetStateAction<PostTime>>
}

/**
 * Keeps on the device what the server does not have yet, and brings it back when the post is opened again. Tells
 * of what has come back and is still not saved.
 */
export function useKeptEdit(options: KeptEditOptions) {
  const { wsId, uid, name, isNew, isOpen, isGone, store, edit, setEdit, time, setTime } = options
  const [found, setFound] = useState<'nothing' | 'words' | 'contested words'>()
  const lastName = useRef(name)
  const isKept = useRef(false)
  const mayDrop = useRef(false)
  const isUnsaved =
    (hasContent(edit) || edit.link !== '') &&
    (isGone || time.when !== time.stored || editText(edit) !== editText(store.stored))

  const restore = useEffectEvent(() => {
    const kept = readKept(uid, name)
    mayDrop.current = kept !== null
    if (!kept) {
      setFound('nothing')
      return
    }
    const before = commonGround(kept.before, kept.sent, edit)
    setFound(!isGone && isContested(before, kept.edit, edit) ? 'contested words' : 'words')
    setEdit((held) => (isGone ? kept.edit : mergeEdits(before, kept.edit, held)))
    const { when, stored } = kept.time
    // Somebody may have chosen another time since.
    if (when !== stored) setTime((held) => (held.stored && held.stored !== stored ? held : { ...held, when }))
  })

  useEffect(() => {
    if (isOpen) restore()
  }, [isOpen])

  useEffect(() => {
    if (!found) return
    if (lastName.current !== name) dropUnsaved(uid, lastName.current)
    lastName.current = name
    isKept.current =
      isUnsaved &&
      keepUnsaved(uid, name, { wsId, edit, before: store.stored, sent: store.sent, time } satisfies KeptEdit)
    // What lies there may be another tab's.
    if (!isUnsaved && mayDrop.current) dropUnsaved(uid, name)
    mayDrop.current = isUnsaved
  }, [found, isUnsaved, wsId, uid, name, edit, time, store])

  // Nobody finds their way back to a post that has no address yet: then the browser asks before the page goes.
  useEffect(() => {
    if (!isUnsaved) return
    const ask = (event: BeforeUnloadEvent) => {
      if (isNew || !isKept.current) event.preventDefault()
    }
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isUnsaved, isNew])

  /**
   * What came back may be older than what others have written since. And in a post that is to go out, their last word
   * may be that it is cancelled.
   */
  function compareWith(before: PostEdit, stored: PostEdit, isDraft: boolean) {
    const mayOverwrite = found === 'words' || (found === 'nothing' && !isDraft)
    if (mayOverwrite && isUnsaved && isContested(before, edit, stored)) setFound('contested words')
  }

  return {
    compareWith,
    isUnsaved,
    wasLeftBehind: found !== 'nothing' && isUnsaved,
    /** Somebody else has changed the same since: then the person decides. */
    isContested: found === 'contested words' && isUnsaved,
  }
}
