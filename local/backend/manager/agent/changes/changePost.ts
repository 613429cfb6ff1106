import type { TZDate } from '@date-fns/tz'
import { addDays, addWeeks } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { enabledTargets, isEditable, type Post, type PostTargets } from '../../../../../shared/posts/post.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { parseDate } from '../../../../../shared/stored.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { findGoodTime } from '../findGoodTime.ts'
import { findNamedAccounts } from '../findNamedAccounts.ts'
import { formatAccounts, formatHashtags } from '../formatPost.ts'
import { formatComingTime } from '../formatTime.ts'
import { countNamedDays, namesWeekday, parseDay, parseDayAndHour } from '../parseTime.ts'
import { applyCard, buildPostCard, type PostCard } from '../postCards.ts'
import { updateChannels } from '../postChannels.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
import { listUpcomingPosts, readPosts } from '../readRecords.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, describeChanges, notUnderstood } from './changeResult.ts'
import type { RequestedChange } from './knownChanges.ts'
import { applyRequest, type ChangeRequest, type RewrittenText, rewriteText } from './parseRequest.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'

interface Texts {
  writtenAgain: string
  published: string
  channelTextsKept: string
  again: string
  now: string
  at(when: string): string
  on(accounts: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    writtenAgain: 'Somebody has deleted that post, so I have written it anew.',
    published: 'That post has gone out already, so I can no longer change it. Ask me for a new one.',
    channelTextsKept: 'Some of its channels have words of their own. Those are as they were.',
    again: 'Here it is once more.',
    now: 'It goes out as soon as you press the button.',
    at: (when) => `Now on ${when}.`,
    on: (accounts) => `Now for ${accounts}.`,
  },
  sv: {
    writtenAgain: 'Någon har tagit bort det inlägget, så jag har skrivit det på nytt.',
    published: 'Det inlägget har redan gått ut, så jag kan inte ändra det längre. Be mig om ett nytt.',
    channelTextsKept: 'Några av kanalerna har egna texter. De är som de var.',
    again: 'Här är det en gång till.',
    now: 'Det går ut så fort du trycker på knappen.',
    at: (when) => `Nu på ${when}.`,
    on: (accounts) => `Nu till ${accounts}.`,
  },
}

interface RequestedPost extends RewrittenText {
  /** The part of the request that names the new time. */
  when: string
  /** `again` stands for "schedule it" and "once more", which name no new time. */
  time?: Date | 'now' | 'again'
  /** The part of the request that names the accounts. */
  accounts: string
}

export function changePost(task: Task, card: PostCard, postId: string, request: ChangeRequest): ChangeResult {
  const { services, path, lang } = task
  const texts = TEXTS[lang]
  const post = services.records.readIn(path, 'posts', postId)
  // The card may propose a text and channels that are not saved yet.
  const shown = post
    ? applyCard(card, post)
    : { baseText: card.text, targets: undefined, at: parseDate(card.at) }
  const { baseText: shownText = '', targets: shownTargets } = shown
  const planned = shown.at ?? parseDate(post?.scheduledAt)
  const at = planned && task.inWorkspaceZone(planned)
  const hasHashtags = formatHashtags({ targets: shownTargets }).length > 0
  const { work: requested, unknown } = applyPostRequest(task, { text: shownText, hasHashtags }, request, at)
  if (unknown.length > 0) return notUnderstood(task, 'post', unknown)
  if (!post) {
    replaceOlderCards(task, card)
    return { isDone: true, text: texts.writtenAgain, cards: proposeDrafts(task, [{ text: requested.text }]) }
  }
  if (!isEditable(post.status) && post.status !== 'failed') return { isDone: true, text: texts.published }
  const { problem, ...named } = findNamedAccounts(task, requested.accounts)
  if (problem) return { isDone: true, text: problem }
  if (requested.changes.length === 0 && !requested.time && !requested.accounts)
    return { isDone: true, text: describeChanges(task, []) }

  const time = choosePublishTime(task, requested, at)
  const before = {
    ...post,
    targets: hasHashtags && !requested.hasHashtags ? withoutHashtags(shownTargets) : shownTargets,
  }
  const { targets, suggested } = updateChannels(task, card, before, requested.text, named)
  const next = { baseText: requested.text, targets }
  const changed = { ...buildPostCard(task, saveToDraft(task, post, next, time), time, next), suggested }
  replaceOlderCards(task, card)
  const [accountsBefore, accounts] = [before, next].map((one) => formatAccounts(services, path, one))
  const hasOwnTexts = enabledTargets(next).some(([, { text }]) => text)
  const changes = [
    ...requested.changes,
    ...(requested.time === 'again' ? [texts.again] : []),
    ...(requested.time === 'now' ? [texts.now] : []),
    ...(requested.time instanceof Date ? [texts.at(formatComingTime(requested.time, task.now, lang))] : []),
    ...(accounts && accounts !== accountsBefore ? [texts.on(accounts)] : []),
    ...(hasOwnTexts && requested.text !== shownText ? [texts.channelTextsKept] : []),
  ]
  return { isDone: true, text: describeChanges(task, changes), cards: [changed] }
}

const withoutHashtags = (targets: PostTargets = {}): PostTargets =>
  Object.fromEntries(Object.entries(targets).map(([id, target]) => [id, { ...target, hashtags: [] }]))

/** `at` is the planned time before the change. */
export function applyPostRequest(
  task: Task,
  shown: Pick<RequestedPost, 'text' | 'hasHashtags'>,
  request: ChangeRequest,
  at?: TZDate,
): { work: RequestedPost; unknown: string[] } {
  const initial: RequestedPost = { ...shown, changes: [], when: '', accounts: '' }
  return applyRequest(request, initial, (requested, change) => applyChange(task, requested, change, at))
}

function applyChange(
  task: Task,
  requested: RequestedPost,
  change: RequestedChange,
  at: TZDate | undefined,
): RequestedPost | undefined {
  switch (change.kind) {
    case 'when': {
      const when = `${requested.when} ${change.when}`.trim()
      const time = parseNewTime(when, task.now, at)
      return time && { ...requested, when, time }
    }
    case 'accounts':
      return { ...requested, accounts: `${requested.accounts} ${change.accounts}` }
    case 'now':
      return { ...requested, time: 'now' }
    case 'again':
      return { ...requested, time: requested.time ?? 'again' }
    default:
      return rewriteText(task, requested, change)
  }
}

/**
 * Undefined if the text has neither a day nor an hour, if it names several days, or if the date is impossible, such as
 * 31/2.
 */
function parseNewTime(when: string, now: TZDate, at: TZDate | undefined): Date | undefined {
  const days = countNamedDays(when)
  if (days > 1 || (days === 1 && !parseDay(when, now))) return undefined
  const time = parseDayAndHour(when, now, at && at > now ? at : undefined)
  if (!time || time > now) return time
  if (days === 0) return addDays(time, 1)
  // "Friday" can mean next Friday. "Today" can't, so its time stays in the past, and the card says that it has passed.
  return namesWeekday(when) ? addWeeks(time, 1) : time
}

/**
 * Saves changes to drafts and cancelled posts at once, but not a cancelled post's new time. Everything else is saved
 * when the card is approved.
 */
function saveToDraft(task: Task, post: Post, next: Pick<Post, 'baseText' | 'targets'>, at?: Date): Post {
  if (post.status !== 'draft' && post.status !== 'cancelled') return post
  const isMoved = post.status === 'draft' && at && at.getTime() !== timestampMs(post.scheduledAt)
  if (!isMoved && post.baseText === next.baseText && post.targets === next.targets) return post
  const changes = { ...next, ...(isMoved && { scheduledAt: new Date(at.getTime()) }) }
  const updatedAt = new Date(task.now.getTime())
  task.writes.push(mergeRecord(recordPath(task.path, 'posts', post.id), { ...changes, updatedAt }))
  task.logTool('update_draft')
  return { ...post, ...changes }
}

// Returns undefined for "publish now".
function choosePublishTime(task: Task, { time }: RequestedPost, at: Date | undefined): Date | undefined {
  if (time === 'now') return undefined
  if (time instanceof Date) return time
  return at && at > task.now ? at : findGoodTime(task, listUpcomingPosts(task, readPosts(task)))
}
