import { useMemo } from 'react'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import type { Tag } from '../../../../../shared/inbox/tag.ts'
import type { Channel } from '../../../data/channels/channels.ts'
import type { WorkspaceMember } from '../../../data/workspaces/members.ts'

/** What the ids in a contact's record stand for. */
export interface ContactNames {
  tags: Record<string, Tag>
  channels: Record<string, Channel>
  members: Record<string, WorkspaceMember>
  fieldDefs: FieldDef[]
}

/** The same object until one of its parts changes, so that the rows that read it can stay. */
export function useContactNames(
  tags: ContactNames['tags'],
  channels: ContactNames['channels'],
  members: WorkspaceMember[],
  fieldDefs: FieldDef[],
): ContactNames {
  return useMemo(
    () => ({
      tags,
      channels,
      members: Object.fromEntries(members.map((member) => [member.id, member])),
      fieldDefs,
    }),
    [tags, channels, members, fieldDefs],
  )
}
