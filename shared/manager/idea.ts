/*
 * Reads a stored idea into an `Idea`. A status other than `used` becomes `open`, so a missing or
 * unknown one counts as open.
 */
import { createDocumentNormalizer, parseDate, parseText, parseTextOrEmpty } from '../stored.ts'

export interface Idea {
  id: string
  text: string
  status: 'open' | 'used'
  usedPostId?: string
  createdBy?: string
  createdAt?: Date
}

export const normalizeIdea = createDocumentNormalizer<Idea>({
  text: parseTextOrEmpty,
  status: (value) => (value === 'used' ? 'used' : 'open'),
  usedPostId: parseText,
  createdBy: parseText,
  createdAt: parseDate,
})
