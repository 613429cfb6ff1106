import { useState } from 'react'
import { textsOf } from '../../../../../shared/stored.ts'
import { readStorage, writeStorage } from '../../../utils/browserStorage.ts'

const CONTACT_COLUMNS_KEY = 'bm.contacts.cols'

/** Columns that people choose, beside the contact fields of their workspace. */
export const OPTIONAL_CONTACT_COLUMNS = ['_source', '_assigned'] as const

function readColumns(): string[] {
  try {
    return textsOf(JSON.parse(readStorage(CONTACT_COLUMNS_KEY) ?? ''))
  } catch {
    return []
  }
}

/** The chosen columns, which this browser remembers. */
export function useContactColumns() {
  const [columns, setColumns] = useState(readColumns)

  function choose(next: string[]) {
    writeStorage(CONTACT_COLUMNS_KEY, JSON.stringify(next))
    setColumns(next)
  }

  return {
    columns,
    toggle: (id: string) =>
      choose(columns.includes(id) ? columns.filter((one) => one !== id) : [...columns, id]),
    add: (ids: string[]) => choose([...new Set([...columns, ...ids])]),
  }
}
