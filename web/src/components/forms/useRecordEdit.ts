import { useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { isSame } from '../../utils/isSame.ts'
import { askOverwrite, theirChanges } from './overwriting.ts'
import { useKeptFields } from './useKeptFields.ts'

/** What somebody has typed into a record. */
export interface RecordEdit<Fields> {
  /** What was stored when they began with each field. */
  before?: Fields
  /** Only what they changed: the rest may change elsewhere meanwhile. */
  changes: Partial<Fields>
}

/** Throws where a save would replace what its writer has not seen. It gets the record as the server has it. */
export type Check<Fields> = (now: Fields) => void

interface RecordSave<Fields, Answer> {
  /**
   * Writes the changed fields alone, over what the server has by then, once `check` has let them through. `newId` is for
   * a record that is yet to be made.
   */
  write: (changes: Partial<Fields>, check: Check<Fields>, newId: string) => Promise<Answer>
  /** How people read what somebody else has saved meanwhile. */
  describe: (theirs: Partial<Fields>) => string[]
  /** Called once it is saved, unless somebody has typed on. */
  onSaved?: (answer: Answer) => void
}

class NotWritten extends Error {}

/** What is typed into a record, over what is stored. It is kept under the name `keptAs`. */
export function useRecordEdit<Fields extends object>(keptAs: string, stored: Fields) {
  const { t } = useT()
  const kept = useKeptFields<RecordEdit<Fields>>(keptAs, { changes: {} })
  const [base, showWritten] = useWithWritten(stored)
  const { before = base, changes } = kept.fields

  const change = (news: Partial<Fields>) =>
    kept.change((typed) => {
      const next = typedOver(base, typed, news)
      return kept.wasTried() ? next : withoutSame(base, next)
    })
  /**
   * Takes in what was long in coming. `newsFor` gets what has been changed by then, perhaps after the form was left;
   * `storedNow` is what the record says by then.
   */
  const changeLate = (newsFor: (changes: Partial<Fields>) => Partial<Fields>, storedNow = base) =>
    kept.changeLate((typed) => typedOver(storedNow, typed, newsFor(typed.changes)))

  /**
   * Saves what was typed, and asks first where somebody else has changed the same since it was read. False: then the
   * person keeps what is there. Whoever has typed on by then goes on with that.
   */
  async function save<Answer>({ write, describe, onSaved }: RecordSave<Fields, Answer>): Promise<boolean> {
    let agreed: Partial<Fields> = {}
    for (;;) {
      let theirs: Partial<Fields> = {}
      let showNews = () => {}
      try {
        await kept.save(
          (newId, { sent: { before: seen = {}, changes: news }, sentBefore, isWanted }) => {
            const check = (now: Fields) => {
              showNews = () => showWritten(news, seen, now)
              theirs = without(theirChanges(now, seen, news), agreed, sentBefore?.changes)
              if (!isWanted() || isFilled(theirs)) throw new NotWritten('Its writer decides first.')
            }
            return write(news, check, newId)
          },
          {
            restOf,
            onSaved(answer, hasTypedOn) {
              showNews()
              if (!hasTypedOn) onSaved?.(answer)
            },
          },
        )
        return true
      } catch (failure) {
        if (!(failure instanceof NotWritten)) throw failure
      }
      if (!isFilled(theirs) || !(await askOverwrite(t, describe(theirs)))) return false
      agreed = { ...agreed, ...theirs }
    }
  }

  return {
    /** As the record is, with what was saved from here a moment ago. */
    stored: base,
    fields: { ...base, ...changes },
    before,
    changes,
    hasChanges: isFilled(changes),
    change,
    changeLate,
    undo: () => kept.reset(kept.fields),
    save,
    forget: kept.forget,
    /** Keeps again what was forgotten but is still here. */
    keep: () => kept.change({}),
  }
}

interface Written {
  value: unknown
  /** What the record may still say. */
  older: unknown[]
}

/** The record with what was written from here a moment ago, until its listener, which may be slower, says so too. */
function useWithWritten<Fields extends object>(stored: Fields) {
  const [written, setWritten] = useState<Record<string, Written>>({})
  const isLate = ([name, { older }]: [string, Written]) =>
    older.some((value) => isSame(value, stored[name as keyof Fields]))
  const late = Object.entries(written).filter(isLate)
  if (late.length < Object.keys(written).length) setWritten(Object.fromEntries(late))

  const showWritten = (news: Partial<Fields>, ...over: Partial<Fields>[]) =>
    setWritten((last) => {
      const olderOf = (name: string) => [
        ...(last[name]?.older ?? []),
        ...over.map((fields) => fields[name as keyof Fields]),
      ]
      const entries = Object.entries(news).map(([name, value]) => [name, { value, older: olderOf(name) }])
      return { ...last, ...Object.fromEntries(entries) }
    })
  const values = Object.fromEntries(late.map(([name, { value }]) => [name, value]))
  return [late.length > 0 ? { ...stored, ...values } : stored, showWritten] as const
}

const isFilled = (fields: object) => Object.keys(fields).length > 0

/** In the fields that `changes` has. */
const saysSame = <Fields extends object>(one: Partial<Fields>, other: Partial<Fields>, changes: object) =>
  Object.keys(changes).every((name) => isSame(one[name as keyof Fields], other[name as keyof Fields]))

/** A field that was not touched until now has been seen as it is now. */
const typedOver = <Fields extends object>(
  now: Fields,
  { before, changes }: RecordEdit<Fields>,
  news: Partial<Fields>,
): RecordEdit<Fields> => ({
  before: {
    ...now,
    ...Object.fromEntries(Object.keys(changes).map((name) => [name, before?.[name as keyof Fields]])),
  },
  changes: { ...changes, ...news },
})

/** A field that says again what it has said is no change. */
function withoutSame<Fields extends object>(
  now: Fields,
  { before = now, changes }: RecordEdit<Fields>,
): Partial<RecordEdit<Fields>> {
  const isChange = ([name]: [string, unknown]) =>
    !saysSame(changes, now, { [name]: '' }) || !saysSame(changes, before, { [name]: '' })
  const left = Object.fromEntries(Object.entries(changes).filter(isChange)) as Partial<Fields>
  return { before: isFilled(left) ? before : undefined, changes: left }
}

/** What is still to be saved of what somebody has typed on. */
function restOf<Fields extends object>(typed: RecordEdit<Fields>, { changes: saved }: RecordEdit<Fields>) {
  const changes = without(typed.changes, saved)
  return isFilled(changes) ? { before: { ...(typed.before as Fields), ...saved }, changes } : null
}

/** What none of the others says too. */
const without = <Fields extends object>(
  fields: Partial<Fields>,
  ...others: (Partial<Fields> | undefined)[]
) =>
  Object.fromEntries(
    Object.entries(fields).filter(([name, value]) =>
      others.every((other) => !(other && name in other && isSame(value, other[name as keyof Fields]))),
    ),
  ) as Partial<Fields>
