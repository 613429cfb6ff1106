import { useNavigate } from 'react-router'
import { isSame } from '../../../../shared/merging.ts'
import { useIdempotencyKey } from '../hooks/useIdempotencyKey.ts'
import { useStillHere } from '../hooks/useStillHere.ts'

interface Writing<Edit> {
  latest: { readonly current: Edit }
  revert: () => void
}

/**
 * Makes a record of its own of words that can't be saved where they were written, and goes there. `save` writes them
 * under an id, also in the place of what it has written before, and gives the record's path.
 */
export function useKeepAsNew<Edit extends object>({ latest, revert }: Writing<Edit>, commit = () => {}) {
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const withKey = useIdempotencyKey()

  function newest(): Edit {
    commit()
    return latest.current
  }

  return async (save: (edit: Edit, newId: string) => Promise<string>): Promise<void> => {
    const path = await withKey(async (newId) => {
      for (;;) {
        const edit = newest()
        const saved = await save(edit, newId)
        // Somebody may have written on meanwhile.
        if (isSame(edit, newest())) return saved
      }
    })
    revert()
    if (isStillHere()) navigate(path, { replace: true })
  }
}
