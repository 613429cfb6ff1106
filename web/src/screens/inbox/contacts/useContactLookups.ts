/*
 * Gathers the records that a contact's ids point to into one object that keeps its identity
 * between renders.
 */
import { useMemo } from 'react'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import type { Tag } from '../../../../../shared/inbox/tag.ts'
import type { Channel } from '../../../data/channels/channels.ts'
import type { WorkspaceMember } from '../../../data/workspaces/members.ts'

export interface ContactNames {
  tags: Record<string, Tag>
  channels: Record<string, Channel>
  /**
   * Keyed by member id, though the hook takes a list.
   */
  members: Record<string, WorkspaceMember>
  fieldDefs: FieldDef[]
}

/** Memoised, because a new object would render every contact's row again. */
export function useContactLookups(
  tags: ContactNames['tags'],
  channels: ContactNames['channels'],
  members: WorkspaceMember[],
  fieldDefs: FieldDef[],
): ContactNames {
  // This only helps if callers pass the same references again: a `members` array built in each
  // render gives a new object each time.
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
