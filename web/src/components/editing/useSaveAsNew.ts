import { useNavigate } from 'react-router'
import { isSame } from '../../../../shared/merging.ts'
import { useIdempotencyKey } from '../hooks/useIdempotencyKey.ts'
import { useIsSamePath } from '../hooks/useIsSamePath.ts'

interface OpenEdit<Edit> {
  latest: { readonly current: Edit }
  discardChanges: () => void
}

/**
 * Returns a function that saves an edit as a new record, for example because the old one was deleted.
 *
 * Its argument `save` returns the path of the new record's screen. `save` may run several times with the same `newId`,
 * for example when the person types on meanwhile. So it has to overwrite what it saved before. `commit` adds to the
 * edit what is still being typed.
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
        // The person may have typed on meanwhile. Then the edit is saved again.
        if (isSame(edit, readLatest())) return saved
      }
    })
    discardChanges()
    if (isStillHere()) navigate(path, { replace: true })
  }
}
