import { useState } from 'react'
import { type ContactFilter, normalizeContactFilter } from '../../../../../shared/inbox/contactFilter.ts'
import type { Segment } from '../../../../../shared/inbox/segment.ts'
import { CONTACTS_PAGE } from '../../../data/inbox/contacts.ts'

const ALL_CONTACTS = normalizeContactFilter(null)

/** What the list is narrowed to, and how much of it is shown: every change begins with the first page. */
export function useContactFilter() {
  const [filter, setFilter] = useState(ALL_CONTACTS)
  const [segmentId, setSegmentId] = useState('')
  const [shownCount, setShownCount] = useState(CONTACTS_PAGE)

  function show(next: ContactFilter) {
    setFilter(next)
    setShownCount(CONTACTS_PAGE)
  }

  return {
    filter,
    segmentId,
    shownCount,
    isFiltered: Object.values(filter).some(Boolean),
    change: (changes: Partial<ContactFilter>) => show({ ...filter, ...changes }),
    /** Without a segment: all contacts. */
    apply(segment?: Segment) {
      setSegmentId(segment?.id ?? '')
      show(segment?.filters ?? ALL_CONTACTS)
    },
    /** Names the segment that holds what is set. */
    setSegmentId,
    showMore: () => setShownCount((count) => count + CONTACTS_PAGE),
  }
}
