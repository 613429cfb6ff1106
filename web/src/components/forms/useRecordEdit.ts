import { useRef } from 'react'
import { isSame } from '../../utils/isSame.ts'
import { theirChanges } from './overwriting.ts'
import { useKeptFields } from './useKeptFields.ts'

/** What somebody has typed into a record. */
export interface RecordEdit<Fields> {
  /** What was stored when they began. */
  before?: Fields
  /** Only what they changed: the rest may change elsewhere meanwhile. */
  changes: Partial<Fields>
}

/** What is typed into a record, over what is stored. It is kept under the name `keptAs`. */
export function useRecordEdit<Fields extends object>(keptAs: string, stored: Fields) {
  const kept = useKeptFields<RecordEdit<Fields>>(keptAs, { changes: {} })
  const { before = stored, changes } = kept.fields
  const fields = { ...stored, ...changes }
  const hasChanges = Object.keys(changes).length > 0

  /** What a save has sent from here: where its answer got lost, nobody else has written it. */
  const sent = useRef<Partial<Fields>>({})
  const theirsIn = (now: Fields): Partial<Fields> => {
    const theirs = Object.entries(theirChanges(now, before, changes))
    return Object.fromEntries(
      theirs.filter(([name, value]) => !isSame(value, sent.current[name as keyof Fields])),
    ) as Partial<Fields>
  }

  const change = (news: Partial<Fields>) => kept.change({ before, changes: { ...changes, ...news } })
  /**
   * Takes in what was long in coming. `newsFor` gets what has been changed by then, perhaps after the form was left;
   * `storedNow` is what the record says by then.
   */
  const changeLate = (newsFor: (changes: Partial<Fields>) => Partial<Fields>, storedNow = stored) =>
    kept.changeLate((latest) => ({
      before: latest.before ?? storedNow,
      changes: { ...latest.changes, ...newsFor(latest.changes) },
    }))
  const undo = () => kept.reset(kept.fields)

  /**
   * Follows the write of what was typed. Whoever has typed on by then goes on with that. `safe`: when a reload can no
   * longer lose it, where the device's database does not write it.
   */
  const handOver = (write: Promise<unknown>, finish: () => void, safe?: Promise<unknown>) => {
    sent.current = changes
    return kept.handOver(
      write,
      () => {
        if (undo()) finish()
        else kept.change({ before: fields })
      },
      safe,
    )
  }

  return {
    fields,
    before,
    changes,
    hasChanges,
    theirs: theirsIn(stored),
    theirsIn,
    change,
    changeLate,
    undo,
    handOver,
    forget: kept.forget,
    /** Keeps again what was forgotten but is still here. */
    keep: () => hasChanges && kept.change({}),
  }
}
