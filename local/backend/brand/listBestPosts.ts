/*
 * Gathers posts from the Instagram and Facebook accounts whose analytics can be read, and returns
 * at most 20, the most successful first. Each post is measured against its own account, so that
 * accounts of different sizes can share one ranking.
 */
import { type AccountPost, simulateAccountHistory } from '../../platforms/simulateAccountHistory.ts'
import type { Services } from '../../services.ts'
import { canReadAnalytics } from '../channels/analytics.ts'
import { sumEngagement } from '../channels/insights.ts'
import { listChannels } from '../manager/channels.ts'

const MAX_POSTS_PER_ACCOUNT = 100
const MAX_POSTS = 20

export function listBestPosts(services: Services, workspace: string): AccountPost[] {
  const accounts = listChannels(services.records, workspace).filter(
    (channel) =>
      ['instagram', 'facebook'].includes(channel.platform) && canReadAnalytics(channel, services.clock.now()),
  )
  const rated = accounts.flatMap((channel) => {
    const posts = simulateAccountHistory(services, workspace, channel).posts.slice(0, MAX_POSTS_PER_ACCOUNT)
    // Success is relative to the account's average engagement, since large accounts get more likes.
    const averageEngagement = sumEngagement(posts) / posts.length || 1
    // 30 against an average of 10 scores 3 and beats 200 against 100. The average is 1 for an
    // account without engagement, which avoids a division by zero.
    return posts.map((post) => ({ post, success: sumEngagement([post]) / averageEngagement }))
  })
  // Posts arrive with the best first, so a repeated text keeps its most successful post.
  const best = new Map<string, AccountPost>()
  for (const { post } of rated.sort((a, b) => b.success - a.success)) {
    if (post.text.trim() && !best.has(post.text)) best.set(post.text, post)
  }
  return [...best.values()].slice(0, MAX_POSTS)
}
