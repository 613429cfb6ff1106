/*
 * Keeps the ids of the chosen optional columns in React state and in browser storage. Storage is
 * read for the first render, and each change then writes both.
 */
import { useState } from 'react'
import { parseTexts } from '../../../../../shared/stored.ts'
import { readStorage, writeStorage } from '../../../utils/browserStorage.ts'

const CONTACT_COLUMNS_KEY = 'bm.contacts.cols'

/** Besides these, each contact field of the workspace is an optional column. */
export const OPTIONAL_CONTACT_COLUMNS = ['_source', '_assigned'] as const

function readColumns(): string[] {
  try {
    return parseTexts(JSON.parse(readStorage(CONTACT_COLUMNS_KEY) ?? ''))
  } catch {
    // Broken JSON ends here too, so a damaged entry costs the choice of columns, not the screen.
    return []
  }
}

export function useContactColumns() {
  const [columns, setColumns] = useState(readColumns)

  function saveColumns(next: string[]) {
    writeStorage(CONTACT_COLUMNS_KEY, JSON.stringify(next))
    setColumns(next)
  }

  return {
    columns,
    toggle: (id: string) =>
      saveColumns(columns.includes(id) ? columns.filter((one) => one !== id) : [...columns, id]),
    // The Set skips ids that are already there: ['a'] plus ['a', 'b'] gives ['a', 'b'].
    add: (ids: string[]) => saveColumns([...new Set([...columns, ...ids])]),
  }
}
