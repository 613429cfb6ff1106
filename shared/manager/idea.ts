import { documentNormalizer, plainTextOf, textOf, timeOf } from '../stored.ts'

/** An idea for a later post. */
export interface Idea {
  id: string
  text: string
  status: 'open' | 'used'
  usedPostId?: string
  createdBy?: string
  createdAt?: Date
}

export const normalizeIdea = documentNormalizer<Idea>({
  text: plainTextOf,
  status: (value) => (value === 'used' ? 'used' : 'open'),
  usedPostId: textOf,
  createdBy: textOf,
  createdAt: timeOf,
})
