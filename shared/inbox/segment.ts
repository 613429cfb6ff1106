/*
 * Reads a stored segment, which is a named contact filter, and leaves the filter's rules to
 * `normalizeContactFilter`.
 */
import { createDocumentNormalizer, parseTextOrEmpty } from '../stored.ts'
import { type ContactFilter, normalizeContactFilter } from './contactFilter.ts'

export interface Segment {
  id: string
  name: string
  filters: ContactFilter
}

export const normalizeSegment = createDocumentNormalizer<Segment>({
  name: parseTextOrEmpty,
  filters: normalizeContactFilter,
})
