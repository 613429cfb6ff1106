import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../shared/inbox/fieldDef.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'

interface ContactPanelProps {
  wsId: string
  conv: Conversation
  /** By label. */
  fieldDefs: FieldDef[]
  tags: Tag[]
  /** The newest first. */
  flows: StoredFlow[]
  /** The workspace's time zone. */
  tz: string
  canEdit: boolean
  /** The signed-in member. */
  uid: string
  onClose: () => void
}

/** The person behind a conversation. */
export function ContactPanel({ conv }: ContactPanelProps) {
  return <p>{conv.email}</p>
}
