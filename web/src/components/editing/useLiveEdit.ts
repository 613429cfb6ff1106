import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import { writesKept } from '../../services/database.ts'
import { holdingPage } from '../../services/pageWork.ts'
import { dropUnsaved, readUnsaved } from '../../services/unsaved.ts'
import type { WatchFlags } from '../../services/watchDocument.ts'
import { EditStore, type EditWrite } from './EditStore.ts'
import type { EditRules } from './editRules.ts'
import { isOfNewRecord, type KeptEdit, keepRefused, renameKept } from './keptEdits.ts'
import { forgetNewRecord, rememberNewRecord } from './newRecords.ts'
import { type KeptBeside, useKeptEdit } from './useKeptEdit.ts'

interface LiveEditOptions<Item, Edit, How> {
  wsId: string
  uid: string
  /** The record; none for a new one until its first save. */
  id: string | undefined
  /** Names this editor in the history. */
  arrival: string
  /** The record as another screen has shown it. */
  opened: Item | null
  /** What a new record begins with. */
  beginning: Edit
  rules: EditRules<Edit>
  editOf: (item: Item) => Edit
  /** Whether nothing happens to the record by itself. */
  isDraft: (item: Item) => boolean
  watch: (
    id: string,
    onData: (item: Item | null, flags: WatchFlags) => void,
    onError: (error: Error) => void,
  ) => () => void
  newId: () => string
  /** Settles when the server has the record. By then nothing of it needs to lie on the device (`dropSaved`). */
  write: (write: EditWrite<Edit, How>) => Promise<unknown>
  /** It fails without a connection, and never waits for one on the device. */
  needsServer?: boolean
  /** Says that there is no such record. */
  notFound: string
  /** Called with each stored version that the edit is brought together with. */
  onTake: (stored: Item) => void
  /** The server has never had the record: the next save creates it. */
  onBeginAgain: () => void
  beside?: KeptBeside
}

/**
 * A record as it is being written, beside the record as it is stored. Until the stored one has come, there is
 * nothing to write on; what comes later from elsewhere is taken over where nobody has changed it here.
 */
export function useLiveEdit<Item, Edit extends object, How = never>(
  options: LiveEditOptions<Item, Edit, How>,
) {
  const { wsId, uid, id, arrival, opened, rules, editOf } = options
  const { t } = useT()
  const [edit, show] = useState<Edit>(() => (opened ? editOf(opened) : options.beginning))
  const [isOpen, setIsOpen] = useState(!id || opened !== null)
  /** Somebody has deleted the record while it was open here. */
  const [isGone, setIsGone] = useState(false)
  /** Why the record can't be shown yet. */
  const [missing, setMissing] = useState('')
  const [tries, setTries] = useState(0)

  /** Others may have changed what a press was about, while a question was open, or an instant before it is drawn. */
  const latest = useRef(edit)
  const setEdit = useCallback((change: (held: Edit) => Edit) => {
    latest.current = change(latest.current)
    show(latest.current)
  }, [])

  const keepFirst = useRef(() => {})
  const [store] = useState(
    () =>
      new EditStore<Edit, How>({
        id: id ?? null,
        edit: opened ? editOf(opened) : rules.empty,
        rules,
        newId: options.newId,
        needsServer: options.needsServer,
        write: (write) => {
          // What is written is let go of there.
          keepFirst.current()
          const landed = options.write(write)
          if (write.create) {
            rememberNewRecord(arrival, write.id)
            renameKept(uid, arrival, write.id)
            landed.catch(() => forgetNewRecord(arrival))
            // Its writer may have left the editor, and then no screen leads to its words.
            void holdingPage(writesKept)
          }
          return landed
        },
        kept: writesKept,
        onRefused: (refusedId, words) => keepRefused(wsId, uid, refusedId, words, rules.empty),
      }),
  )

  const name = store.id ?? arrival
  const { compareWith, keepNow, ...kept } = useKeptEdit({
    wsId,
    uid,
    name,
    isNew: !id,
    isOpen,
    isGone,
    rules,
    store,
    edit,
    latest,
    setEdit,
    beside: options.beside,
  })

  useEffect(() => {
    keepFirst.current = keepNow
  }, [keepNow])

  /** Lays what is written here over what is stored now. */
  function take(stored: Item) {
    const next = editOf(stored)
    const before = store.take(next)
    compareWith(before, next, options.isDraft(stored))
    setEdit((held) => rules.merge(before, held, next))
    options.onTake(stored)
  }

  /** Nothing is stored of the record; what was written of it may still lie on this device. */
  function openMissing(fromCache: boolean) {
    const words = fromCache ? null : readUnsaved(uid, name)
    if (!words) setMissing(fromCache ? t('error.unreachable') : options.notFound)
    else loseStored()
  }

  /** Somebody has deleted the record, unless the server has never had it. */
  function loseStored() {
    const words = readUnsaved<KeptEdit<Edit>>(uid, name)
    if (words && isOfNewRecord(words, rules.empty)) {
      store.beginAgain()
      options.onBeginAgain()
    } else {
      store.isClosed = true
      setIsGone(true)
    }
    setIsOpen(true)
  }

  const lookAgain = useEffectEvent(() => {
    if (store.exists && !store.isClosed) loseStored()
  })

  const follow = useEffectEvent((stored: Item | null, { fromCache, isPending }: WatchFlags) => {
    if (!stored) {
      if (!isOpen) openMissing(fromCache)
      // Whether its first save was refused is heard of in the same breath.
      else if (!fromCache) setTimeout(lookAgain)
      return
    }
    // What this device has only sent may still be refused, and then nothing written here may go with it.
    if (!isOpen || !isPending) take(stored)
    setMissing('')
    setIsOpen(true)
  })

  const fail = useEffectEvent((error: Error) => {
    if (!isOpen) setMissing(errorText(t, error))
  })

  const watch = useEffectEvent(options.watch)

  // biome-ignore lint/correctness/useExhaustiveDependencies(tries): another try listens anew.
  useEffect(() => {
    if (!id) return
    return watch(
      id,
      (stored, flags) => follow(stored, flags),
      (error) => fail(error),
    )
  }, [id, tries])

  return {
    ...kept,
    name,
    edit,
    setEdit,
    latest,
    isOpen,
    isGone,
    missing,
    tryAgain: () => {
      setMissing('')
      setTries(tries + 1)
    },
    take,
    /** Gives up what was written here and not saved. */
    revert: () => {
      dropUnsaved(uid, name)
      setEdit(() => (isGone ? rules.empty : store.stored))
    },
    store,
  }
}
