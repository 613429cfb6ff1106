import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { i18nError, isLostConnection, mayHaveSucceeded } from '../../i18n/errorText.ts'
import { lockSlot, markVisible } from '../../services/draftSlots.ts'
import { WIPE_PENDING } from '../../services/pendingWipe.ts'
import {
  clearSubmittedMark,
  dropUnsaved,
  lastAttempt,
  markSubmitted,
  readUnsaved,
  replaceUnsaved,
  storeUnsaved,
  submittedPath,
  subscribeToUnsaved,
} from '../../services/unsaved.ts'
import { requireDelivery } from '../../services/waitForDelivery.ts'
import { readStorage } from '../../utils/browserStorage.ts'
import { wait } from '../../utils/wait.ts'
import { useIsMounted } from '../hooks/useIsMounted.ts'

interface FormDraftOptions {
  /** Deletes the draft when the form unmounts. It still survives a reload. */
  deleteOnLeave?: boolean
}

/** An attempt to save, kept with the draft. A retry of the same fields reuses its id. */
interface Attempt<Fields> {
  newId: string
  sent: Fields
}

interface Saving<Fields> {
  sent: Fields
  /** What the previous attempt sent. The server may have saved it. */
  sentBefore?: Fields
  /** False once the person has undone the changes, or saved newer ones. */
  isLatest: () => boolean
}

interface SaveOptions<Fields, Answer> {
  /** The fields that the form shows once everything is saved. By default, the initial ones. */
  next?: Fields
  /** Waits for the answer without the usual time limit. */
  isLong?: boolean
  /**
   * Called if the person has changed the draft during the save. Returns the part that still needs saving, or null. By
   * default, that is the whole draft.
   */
  findUnsavedRest?: (typed: Fields, sent: Fields) => Fields | null
  /** `hasTypedOn`: the person has made changes during the save, which are still unsaved. */
  onSaved?: (answer: Answer, hasTypedOn: boolean) => void
}

/**
 * The fields of a form, kept as a draft in the browser's storage, so that they survive a reload. Without
 * `deleteOnLeave`, they also survive leaving the screen, and all tabs share them.
 */
export function useFormDraft<Fields extends object>(
  form: string,
  initial: Fields,
  { deleteOnLeave = false }: FormDraftOptions = {},
) {
  const uid = useAuth().user?.uid ?? ''
  const readDraft = () => ({ ...initial, ...readUnsaved<Fields>(uid, form) })
  const [fields, setFields] = useState(readDraft)
  const latest = useRef(fields)
  const isShown = useIsMounted()

  function show(typed: Fields) {
    // Keeps the order of the keys, because drafts are compared as JSON.
    latest.current = { ...initial, ...typed }
    setFields(latest.current)
  }

  const reloadDraft = useEffectEvent((name: string) => {
    if (name === form) show(readDraft())
  })
  useEffect(() => {
    if (!deleteOnLeave) return subscribeToUnsaved(uid, reloadDraft)
    // A draft stays while its save has no answer, and if the form closes because the session has expired. Only then is
    // `WIPE_PENDING` set: it marks the cached records to be wiped, not the drafts.
    return () => void (submittedPath(uid, form) || readStorage(WIPE_PENDING) || dropUnsaved(uid, form))
  }, [deleteOnLeave, uid, form])
  useEffect(() => markVisible(form), [form])

  function change(changes: Partial<Fields> | ((latest: Fields) => Partial<Fields>)) {
    const next = { ...latest.current, ...(typeof changes === 'function' ? changes(latest.current) : changes) }
    if (isSameJson(next, initial)) forget()
    else storeUnsaved(uid, form, next)
    show(next)
  }

  /** Applies a late result, such as an AI's suggestion, to the current draft, even after the form was unmounted. */
  function changeLate(buildChanges: (latest: Fields) => Partial<Fields>) {
    replaceUnsaved(uid, form, { ...readDraft(), ...buildChanges(readDraft()) })
  }

  const forget = () => dropUnsaved(uid, form)

  /**
   * Shows `next` and deletes the draft. Returns false and changes nothing if the fields are no longer those in `sent`.
   */
  function reset(sent: Fields, next = initial): boolean {
    if (!isSameJson(latest.current, sent)) return false
    // Another tab may have changed the draft meanwhile.
    if (isSameJson(readDraft(), sent)) forget()
    show(next)
    return true
  }

  /**
   * Saves the fields. The draft stays until the save has succeeded. `newId` stays the same for a retry of the same
   * text, so that no second record is created.
   */
  async function save<Answer>(
    write: (newId: string, saving: Saving<Fields>) => Promise<Answer>,
    { next = initial, isLong, findUnsavedRest, onSaved }: SaveOptions<Fields, Answer> = {},
  ): Promise<Answer> {
    // After unmounting, another instance of the form may have changed the draft.
    const sent = isShown() ? latest.current : readDraft()
    const last = lastAttempt<Attempt<Fields>>(uid, form)
    const newId = last && isSameJson(last.sent, sent) ? last.newId : crypto.randomUUID()
    const failedEntryKey = `sent.${newId}`
    const isLatest = () => lastAttempt<Attempt<Fields>>(uid, form)?.newId === newId
    if (!isSameJson(sent, initial)) storeUnsaved(uid, form, sent)
    const markAttempt = (path?: string) =>
      markSubmitted(uid, form, path, { newId, sent } satisfies Attempt<Fields>)
    markAttempt()

    function finish(answer: Answer) {
      if (!isLatest()) return
      const rest = isSameJson(readDraft(), sent)
        ? null
        : findUnsavedRest
          ? findUnsavedRest(readDraft(), sent)
          : readDraft()
      clearSubmittedMark(uid, form)
      replaceUnsaved(uid, form, rest)
      if (!rest) show(next)
      onSaved?.(answer, rest !== null)
    }

    // `landed` has no time limit, because the write may still succeed after `requireDelivery` has given up waiting.
    const name = `${uid} ${form}`
    const landed = queueWrite(name, () => write(newId, { sent, sentBefore: last?.sent, isLatest })).then(
      (answer) => {
        dropUnsaved(uid, failedEntryKey)
        finish(answer)
        return answer
      },
    )
    const saved = isLong ? landed : requireDelivery(landed)
    // The lock tells other tabs that this one is still saving the draft.
    void lockSlot(uid, form, async () => {
      while (writes.has(name)) await writes.get(name)
    })
    try {
      return await saved
    } catch (failure) {
      // If the person has replaced the text during the save, the failed text gets its own draft.
      if (!findUnsavedRest && !containsTexts(readDraft(), sent)) {
        storeUnsaved(uid, failedEntryKey, sent)
        markSubmitted(uid, failedEntryKey)
      }
      if (!isLostConnection(failure as Error)) {
        // This save has ended, so the draft no longer counts as being saved.
        if (isLatest()) markAttempt('')
        throw failure
      }
      const text = mayHaveSucceeded(failure as Error) ? 'error.keptUnanswered' : 'error.kept'
      throw Object.assign(i18nError(text, 'The words are kept on the device.'), { landed })
    }
  }

  /** The fields of the last attempt, which the server may have saved. */
  const lastSent = () => lastAttempt<Attempt<Fields>>(uid, form)?.sent

  return { fields, change, changeLate, forget, reset, save, lastSent }
}

/** Not `isSame`, because that treats null like a missing field. */
const isSameJson = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other)

const writes = new Map<string, Promise<unknown>>()

/** After this time, a write no longer waits for the previous one. */
const MAX_QUEUE_WAIT_MS = 10_000

/** Runs the writes of a form one after the other. A slow write could otherwise overwrite a newer one. */
async function queueWrite<Answer>(form: string, write: () => Promise<Answer>): Promise<Answer> {
  const last = writes.get(form)
  const written = last ? Promise.race([last, wait(MAX_QUEUE_WAIT_MS)]).then(write) : write()
  const ended = written.then(
    () => {},
    () => {},
  )
  writes.set(form, ended)
  void ended.then(() => writes.get(form) === ended && writes.delete(form))
  return written
}

/** Whether the fields still contain the text that was sent, perhaps with more. */
const containsTexts = <Fields extends object>(typed: Fields, sent: Fields): boolean =>
  Object.entries(sent).every(
    ([name, text]) => typeof text !== 'string' || String(typed[name as keyof Fields]).includes(text),
  )
