import { useNavigate } from 'react-router'
import { isSame } from '../../../../shared/merging.ts'
import { useIdempotencyKey } from '../hooks/useIdempotencyKey.ts'
import { useIsSamePath } from '../hooks/useIsSamePath.ts'

interface OpenEdit<Edit> {
  latest: { readonly current: Edit }
  discardChanges: () => void
}

/**
 * Saves an edit as a new record, such as after the old one was deleted.
 *
 * `save` returns the path of the new record's screen. It may run several times with the same `newId`, so it has to
 * overwrite what an earlier run saved. `commit` is called before each run, and adds to the edit what is still being
 * typed.
 */
export function useSaveAsNew<Edit extends object>(
  { latest, discardChanges }: OpenEdit<Edit>,
  commit = () => {},
) {
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const withKey = useIdempotencyKey()

  function readLatest(): Edit {
    commit()
    return latest.current
  }

  return async (save: (edit: Edit, newId: string) => Promise<string>): Promise<void> => {
    const path = await withKey(async (newId) => {
      for (;;) {
        const edit = readLatest()
        const saved = await save(edit, newId)
        // The person may have typed on meanwhile.
        if (isSame(edit, readLatest())) return saved
      }
    })
    discardChanges()
    if (isStillHere()) navigate(path, { replace: true })
  }
}
