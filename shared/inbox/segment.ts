import { documentNormalizer, plainTextOf } from '../stored.ts'
import { type ContactFilter, normalizeContactFilter } from './contactFilter.ts'

/** A saved list of contacts: whoever matches its filter at the moment. */
export interface Segment {
  id: string
  name: string
  filters: ContactFilter
}

export const normalizeSegment = documentNormalizer<Segment>({
  name: plainTextOf,
  filters: normalizeContactFilter,
})
