/*
 * Picks the channels a post goes to, both for a new draft and when a draft changes. An edit starts
 * from the targets that are enabled, less the excluded ones. It makes a new choice only if the
 * member named accounts to use, if no channel is left, or if an editable post still has exactly
 * the channels that the agent suggested.
 */
import { enabledTargets, isEditable, type Post, type PostTargets } from '../../../../shared/posts/post.ts'
import { buildPost } from '../buildPost.ts'
import { findFittingChannels, listPostChannels } from '../channels.ts'
import type { NamedAccounts } from './findNamedAccounts.ts'
import type { PostCard } from './postCards.ts'
import type { Task } from './task.ts'

interface Content {
  text: string
  mediaIds: string[]
}

export function chooseChannels(
  { services, path }: Task,
  content: Content,
  { onlyIds, excludedIds = [] }: NamedAccounts,
): string[] {
  // Excluded ids go before the fit is judged. `onlyIds` wins over both, even as an empty array.
  const possible = listPostChannels(services, path).flatMap(({ id }) => (excludedIds.includes(id) ? [] : id))
  return onlyIds ?? findFittingChannels(services, path, content, possible).channelIds
}

/**
 * Ignores the order. A missing `other` counts as empty, so without a suggestion only an empty list
 * matches.
 */
const hasSameIds = (one: string[], other: string[] = []) =>
  one.length === other.length && one.every((id) => other.includes(id))

/**
 * Channels that a member has chosen stay, unless the member's request names platforms, such as "not on Facebook".
 * `suggested` are the channels that the agent has chosen.
 */
export function updateChannels(
  task: Task,
  { suggested }: PostCard,
  post: Post,
  text: string,
  named: NamedAccounts,
): { targets: PostTargets; suggested?: string[] } {
  const { targets = {}, mediaIds = [], status } = post
  const before = enabledTargets(post).map(([id]) => id)
  const remaining = before.filter((id) => !named.excludedIds?.includes(id))
  const mayChoose = remaining.length === 0 || (isEditable(status) && hasSameIds(before, suggested))
  const channelIds = named.onlyIds || mayChoose ? chooseChannels(task, { text, mediaIds }, named) : remaining
  const suggestion = mayChoose && !named.onlyIds && !named.excludedIds ? { suggested: channelIds } : {}
  if (hasSameIds(before, channelIds)) return { targets, ...suggestion }
  const content = { text, mediaIds, channelIds, uid: '', source: '' }
  const newTargets = Object.entries(buildPost(task.services, task.path, content).post.targets ?? {})
  // The post's own fields override the freshly built ones. `enabled` comes last, so that a chosen
  // channel that was switched off is on again. Channels that are not chosen drop out.
  const next = newTargets.map(([id, target]) => [id, { ...target, ...targets[id], enabled: true }])
  return { targets: Object.fromEntries(next), ...suggestion }
}
