import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { Write } from '../../../documents/writes.ts'

export interface Approval {
  /** A path, such as `workspaces/w1`. */
  workspace: string
  uid: string
  /**
   * Only for a card that proposes a week of posts: the ids of the posts that the card offered to schedule when the
   * member approved it. By now, a colleague may have chosen other posts.
   */
  shownItemIds?: string[]
}

export interface Outcome {
  error?: string
  card?: Partial<ActionCard>
  /** A second card that asks for approval again, because the post has changed since the first card was made. */
  nextCard?: ActionCard
  writes?: Write[]
}
