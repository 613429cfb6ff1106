/*
 * Finds the posts that did best over the latest 30-day period, and the one worth turning into an
 * email. `listTopPosts` merges the top lists of the workspace's channels, and `findPostForEmail`
 * considers just the first of them. `topPostKey` ties a post to the campaigns made from it: a
 * campaign stores the key in `fromPost`, so both sides must build it the same way.
 */
import { type ChannelPost, topPostsAcross } from '../../../shared/channels/channelTotals.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { truncate } from '../../../shared/truncate.ts'
import type { Records } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { readLatestAnalytics } from './channelAnalytics.ts'
import { listChannels } from './channels.ts'

export const listTopPosts = (records: Records, workspace: string): ChannelPost[] =>
  topPostsAcross(
    listChannels(records, workspace).map(({ id, platform, name = '' }) => {
      // A channel without analytics for this period contributes an empty list.
      const month = readLatestAnalytics(records, workspace, id).periods?.d30
      return { channelId: id, platform, name, top: month?.top ?? [] }
    }),
  )

/** Analytics contain no post ids, so a post is identified by its link or its text. */
export const topPostKey = ({ permalink, text }: Pick<ChannelPost, 'permalink' | 'text'>): string =>
  permalink || truncate(text, 200)

export function findPostForEmail(services: Services, workspace: string): ChannelPost | undefined {
  const { records } = services
  // An operator has switched e-mail off for this workspace.
  if (records.get(workspace)?.brindlemail === false) return undefined
  const [best] = listTopPosts(records, workspace)
  // Covers three cases: no post at all, a post without text, and a post that nobody has liked or
  // commented on.
  if (!best?.text.trim() || best.likes + best.comments === 0) return undefined
  const key = topPostKey(best)
  // If the best post already has a campaign, the result is undefined; the second best isn't tried.
  const hasEmail = records
    .newest(collectionPath(workspace, 'campaigns'))
    .some(({ fromPost }) => fromPost === key)
  return hasEmail || !hasContactsWithAddress(services, workspace) ? undefined : best
}

function hasContactsWithAddress({ documents }: Services, workspace: string): boolean {
  for (const { fields } of documents.collection(collectionPath(workspace, 'conversations'))) {
    // These are stored fields, not normalized ones. Without `emailConsent` both values are
    // undefined, and a contact with an address then counts.
    const { status, blocked } = fields.emailConsent?.mapValue?.fields ?? {}
    // One reachable contact is enough, so the search stops at the first.
    if (fields.email?.stringValue && !blocked?.booleanValue && status?.stringValue !== 'unsubscribed')
      return true
  }
  return false
}
