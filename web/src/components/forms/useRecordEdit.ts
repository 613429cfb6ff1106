import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isSame } from '../../../../shared/merging.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { runIfNotOpen } from '../../services/draftSlots.ts'
import {
  readRecentlySaved,
  readUnsaved,
  rememberSaved,
  storeUnsaved,
  useRecentlySaved,
} from '../../services/unsaved.ts'
import { askOverwrite, findRemoteChanges, isSameContent, pickFields } from './overwriteCheck.ts'
import { useFormDraft } from './useFormDraft.ts'

export interface RecordEdit<Fields> {
  /** The stored record on which the changes are based. */
  before?: Fields
  changes: Partial<Fields>
}

/**
 * `now` is the record on the server. Throws if the save would overwrite newer changes, or is no longer the latest one.
 */
export type OverwriteCheck<Fields> = (now: Fields) => void

interface RecordSave<Fields, Answer> {
  /**
   * Call `check` before writing, to stop a save that would overwrite newer changes. `newId` stays the same if the save
   * is retried, so that no second record is created.
   */
  write: (changes: Partial<Fields>, check: OverwriteCheck<Fields>, newId: string) => Promise<Answer>
  /** Other fields that `write` saves too. The person is also asked before newer values of these are overwritten. */
  otherFields?: Partial<Fields>
  /** Describes newer values on the server, for the question whether to overwrite them. */
  describe: (remoteChanges: Partial<Fields>) => string[]
  /** Not called if the person has typed something new during the save. */
  onSaved?: (answer: Answer) => void
}

class SaveCancelled extends Error {}

export function useRecordEdit<Fields extends object>(draftKey: string, stored: Fields) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  useState(() => migrateDraft(uid, draftKey))
  const draft = useFormDraft<RecordEdit<Fields>>(draftKey, { changes: {} })
  const [base, rememberWrite] = useOptimisticRecord(uid, draftKey, stored)
  const { before = base, changes } = draft.fields

  const change = (news: Partial<Fields>) =>
    draft.change((typed) => dropUnchanged(base, addChanges(base, typed, news), draft.lastSent()?.changes))
  /** Applies a late result, such as an AI's suggestion, to the current changes, even after the form was unmounted. */
  const changeLate = (newsFor: (changes: Partial<Fields>) => Partial<Fields>, storedNow = base) =>
    draft.changeLate((typed) => addChanges(storedNow, typed, newsFor(typed.changes)))

  /** Whether the record already contains the changes that were sent. */
  const hasArrived =
    hasFields(changes) &&
    keysOf(changes).every(
      (name) => isSameContent(base[name], changes[name]) && !isSameContent(before[name], changes[name]),
    ) &&
    isSame(draft.lastSent()?.changes, changes)
  const discardDraft = useEffectEvent(() => draft.reset(draft.fields))
  useEffect(() => {
    if (!hasArrived) return
    // If a tab is still saving, it removes the draft when it is done. This tab removes the draft only if no tab is
    // saving at two checks in a row.
    let wasUnlocked: boolean | null = null
    const timer = setInterval(async () => {
      wasUnlocked = await runIfNotOpen(uid, draftKey, () => (wasUnlocked ? discardDraft() : true))
    }, 1500)
    return () => clearInterval(timer)
  }, [hasArrived, uid, draftKey])

  /**
   * Values that a save may overwrite without a question: those of the previous attempt, and those that the person has
   * agreed to replace.
   */
  const overwritable = useRef<Partial<Fields>[]>([])

  /**
   * Asks before it overwrites newer changes. Returns false if nothing was written, because the person cancelled, or has
   * meanwhile undone the changes or saved newer ones.
   */
  async function save<Answer>(options: RecordSave<Fields, Answer>): Promise<boolean> {
    const { write, otherFields = {}, describe, onSaved } = options
    for (;;) {
      let remoteChanges: Partial<Fields> = {}
      let written: Written<Fields> | undefined
      try {
        await draft.save(
          (newId, { sent: { before: seen = {}, changes: news }, sentBefore, isLatest }) => {
            overwritable.current.push(sentBefore?.changes ?? {})
            const check = (now: Fields) => {
              const all = { ...news, ...otherFields }
              const read = { ...seen, ...pickFields(base, (name) => name in otherFields) }
              written = { news: all, over: [read, now] }
              remoteChanges = isLatest() ? findRemoteChanges(now, read, all, overwritable.current) : {}
              if (!isLatest() || hasFields(remoteChanges)) throw new SaveCancelled('Nothing is written yet.')
            }
            return write(news, check, newId)
          },
          {
            findUnsavedRest: findRemaining,
            onSaved(answer, hasTypedOn) {
              overwritable.current = []
              if (written) rememberWrite(written)
              if (!hasTypedOn) onSaved?.(answer)
            },
          },
        )
        return true
      } catch (failure) {
        if (!(failure instanceof SaveCancelled)) throw failure
      }
      if (!hasFields(remoteChanges) || !(await askOverwrite(t, describe(remoteChanges)))) return false
      overwritable.current.push(remoteChanges)
    }
  }

  return {
    /** Includes changes that were just saved, even if the latest snapshot does not. */
    stored: base,
    fields: { ...base, ...changes },
    before,
    changes,
    hasChanges: hasFields(changes) && !hasArrived,
    change,
    changeLate,
    undo: () => draft.reset(draft.fields),
    save,
    forget: draft.forget,
    /** Writes the draft again after `forget`. */
    keep: () => draft.change({}),
  }
}

/** Drafts of earlier builds have `texts` or `fields` instead of `changes`, and `was` instead of `before`. */
function migrateDraft(uid: string, name: string): void {
  const kept = readUnsaved<Record<'changes' | 'texts' | 'fields' | 'before' | 'was', object | undefined>>(
    uid,
    name,
  )
  const changes = kept?.texts ?? kept?.fields
  if (changes && !kept?.changes) storeUnsaved(uid, name, { before: kept?.before ?? kept?.was, changes })
}

interface Written<Fields> {
  news: Partial<Fields>
  /** Older values, which the next snapshots may still contain. */
  over: Partial<Fields>[]
}

/** Optimistic updates: the record with changes that were just saved and that the snapshot does not contain yet. */
function useOptimisticRecord<Fields extends object>(uid: string, form: string, stored: Fields) {
  const writes = useRecentlySaved<Written<Fields>>(uid, form)
  let fields = stored
  const unreported = writes.filter(({ news, over }) => {
    const names = keysOf(news)
    const isReported = names.every((name) => isSame(fields[name], news[name]))
    const isOld = names.every((name) => over.some((one) => isSame(fields[name], one[name])))
    if (isReported || !isOld) return false
    fields = { ...fields, ...news }
    return true
  })
  const isReported = unreported.length < writes.length
  const forgetReported = useEffectEvent(() => rememberSaved(uid, form, unreported))
  useEffect(() => {
    if (isReported) forgetReported()
  }, [isReported])
  const rememberWrite = (written: Written<Fields>) =>
    rememberSaved(uid, form, [...readRecentlySaved(uid, form), written])
  return [fields, rememberWrite] as const
}

function addChanges<Fields extends object>(
  now: Fields,
  { before, changes }: RecordEdit<Fields>,
  news: Partial<Fields>,
): RecordEdit<Fields> {
  const seen = Object.fromEntries(keysOf(changes).map((name) => [name, before?.[name]]))
  return { before: { ...now, ...seen }, changes: { ...changes, ...news } }
}

/**
 * Drops fields that have their old value again. Fields in `sent`, the last attempt to save, stay: the server may have
 * stored the value that was sent, so the old one must be saved again.
 */
function dropUnchanged<Fields extends object>(
  now: Fields,
  { before = now, changes }: RecordEdit<Fields>,
  sent: Partial<Fields> = {},
): Partial<RecordEdit<Fields>> {
  const remaining = pickFields(
    changes,
    (name) => name in sent || !isSame(changes[name], now[name]) || !isSame(changes[name], before[name]),
  )
  return { before: hasFields(remaining) ? before : undefined, changes: remaining }
}

function findRemaining<Fields extends object>(
  typed: RecordEdit<Fields>,
  { changes: saved }: RecordEdit<Fields>,
) {
  const changes = pickFields(
    typed.changes,
    (name) => !(name in saved && isSame(typed.changes[name], saved[name])),
  )
  return hasFields(changes) ? { before: { ...(typed.before as Fields), ...saved }, changes } : null
}

const keysOf = <Fields extends object>(fields: Partial<Fields>) => Object.keys(fields) as (keyof Fields)[]

const hasFields = (fields: object) => Object.keys(fields).length > 0
