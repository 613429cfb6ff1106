/*
 * Mails a workspace's members on Monday morning about the posts published in the calendar week
 * before, in the workspace's time zone. The job gathers the posts channel by channel, merges the
 * copies of one post, puts those with the most reactions first and sends the same text to each
 * address. `summaryMailedAt` links one run to the next: a run writes it, and `summaryDueAt` counts
 * from it. The week itself is taken from the clock, so weeks missed while the server was off
 * aren't made up for.
 */
import { TZDate } from '@date-fns/tz'
import { endOfDay, startOfWeek, subWeeks } from 'date-fns'
import type { Channel } from '../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../shared/channels/channelSpecs.ts'
import { statsCapsFor } from '../../../shared/channels/channelStats.ts'
import { shortText } from '../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { normalizeWorkspace, zoneOf } from '../../../shared/workspaces/workspaces.ts'
import { mergeRecord, type RecordData } from '../../documents/records.ts'
import { findNextTime } from '../../findNextTime.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import { simulateAccountHistory } from '../../platforms/simulateAccountHistory.ts'
import { listPublishedItems, permalinkOf } from '../../publishing/publishedItem.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { listMemberAddresses } from '../account/listMemberAddresses.ts'
import { canReadAnalytics } from './analytics.ts'

interface Texts {
  subject(business: string, posts: number): string
  untitled: string
  quote(text: string): string
  engagement(likes: number, comments: number): string
  more(posts: number): string
  open: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    subject: (business, posts) =>
      `${business}: ${posts === 1 ? '1 post' : `${posts} posts`} went out last week`,
    untitled: 'A post without words',
    quote: (text) => `"${text}"`,
    engagement: (likes, comments) =>
      `${likes} ${likes === 1 ? 'like' : 'likes'}, ${comments} ${comments === 1 ? 'comment' : 'comments'}`,
    more: (posts) => `And ${posts} more.`,
    open: 'See how it went',
  },
  sv: {
    subject: (business, posts) => `${business}: ${posts} inlägg gick ut förra veckan`,
    untitled: 'Ett inlägg utan text',
    quote: (text) => `”${text}”`,
    engagement: (likes, comments) =>
      `${likes} ${likes === 1 ? 'gilla-markering' : 'gilla-markeringar'}, ${comments} ${comments === 1 ? 'kommentar' : 'kommentarer'}`,
    more: (posts) => `Och ${posts} till.`,
    open: 'Se hur det gick',
  },
}

const AT_EIGHT = { hour: 8, minute: 0 }
const MAX_POSTS = 10

/**
 * Counts from the end of the day of the last mail, so that a Monday can't be picked twice: after a
 * mail on Monday 3 June 2024 at 08:00, the next is due on 10 June. A new workspace counts from its
 * creation in the same way, and one without either date from now.
 */
function summaryDueAt(stored: RecordData, now: number): number {
  const zone = zoneOf(normalizeWorkspace(stored, ''))
  const last = timestampMs(stored.summaryMailedAt ?? stored.createdAt)
  const from = last ? endOfDay(new TZDate(last, zone)).getTime() : now
  return findNextTime(from, zone, AT_EIGHT, (day) => day.getDay() === 1).getTime()
}

export const summaryMailJob = (services: Services): Job => ({
  path: /^workspaces\/[^/]+$/,
  dueAt: (stored) => summaryDueAt(stored, services.clock.now()),
  async run(workspace) {
    const { clock, outbox } = services
    const recipients = listMemberAddresses(services, workspace, 'weeklySummary')
    const mail = recipients.length > 0 && buildSummaryMail(services, workspace)
    // The new `summaryMailedAt` is passed along even if there are no recipients or no posts.
    // Without it, the job would stay due for the same past Monday.
    outbox.sendAll(
      mail ? recipients.map((to) => ({ to, ...mail })) : [],
      mergeRecord(workspace, { summaryMailedAt: new Date(clock.now()) }),
    )
  },
})

interface WeekPost {
  text: string
  /**
   * A set, because two accounts on one platform have the same label, which should appear once.
   */
  platforms: Set<string>
  /**
   * Left out if no channel gave numbers for the post, which is different from zero likes.
   */
  engagement?: { likes: number; comments: number }
}

function buildSummaryMail(services: Services, workspace: string): Omit<Mail, 'to'> | undefined {
  const { records } = services
  const posts = listLastWeeksPosts(services, workspace)
  if (posts.length === 0) return undefined
  const texts = TEXTS[mainLanguageOf(records, workspace)]
  const shown = posts.slice(0, MAX_POSTS).map(({ text, platforms, engagement }) => {
    const excerpt = shortText(text)
    // The colon appears only if there are numbers to follow the platforms.
    const details = [
      [...platforms].join(', '),
      ...(engagement ? [texts.engagement(engagement.likes, engagement.comments)] : []),
    ]
    return `${excerpt ? texts.quote(excerpt) : texts.untitled}\n${details.join(': ')}`
  })
  // Of 13 posts, 10 are listed and the text ends with "And 3 more.", while the subject counts all
  // 13.
  const hiddenCount = posts.length - shown.length
  const { name = 'Brindlemark' } = records.readOrEmpty('workspaces', workspace)
  return {
    subject: texts.subject(name, posts.length),
    text: [...shown, ...(hiddenCount > 0 ? [texts.more(hiddenCount)] : [])].join('\n\n'),
    link: { label: texts.open, url: screenUrl(services, workspace, 'analytics') },
  }
}

/** Includes posts that were deleted in Brindlemark after they had been published. */
function listLastWeeksPosts(services: Services, workspace: string): WeekPost[] {
  const { records, clock } = services
  const zone = zoneOf(records.readOrEmpty('workspaces', workspace))
  // Midnight at the start of this week's Monday. Stepping back a week in the workspace's zone
  // lands on midnight again even if the clocks changed in between, when the week has 167 or 169
  // hours. The start belongs to the week and the end doesn't, so a post at exactly midnight counts
  // in one week only.
  const end = startOfWeek(new TZDate(clock.now(), zone), { weekStartsOn: 1 })
  const start = subWeeks(end, 1).getTime()
  const posts = new Map<string, WeekPost>()
  for (const channel of records.listIn(workspace, 'channels')) {
    const items = listPublishedItems(services, workspace, channel.id).filter(([, { publishedAt }]) => {
      const at = timestampMs(publishedAt)
      return at >= start && at < end.getTime()
    })
    const engagementByUrl = items.length > 0 ? loadEngagement(services, workspace, channel) : undefined
    for (const [path, { text }] of items) {
      // A post sent to several channels has one item in each, and their paths differ only in the
      // channel's id at the end. Without that ending they share a key and become one entry, which
      // keeps the text of the first channel.
      const id = path.slice(0, -`-${channel.id}`.length)
      const post = posts.get(id) ?? { text, platforms: new Set() }
      posts.set(id, post)
      post.platforms.add(channelLabel(channel.platform))
      // The account history knows posts by permalink and the items are known by path, so
      // `permalinkOf` joins the two.
      const engagement = engagementByUrl?.get(permalinkOf(path))
      if (engagement) {
        const { likes = 0, comments = 0 } = post.engagement ?? {}
        // Adds up over channels: 10 likes on one and 5 on another make 15. A channel without
        // numbers leaves the sum as it is.
        post.engagement = { likes: likes + engagement.likes, comments: comments + engagement.comments }
      }
    }
  }
  // Unknown counts as -1, so these posts come after those known to have no reactions, and are the
  // first to fall outside the `MAX_POSTS` shown.
  const countReactions = ({ engagement }: WeekPost) =>
    engagement ? engagement.likes + engagement.comments : -1
  return [...posts.values()].sort((a, b) => countReactions(b) - countReactions(a))
}

/** Likes and comments by permalink. Undefined if the platform doesn't share them, or the connection no longer works. */
function loadEngagement(services: Services, workspace: string, channel: Channel) {
  if (!statsCapsFor(channel.platform).engagement || !canReadAnalytics(channel, services.clock.now()))
    return undefined
  const { posts } = simulateAccountHistory(services, workspace, channel)
  return new Map(posts.map(({ permalink, likes, comments }) => [permalink, { likes, comments }]))
}
