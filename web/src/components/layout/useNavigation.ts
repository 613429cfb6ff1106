/*
 * Gathers what the navigation needs for one workspace into a single object. The workspace's
 * settings decide the groups and available items, and these in turn limit the favourites and the
 * check for unread conversations. Channels, brand and the person's phone bar come from their own
 * hooks.
 */
import { channelAttention } from '../../../../shared/channels/channelHealth.ts'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { usePhoneBar } from '../../data/account/phoneBar.ts'
import { useBrand } from '../../data/brand/brand.ts'
import { type Channel, useChannels } from '../../data/channels/channels.ts'
import { useUnreadConversations } from '../../data/inbox/conversations.ts'
import { type ManagerFace, managerAvatarOf, managerNameOf } from '../manager/faces.ts'
import { availableItems, type NavGroup, type NavItemKey, navGroups, phoneBarItems } from './navItems.ts'

export interface Navigation {
  wsId: string
  groups: NavGroup[]
  available: NavItemKey[]
  favourites: NavItemKey[]
  /**
   * Items that the person has chosen for the phone's bar, but that this workspace doesn't have. Saving the bar keeps
   * them for other workspaces.
   */
  favouritesElsewhere: string[]
  channelsToFix: Channel[]
  hasUnread: boolean
  managerName: string
  managerFace: ManagerFace
}

export function useNavigation(wsId: string): Navigation {
  const { user } = useAuth()
  const { workspaces, canEdit } = useWorkspace()
  // Looked up by `wsId`, not taken from the current workspace. If it isn't found, `navGroups` gets
  // `null` and shows the mail part as closed.
  const workspace = workspaces.find(({ id }) => id === wsId) ?? null
  const groups = navGroups(workspace)
  const available = availableItems(workspace)
  // Hooks must run on every render, so a hidden chat part passes `null` as the workspace below
  // instead of skipping the call.
  const hasChat = groups.some(({ id }) => id === 'brindlechat')
  // People who can't edit get no channel lookup for this workspace.
  const { items: channels } = useChannels(canEdit ? wsId : null)
  const { profile } = useBrand(wsId)
  // While this is nullish, the favourites are the defaults and `favouritesElsewhere` is empty.
  const phoneBar = usePhoneBar(user?.uid ?? '')
  return {
    wsId,
    groups,
    available,
    favourites: phoneBarItems(phoneBar, available),
    favouritesElsewhere: phoneBar?.filter((key) => !available.some((item) => item === key)) ?? [],
    channelsToFix: channels.filter((channel) => channelAttention(channel)),
    hasUnread: useUnreadConversations(hasChat ? wsId : null).items.length > 0,
    managerName: managerNameOf(profile),
    managerFace: managerAvatarOf(profile),
  }
}
