import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { reached } from '../../../services/delivered.ts'
import type { WatchFlags } from '../../../services/watchDocument.ts'
import { editText } from '../editRules.ts'
import { type AutosaveState, useAutosave } from '../useAutosave.ts'
import { useLiveEdit } from '../useLiveEdit.ts'
import { type SharedRecords, saveOver } from './sharedRecords.ts'

const FROM_SERVER: WatchFlags = { fromCache: false, isPending: false }

interface SharedEditOptions<Item, Edit extends object> {
  records: SharedRecords<Item, Edit>
  wsId: string
  uid: string
  id: string
  canEdit: boolean
  /** Takes over what is typed at this moment, before anything else changes the edit. */
  commit?: () => void
  saveAfterMs?: number
}

/** One record that several people may write on, as it is being written, beside the one that is stored. */
export function useSharedEdit<Item extends { updatedAt?: Date }, Edit extends object>(
  options: SharedEditOptions<Item, Edit>,
) {
  const { records, wsId, uid, id, canEdit, commit, saveAfterMs } = options
  const { t } = useT()
  const [record, setRecord] = useState<Item | null>(null)
  const [editOf] = useState(records.reader)
  const [isClosing, setClosing] = useState(false)

  const hear = useRef((_stored: Item | null, _flags: WatchFlags) => {})
  /** The listener may be slower than the answer to a save: then it tells of what is over. */
  const savedAt = useRef<Date>(undefined)
  const isOld = (stored: Item | null) =>
    Boolean(savedAt.current && stored?.updatedAt && stored.updatedAt < savedAt.current)

  const written = useLiveEdit<Item, Edit>({
    wsId,
    uid,
    id,
    arrival: id,
    opened: null,
    beginning: records.rules.empty,
    rules: records.rules,
    editOf,
    isDraft: records.isDraft,
    watch(_id, onData, onError) {
      hear.current = (stored, flags) => {
        // What others write comes in beside what is being typed here, never in its place.
        commit?.()
        onData(stored, flags)
      }
      return records.watch(
        wsId,
        id,
        (stored, flags) => !isOld(stored) && hear.current(stored, flags),
        onError,
      )
    },
    newId: () => id,
    needsServer: true,
    async write(write) {
      const stored = await saveOver(records, editOf, { wsId, uid, ...write })
      if (!stored) return
      savedAt.current = stored.updatedAt
      hear.current(stored, FROM_SERVER)
    },
    notFound: t(records.notFound),
    onTake: setRecord,
    onBeginAgain: () => {},
  })
  const { store, edit, latest, isOpen, isContested, isGone } = written

  const isDraft = record !== null && records.isDraft(record)
  const { label, flush } = useAutosave({
    store,
    edit,
    latest,
    maySave: isOpen && isDraft && canEdit && !isGone && !isContested,
    isSaving: isClosing,
    keepsTrying: true,
    afterMs: saveAfterMs,
    save: () => store.save(() => latest.current),
    onSaved: () => {},
  })

  // Somebody has deleted the record: whoever has only looked at it has lost nothing.
  const hasWritten = label !== '' || editText(edit) !== editText(store.stored)
  const letGo = useEffectEvent(written.revert)
  useEffect(() => {
    if (isGone && !hasWritten) letGo()
  }, [isGone, hasWritten])

  const isSlow = useIsSlow(label === 'saving')

  return {
    ...written,
    record,
    isDraft,
    saveState: saveStateOf(label, store.hasNews(edit), isSlow),
    flush,
    /** Deletes the record. Nothing that is still to be saved comes after it, unless that fails. */
    async closeFor(remove: () => Promise<unknown>) {
      setClosing(true)
      try {
        await reached(store.idle())
        store.isClosed = true
        await remove()
      } catch (failure) {
        store.isClosed = false
        throw failure
      } finally {
        setClosing(false)
      }
    },
    /** Fails unless the server itself has the last change: what follows goes by what is there. */
    async settle() {
      commit?.()
      await reached(flush())
    },
    /** Looks at the server what the record is by now, without waiting for the listener. */
    async reload() {
      const stored = await records.read(wsId, id)
      hear.current(stored, FROM_SERVER)
      return stored
    },
  }
}

/** "kept": on this device, until there is a connection. */
export type SaveState = '' | 'saving' | 'saved' | 'kept' | 'failed'

function saveStateOf(label: AutosaveState, hasNews: boolean, isSlow: boolean): SaveState {
  if (label === 'saving') return isSlow ? 'kept' : 'saving'
  if (!hasNews) return label && 'saved'
  if (label === 'waiting') return 'kept'
  return label === 'failed' ? 'failed' : 'saving'
}

const SLOW_MS = 5000

/** Whether it has gone on for so long that the person wonders where their words are. */
function useIsSlow(isRunning: boolean): boolean {
  const [isSlow, setSlow] = useState(false)
  useEffect(() => {
    if (!isRunning) return
    const timer = setTimeout(() => setSlow(true), SLOW_MS)
    return () => {
      clearTimeout(timer)
      setSlow(false)
    }
  }, [isRunning])
  return isSlow
}
