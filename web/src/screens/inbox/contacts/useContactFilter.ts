import { useEffect, useState } from 'react'
import { useLocation, useNavigationType } from 'react-router'
import { type ContactFilter, normalizeContactFilter } from '../../../../../shared/inbox/contactFilter.ts'
import type { Segment } from '../../../../../shared/inbox/segment.ts'
import { CONTACTS_PAGE } from '../../../data/inbox/contacts.ts'

export const ALL_CONTACTS = {
  filter: normalizeContactFilter(null),
  segmentId: '',
  shownCount: CONTACTS_PAGE,
}

let lastView = { wsId: '', view: ALL_CONTACTS }

/** Links can pass an initial filter in the navigation state. Going back restores the last view. */
export function useContactFilter(wsId: string) {
  const isBack = useNavigationType() === 'POP' && lastView.wsId === wsId
  const { state } = useLocation()
  const [view, setView] = useState(
    isBack ? lastView.view : { ...ALL_CONTACTS, filter: normalizeContactFilter(state?.filter) },
  )
  useEffect(() => {
    lastView = { wsId, view }
  }, [wsId, view])

  return {
    ...view,
    isFiltered: Object.values(view.filter).some(Boolean),
    change: (changes: Partial<ContactFilter>) =>
      setView({ ...view, filter: { ...view.filter, ...changes }, shownCount: CONTACTS_PAGE }),
    apply: (segment?: Segment) =>
      setView(segment ? { ...ALL_CONTACTS, filter: segment.filters, segmentId: segment.id } : ALL_CONTACTS),
    /**
     * For changes after a request, such as saving a segment. `filter` is the one from before the request: if the member
     * has changed it since, nothing happens.
     */
    updateIfUnchanged: (filter: ContactFilter, changes: Partial<typeof ALL_CONTACTS>) =>
      setView((latest) => (latest.filter === filter ? { ...latest, ...changes } : latest)),
    showMore: () => setView({ ...view, shownCount: view.shownCount + CONTACTS_PAGE }),
  }
}
