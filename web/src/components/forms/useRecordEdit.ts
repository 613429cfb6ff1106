import { useLayoutEffect, useRef, useState } from 'react'
import { useT } from '../../i18n/useT.ts'
import { isSame } from '../../utils/isSame.ts'
import { askOverwrite, theirChanges } from './overwriting.ts'
import { useKeptFields } from './useKeptFields.ts'

/** What somebody has typed into a record. */
export interface RecordEdit<Fields> {
  /** What was stored when they began. */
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

class Overtaken extends Error {}

/** What is typed into a record, over what is stored. It is kept under the name `keptAs`. */
export function useRecordEdit<Fields extends object>(keptAs: string, stored: Fields) {
  const { t } = useT()
  const kept = useKeptFields<RecordEdit<Fields>>(keptAs, { changes: {} })
  /** What was saved from here, until the record says so too. */
  const [saved, setSaved] = useState<{ over: Fields; changes: Partial<Fields> }>()
  const base = saved && isSame(stored, saved.over) ? { ...stored, ...saved.changes } : stored
  const isChange = ([name, value]: [string, unknown]) => !isSame(value, base[name as keyof Fields])
  const changes = Object.fromEntries(Object.entries(kept.fields.changes).filter(isChange)) as Partial<Fields>
  const before = kept.fields.before ?? base

  const latest = useRef({ stored, before, changes })
  useLayoutEffect(() => {
    latest.current = { stored, before, changes }
  })

  /** A field that was not touched until now has been seen as it is now. */
  const changed = (
    now: Fields,
    { before: seen, changes: earlier }: RecordEdit<Fields>,
    news: Partial<Fields>,
  ) => ({
    before: {
      ...now,
      ...Object.fromEntries(Object.keys(earlier).map((name) => [name, seen?.[name as keyof Fields]])),
    },
    changes: { ...earlier, ...news },
  })

  const change = (news: Partial<Fields>) => kept.change(changed(base, { before, changes }, news))
  /**
   * Takes in what was long in coming. `newsFor` gets what has been changed by then, perhaps after the form was left;
   * `storedNow` is what the record says by then.
   */
  const changeLate = (newsFor: (changes: Partial<Fields>) => Partial<Fields>, storedNow = stored) =>
    kept.changeLate((typed) => changed(storedNow, typed, newsFor(typed.changes)))
  const undo = () => kept.reset(kept.fields)

  /** What a save has sent from here: where its answer got lost, nobody else has written it. */
  const sent = useRef<Partial<Fields>>({})

  /**
   * Saves what was typed, and asks first where somebody else has changed the same since it was read. False: then the
   * person keeps what is there. Whoever has typed on by then goes on with that.
   */
  async function save<Answer>({ write, describe, onSaved }: RecordSave<Fields, Answer>): Promise<boolean> {
    let agreed: Partial<Fields> = {}
    for (;;) {
      const { stored: over, before: seen, changes: news } = latest.current
      let theirs: Partial<Fields> = {}
      const check = (now: Fields) => {
        theirs = without(theirChanges(now, seen, news), agreed, sent.current)
        if (Object.keys(theirs).length > 0) throw new Overtaken('Somebody else has changed the same.')
        sent.current = news
      }
      try {
        await kept.save((newId) => write(news, check, newId), {
          onSaved(answer, hasTypedOn) {
            setSaved({ over, changes: news })
            if (hasTypedOn) kept.change({ before: { ...seen, ...news } })
            else onSaved?.(answer)
          },
        })
        return true
      } catch (failure) {
        if (!(failure instanceof Overtaken)) throw failure
      }
      if (!(await askOverwrite(t, describe(theirs)))) return false
      agreed = { ...agreed, ...theirs }
    }
  }

  return {
    /** As the record is, with what was saved from here a moment ago. */
    stored: base,
    fields: { ...base, ...changes },
    before,
    changes,
    hasChanges: Object.keys(changes).length > 0,
    change,
    changeLate,
    undo,
    save,
    forget: kept.forget,
    /** Keeps again what was forgotten but is still here. */
    keep: () => Object.keys(changes).length > 0 && kept.change({}),
  }
}

/** What none of the others says too. */
const without = <Fields extends object>(fields: Partial<Fields>, ...others: Partial<Fields>[]) =>
  Object.fromEntries(
    Object.entries(fields).filter(([name, value]) =>
      others.every((other) => !(name in other && isSame(value, other[name as keyof Fields]))),
    ),
  ) as Partial<Fields>
