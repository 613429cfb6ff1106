import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isSame } from '../../../../shared/merging.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { ifLeft } from '../../services/places.ts'
import { keepUnsaved, noteWritten, readUnsaved, useWritten, writtenIn } from '../../services/unsaved.ts'
import { askOverwrite, isSaid, picked, theirChanges } from './overwriting.ts'
import { useKeptFields } from './useKeptFields.ts'

/** What somebody has typed into a record. */
export interface RecordEdit<Fields> {
  /** What was stored when they began with each field. */
  before?: Fields
  /** Only what they changed: the rest may change elsewhere meanwhile. */
  changes: Partial<Fields>
}

/** Throws where a save would replace what its writer has not seen. It gets the record as the server has it. */
export type OverwriteCheck<Fields> = (now: Fields) => void

interface RecordSave<Fields, Answer> {
  /**
   * Writes the changed fields alone, over what the server has by then, once `check` has let them through. `newId` is
   * for a record that is yet to be made.
   */
  write: (changes: Partial<Fields>, check: OverwriteCheck<Fields>, newId: string) => Promise<Answer>
  /** Goes into the record too, over what was typed. Its person has seen it beside what the form says. */
  more?: Partial<Fields>
  /** How people read what somebody else has saved meanwhile. */
  describe: (theirs: Partial<Fields>) => string[]
  /** Called once it is saved, unless somebody has typed on. */
  onSaved?: (answer: Answer) => void
}

/** The writer has to decide first, or has taken back what was to be saved. */
class Stopped extends Error {}

/** What is typed into a record, over what is stored. It is kept under the name `keptAs`. */
export function useRecordEdit<Fields extends object>(keptAs: string, stored: Fields) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  useState(() => renameKept(uid, keptAs))
  const kept = useKeptFields<RecordEdit<Fields>>(keptAs, { changes: {} })
  const [base, noteWrite] = useWithWritten(uid, keptAs, stored)
  const { before = base, changes } = kept.fields

  const change = (news: Partial<Fields>) =>
    kept.change((typed) => withoutSame(base, typedOver(base, typed, news), kept.lastSent()?.changes))
  /**
   * Takes in what was long in coming. `newsFor` gets what has been changed by then, perhaps after the form was left;
   * `storedNow` is what the record says by then.
   */
  const changeLate = (newsFor: (changes: Partial<Fields>) => Partial<Fields>, storedNow = base) =>
    kept.changeLate((typed) => typedOver(storedNow, typed, newsFor(typed.changes)))

  /** The record says already what was sent. Its answer may still come, or was lost. */
  const hasArrived =
    isFilled(changes) &&
    namesIn(changes).every(
      (name) => isSaid(base[name], changes[name]) && !isSaid(before[name], changes[name]),
    ) &&
    isSame(kept.lastSent()?.changes, changes)
  const letGo = useEffectEvent(() => kept.reset(kept.fields))
  useEffect(() => {
    if (!hasArrived) return
    // Whoever waits for the answer, in any tab, sees to the words. What they keep is read here by the second look.
    let wasLeft: boolean | null = null
    const timer = setInterval(async () => {
      wasLeft = await ifLeft(uid, keptAs, () => (wasLeft ? letGo() : true))
    }, 1500)
    return () => clearInterval(timer)
  }, [hasArrived, uid, keptAs])

  /** What a save may replace: its writer's own words, whose answer got lost, and what they have agreed to. */
  const known = useRef<Partial<Fields>[]>([])

  /**
   * Saves what was typed, and asks first where somebody else has changed the same since it was read. False: then the
   * person keeps what is there. Whoever has typed on by then goes on with that.
   */
  async function save<Answer>(options: RecordSave<Fields, Answer>): Promise<boolean> {
    const { write, more = {}, describe, onSaved } = options
    for (;;) {
      let theirs: Partial<Fields> = {}
      let written: Written<Fields> | undefined
      try {
        await kept.save(
          (newId, { sent: { before: seen = {}, changes: news }, sentBefore, isWanted }) => {
            known.current.push(sentBefore?.changes ?? {})
            const check = (now: Fields) => {
              const all = { ...news, ...more }
              const read = { ...seen, ...picked(base, (name) => name in more) }
              written = { news: all, over: [read, now] }
              theirs = isWanted() ? theirChanges(now, read, all, known.current) : {}
              if (!isWanted() || isFilled(theirs)) throw new Stopped('Nothing is written yet.')
            }
            return write(news, check, newId)
          },
          {
            restOf,
            onSaved(answer, hasTypedOn) {
              known.current = []
              if (written) noteWrite(written)
              if (!hasTypedOn) onSaved?.(answer)
            },
          },
        )
        return true
      } catch (failure) {
        if (!(failure instanceof Stopped)) throw failure
      }
      if (!isFilled(theirs) || !(await askOverwrite(t, describe(theirs)))) return false
      known.current.push(theirs)
    }
  }

  return {
    /** As the record is, with what was saved from here a moment ago. */
    stored: base,
    fields: { ...base, ...changes },
    before,
    changes,
    hasChanges: isFilled(changes) && !hasArrived,
    change,
    changeLate,
    undo: () => kept.reset(kept.fields),
    save,
    forget: kept.forget,
    /** Keeps again what was forgotten but is still here. */
    keep: () => kept.change({}),
  }
}

/** Of earlier builds, a contact and a chat menu kept their words under other names. */
function renameKept(uid: string, name: string): void {
  const kept = readUnsaved<Record<'changes' | 'texts' | 'fields' | 'before' | 'was', object | undefined>>(
    uid,
    name,
  )
  const changes = kept?.texts ?? kept?.fields
  if (changes && !kept?.changes) keepUnsaved(uid, name, { before: kept?.before ?? kept?.was, changes })
}

interface Written<Fields> {
  news: Partial<Fields>
  /** What the record may still say. */
  over: Partial<Fields>[]
}

/** The record with what was written on this device a moment ago, until its listener, which may be slower, says so. */
function useWithWritten<Fields extends object>(uid: string, form: string, stored: Fields) {
  const writes = useWritten<Written<Fields>>(uid, form)
  let fields = stored
  const late = writes.filter(({ news, over }) => {
    const names = namesIn(news)
    const isTold = names.every((name) => isSame(fields[name], news[name]))
    const isOld = names.every((name) => over.some((one) => isSame(fields[name], one[name])))
    if (isTold || !isOld) return false
    fields = { ...fields, ...news }
    return true
  })
  const isTold = late.length < writes.length
  const forgetTold = useEffectEvent(() => noteWritten(uid, form, late))
  useEffect(() => {
    if (isTold) forgetTold()
  }, [isTold])
  const note = (written: Written<Fields>) => noteWritten(uid, form, [...writtenIn(uid, form), written])
  return [fields, note] as const
}

/** What was stored under the typed words has been seen as it was when they were begun, all the rest as it is now. */
function typedOver<Fields extends object>(
  now: Fields,
  { before, changes }: RecordEdit<Fields>,
  news: Partial<Fields>,
): RecordEdit<Fields> {
  const seen = Object.fromEntries(namesIn(changes).map((name) => [name, before?.[name]]))
  return { before: { ...now, ...seen }, changes: { ...changes, ...news } }
}

/** A field that says again what it has said is no change, unless something else was `sent` meanwhile. */
function withoutSame<Fields extends object>(
  now: Fields,
  { before = now, changes }: RecordEdit<Fields>,
  sent: Partial<Fields> = {},
): Partial<RecordEdit<Fields>> {
  const left = picked(
    changes,
    (name) => name in sent || !isSame(changes[name], now[name]) || !isSame(changes[name], before[name]),
  )
  return { before: isFilled(left) ? before : undefined, changes: left }
}

/** What is still to be saved of what somebody has typed on. */
function restOf<Fields extends object>(typed: RecordEdit<Fields>, { changes: saved }: RecordEdit<Fields>) {
  const changes = picked(
    typed.changes,
    (name) => !(name in saved && isSame(typed.changes[name], saved[name])),
  )
  return isFilled(changes) ? { before: { ...(typed.before as Fields), ...saved }, changes } : null
}

const namesIn = <Fields extends object>(fields: Partial<Fields>) => Object.keys(fields) as (keyof Fields)[]

const isFilled = (fields: object) => Object.keys(fields).length > 0
