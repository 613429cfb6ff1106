import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import { TagChip } from './TagChip.tsx'

interface ConversationTagPickerProps {
  wsId: string
  conv: Conversation
  /** The workspace's. */
  tags: Tag[]
  /** The signed-in member. */
  uid: string
  canEdit: boolean
  onError: (error: unknown) => void
}

/** The tags of a person, and a way to more. */
export function ConversationTagPicker({ conv, tags }: ConversationTagPickerProps) {
  return conv.tags.map((id) => <TagChip key={id} tag={tags.find((tag) => tag.id === id)} />)
}
