import { type Conversation, participantName } from '../../../../shared/inbox/conversation.ts'
import type { SavedReply } from '../../../../shared/inbox/savedReply.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import type { WorkspaceMember } from '../../data/workspaces/members.ts'

interface ConversationViewProps {
  wsId: string
  conv: Conversation
  /** The workspace's time zone. */
  tz: string
  canEdit: boolean
  /** The signed-in member. */
  uid: string
  members: WorkspaceMember[]
  tags: Tag[]
  replies: SavedReply[]
  showContact: boolean
  onToggleContact: () => void
}

/** One conversation: who it is with, what has been said, and the answer. Made afresh for each. */
export function ConversationView({ conv }: ConversationViewProps) {
  return <p>{participantName(conv)}</p>
}
