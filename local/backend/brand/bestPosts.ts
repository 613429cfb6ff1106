import { type AccountPost, accountPast } from '../../platforms/accountPast.ts'
import type { Services } from '../../services.ts'
import { isWorking } from '../channels/analytics.ts'
import { engagementOf } from '../channels/insights.ts'
import { channelsIn } from '../manager/channels.ts'

const READ_PER_ACCOUNT = 100
const MOST_POSTS = 20

/** The most successful posts on Instagram and Facebook, without repeated texts. */
export function bestPosts(services: Services, workspace: string): AccountPost[] {
  const accounts = channelsIn(services.records, workspace).filter(
    (channel) =>
      ['instagram', 'facebook'].includes(channel.platform) && isWorking(channel, services.clock.now()),
  )
  const rated = accounts.flatMap((channel) => {
    const posts = accountPast(services, workspace, channel).posts.slice(0, READ_PER_ACCOUNT)
    // Compared with the account's average engagement, since a large account gets more likes for everything.
    const usual = engagementOf(posts) / posts.length || 1
    return posts.map((post) => ({ post, success: engagementOf([post]) / usual }))
  })
  const best = new Map<string, AccountPost>()
  for (const { post } of rated.sort((a, b) => b.success - a.success)) {
    if (post.text.trim() && !best.has(post.text)) best.set(post.text, post)
  }
  return [...best.values()].slice(0, MOST_POSTS)
}
