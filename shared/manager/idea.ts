import { documentNormalizer, plainTextOf, textOf, timeOf } from '../stored.ts'

/** Something worth a post later. */
export interface Idea {
  id: string
  text: string
  status: 'open' | 'used'
  /** The post that was made from it. */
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
