import { type RefObject, useEffect, useEffectEvent, useReducer, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { dropUnsaved, keepUnsaved, readUnsaved } from '../../services/unsaved.ts'
import type { EditStore } from './EditStore.ts'
import { type EditRules, editText } from './editRules.ts'
import type { KeptEdit } from './keptEdits.ts'

/** What an editor keeps on the device beside the edit. */
export interface KeptBeside {
  /** Its fields. The same object as long as nothing in it changes. */
  fields: object
  isUnsaved: boolean
  /** What lies on the device may be without it. */
  restore: (kept: object) => void
}

interface KeptEditOptions<Edit extends object, How> {
  wsId: string
  uid: string
  /** The record's id; the editor's own name before there is one. */
  name: string
  isNew: boolean
  isOpen: boolean
  /** The record is stored no longer. */
  isGone: boolean
  rules: EditRules<Edit>
  store: EditStore<Edit, How>
  edit: Edit
  /** With what is not drawn yet. */
  latest: RefObject<Edit>
  setEdit: (change: (held: Edit) => Edit) => void
  beside?: KeptBeside
}

/**
 * Keeps on the device what the server does not have yet, and brings it back when the record is opened again. Tells
 * of what has come back and is still not saved.
 */
export function useKeptEdit<Edit extends object, How>(options: KeptEditOptions<Edit, How>) {
  const { wsId, uid, name, isNew, isOpen, isGone, rules, store, edit, latest, setEdit, beside } = options
  const [found, setFound] = useState<'nothing' | 'words' | 'contested words'>()
  const lastName = useRef(name)
  const isKept = useRef(false)
  const mayDrop = useRef(false)
  const { keepSoon, keepNow } = useKeeping()
  const isUnsaved =
    rules.hasContent(edit) &&
    (isGone || beside?.isUnsaved === true || editText(edit) !== editText(store.stored))

  const restore = useEffectEvent(() => {
    const kept = readUnsaved<KeptEdit<Edit>>(uid, name)
    mayDrop.current = kept !== null
    if (!kept) {
      setFound('nothing')
      return
    }
    const before = rules.commonGround(kept.before, kept.sent ?? kept.before, edit)
    setFound(!isGone && rules.isContested(before, kept.edit, edit) ? 'contested words' : 'words')
    setEdit((held) => (isGone ? kept.edit : rules.merge(before, kept.edit, held)))
    beside?.restore(kept)
  })

  useEffect(() => {
    if (isOpen) restore()
  }, [isOpen])

  // What has come back is saved: from then on the person writes as anybody does.
  if (found && found !== 'nothing' && !isUnsaved && editText(edit) === editText(store.stored))
    setFound('nothing')

  const besideFields = beside?.fields
  useEffect(() => {
    if (!found) return
    if (lastName.current !== name) dropUnsaved(uid, lastName.current)
    lastName.current = name
    if (isUnsaved) {
      keepSoon(() => {
        const sent = store.hasNews(store.stored) ? store.sent : undefined
        const kept = { wsId, edit, before: store.stored, sent } satisfies KeptEdit<Edit>
        isKept.current = keepUnsaved(uid, name, { ...kept, ...besideFields })
      })
    } else {
      keepSoon(undefined)
      isKept.current = false
      // What lies there may be another tab's.
      if (mayDrop.current) dropUnsaved(uid, name)
    }
    mayDrop.current = isUnsaved
  }, [found, isUnsaved, wsId, uid, name, edit, besideFields, store, keepSoon])

  /** What was typed last may come only as the editor closes, too late to be drawn. */
  const keepLast = useEffectEvent(() => {
    const last = latest.current
    if (!found || store.isClosed || last === edit || !rules.hasContent(last)) return
    if (editText(last) === editText(store.stored)) return
    const kept = { wsId, edit: last, before: store.stored, sent: store.sent } satisfies KeptEdit<Edit>
    keepUnsaved(uid, name, { ...kept, ...besideFields })
  })
  useEffect(() => () => keepLast(), [])

  // Nobody finds their way back to a record that has no address yet: then the browser asks before the page goes.
  useEffect(() => {
    if (!isUnsaved) return
    const ask = (event: BeforeUnloadEvent) => {
      keepNow()
      if (isNew || !isKept.current) event.preventDefault()
    }
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isUnsaved, isNew, keepNow])

  /**
   * What came back may be older than what others have written since. And in a record that is to go out, their last
   * word may be that it is cancelled.
   */
  function compareWith(before: Edit, stored: Edit, isDraft: boolean) {
    const mayOverwrite = found === 'words' || (found === 'nothing' && !isDraft)
    if (mayOverwrite && isUnsaved && rules.isContested(before, edit, stored)) setFound('contested words')
  }

  return {
    compareWith,
    keepNow,
    isUnsaved,
    wasLeftBehind: found !== 'nothing' && isUnsaved,
    /** Somebody else has changed the same since: then the person decides. */
    isContested: found === 'contested words' && isUnsaved,
    /** The person has decided: their words count. */
    insist: () => setFound('words'),
  }
}

/** Typing goes on beside it: what is long takes its time to be written on the device. */
const KEEP_AFTER_MS = 500

/** Does the latest of what is to be done a moment later, or at once when the editor or the page goes. */
function useKeeping() {
  const [keeping] = useState(() => {
    let latest: (() => void) | undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    function keepNow() {
      clearTimeout(timer)
      timer = undefined
      latest?.()
      latest = undefined
    }
    return {
      keepNow,
      keepSoon(keep: (() => void) | undefined) {
        latest = keep
        if (document.visibilityState === 'hidden') keepNow()
        else timer ??= setTimeout(keepNow, KEEP_AFTER_MS)
      },
    }
  })

  const [, draw] = useReducer((times: number) => times + 1, 0)
  useEffect(() => {
    const { keepNow } = keeping
    const handleHide = () => {
      if (document.visibilityState !== 'hidden') return
      // What was typed last may not be drawn yet.
      flushSync(draw)
      keepNow()
    }
    document.addEventListener('visibilitychange', handleHide)
    return () => {
      document.removeEventListener('visibilitychange', handleHide)
      keepNow()
    }
  }, [keeping])

  return keeping
}
