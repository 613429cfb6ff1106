import { type FormEvent, useState } from 'react'
import { isSame } from '../../../../shared/merging.ts'
import { isQueued } from '../../services/waitForDelivery.ts'
import { useAttempt } from '../hooks/useAttempt.ts'

/**
 * For a form that adds one entry after another. It is emptied when a save begins, so that the next entry can be typed
 * meanwhile. If the save fails, the entry returns, unless the next one has been begun. `next` can keep fields of an entry
 * for the next one.
 */
export function useEntryForm<Entry>(
  empty: Entry,
  add: (entry: Entry) => Promise<unknown>,
  next: (added: Entry) => Entry = () => empty,
) {
  const [entry, setEntry] = useState(empty)
  const { error, fail, attempt } = useAttempt()

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    const cleared = next(entry)
    setEntry(cleared)
    void attempt(async () => {
      try {
        await add(entry)
      } catch (failure) {
        if (!isQueued(failure)) setEntry((latest) => (isSame(latest, cleared) ? entry : latest))
        throw failure
      }
    })
  }

  return { entry, setEntry, error, fail, attempt, handleSubmit }
}
