import type { TZDate } from '@date-fns/tz'
import { addDays, addMinutes, addWeeks } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { enabledTargets, isEditable, type Post, type PostTargets } from '../../../../../shared/posts/post.ts'
import { recordPath } from '../../../../../shared/recordPath.ts'
import { parseDate } from '../../../../../shared/stored.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { detectTextLanguage } from '../../../../detectTextLanguage.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { applyChanges } from '../../../ai/parseChanges.ts'
import { countNamedDays, namesWeekday, parseDay, parseDayAndHour } from '../../../ai/parseTime.ts'
import { parseChangesOrRemark } from '../../../ai/readRemark.ts'
import { removeHashtags } from '../../../ai/rewriteText.ts'
import { applyTextChange } from '../../../ai/textCommands.ts'
import { loadHouseStyle } from '../../../brand/loadHouseStyle.ts'
import { findGoodTime } from '../findGoodTime.ts'
import { findNamedAccounts } from '../findNamedAccounts.ts'
import { formatHashtags } from '../formatPost.ts'
import { applyCard, buildPostCard, type PostCard, type ShownPost } from '../postCards.ts'
import { updateChannels } from '../postChannels.ts'
import { proposeDrafts } from '../proposeDrafts.ts'
import { listUpcomingPosts, readPosts } from '../readRecords.ts'
import type { Task } from '../task.ts'
import { type ChangeResult, describeChange } from './changeResult.ts'
import { POST_COMMANDS, type PostChange } from './postCommands.ts'
import { replaceOlderCards } from './replaceOlderCards.ts'

const TEXTS: Record<MainLanguage, { writtenAgain: string; published: string }> = {
  en: {
    writtenAgain: 'Somebody has deleted that post, so I have written it anew.',
    published: 'That post has gone out already, so I can no longer change it. Ask me for a new one.',
  },
  sv: {
    writtenAgain: 'Någon har tagit bort det inlägget, så jag har skrivit det på nytt.',
    published: 'Det inlägget har redan gått ut, så jag kan inte ändra det längre. Be mig om ett nytt.',
  },
}

const IS_ONLY = /(?<!\p{L})(?:only|just|bara|endast)(?!\p{L})/iu

/** The post as the member wants it. `when` and `accounts` collect their words: "on Friday" and "at 10". */
interface RequestedPost {
  text: string
  hasHashtags: boolean
  when: string
  time?: Date | 'now'
  accounts: string
  /** Set by "Undo". */
  targets?: PostTargets
}

export function changePost(task: Task, card: PostCard, postId: string, isRemark: boolean): ChangeResult {
  const { services, path, lang, turn } = task
  const texts = TEXTS[lang]
  const post = services.records.readIn(path, 'posts', postId)
  // The card may propose a text and channels that are not saved yet.
  const shown = post
    ? applyCard(card, post)
    : { baseText: card.text, targets: undefined, at: parseDate(card.at) }
  const { baseText: shownText = '', targets: shownTargets } = shown
  const planned = shown.at ?? parseDate(post?.scheduledAt)
  const at = planned && task.inWorkspaceZone(planned)
  const initial: RequestedPost = {
    text: shownText,
    hasHashtags: formatHashtags({ targets: shownTargets }).length > 0,
    when: '',
    accounts: '',
  }
  const clauses = parseChangesOrRemark(turn.text, POST_COMMANDS, isRemark)
  const { work: requested, unknown } = applyChanges(clauses, initial, (work, change) =>
    applyChange(task, work, change, at, card.previous),
  )
  const isDone = unknown.length < clauses.length
  if (!isDone) return describeChange(task, { isDone, unknown })
  if (!post) {
    replaceOlderCards(task, card)
    return {
      isDone,
      unknown,
      text: texts.writtenAgain,
      cards: proposeDrafts(task, [{ text: requested.text }]),
    }
  }
  if (!isEditable(post.status) && post.status !== 'failed') return { isDone, unknown, text: texts.published }
  const { problem, ...named } = findNamedAccounts(
    task,
    requested.accounts,
    enabledTargets({ targets: shownTargets }).map(([id]) => id),
  )
  if (problem) return { isDone, unknown, text: problem }
  if (
    requested.text === initial.text &&
    requested.hasHashtags === initial.hasHashtags &&
    !requested.time &&
    !requested.targets &&
    !requested.accounts
  )
    return describeChange(task, { isDone, unknown })

  // "Say that we close at 2, and send it now" must not publish the old text.
  const wished = requested.time === 'now' && unknown.length > 0 ? undefined : requested.time
  const time = choosePublishTime(task, wished, at)
  const before = {
    ...post,
    targets: requested.hasHashtags ? shownTargets : withoutHashtags(shownTargets),
  }
  const { targets, suggested } = requested.targets
    ? { targets: requested.targets, suggested: card.suggested }
    : updateChannels(task, card, before, requested.text, named)
  const next = { baseText: requested.text, targets }
  // If a member has changed the draft by hand, its text stays until the card is approved.
  const saved = post.baseText === card.text ? saveToDraft(task, post, next, time) : post
  const previous = { text: shownText, targets: shownTargets, at: planned }
  const changed = { ...buildPostCard(task, saved, time, next), suggested, previous }
  replaceOlderCards(task, card)
  return describeChange(task, { isDone, unknown, cards: [changed] })
}

const withoutHashtags = (targets: PostTargets = {}): PostTargets =>
  Object.fromEntries(Object.entries(targets).map(([id, target]) => [id, { ...target, hashtags: [] }]))

/** `at` is the planned time before the change. Undefined if the change is impossible. */
function applyChange(
  { services, path, now, postLang }: Task,
  requested: RequestedPost,
  change: PostChange,
  at: TZDate | undefined,
  previous: ShownPost | undefined,
): RequestedPost | undefined {
  switch (change.kind) {
    case 'undo':
      return (
        previous && {
          ...requested,
          text: previous.text,
          targets: previous.targets,
          hasHashtags: formatHashtags(previous).length > 0,
          time: parseDate(previous.at),
        }
      )
    case 'when': {
      const when = `${requested.when} ${change.when}`.trim()
      const time = parseNewTime(when, now, at)
      return time && { ...requested, when, time }
    }
    case 'accounts':
      // "Not on Threads, only on Facebook"
      return IS_ONLY.test(change.accounts)
        ? { ...requested, accounts: change.accounts }
        : { ...requested, accounts: `${requested.accounts} ${change.accounts}` }
    case 'now':
      return { ...requested, time: 'now' }
    case 'later':
      return at && { ...requested, time: addMinutes(at, 60 * change.hours) }
    case 'text': {
      const text = applyTextChange(requested.text, change, detectTextLanguage(requested.text) ?? postLang)
      const hasHashtags = requested.hasHashtags && change.rewrite !== removeHashtags
      return text === undefined
        ? undefined
        : { ...requested, text: loadHouseStyle(services, path).applyRules(text), hasHashtags }
    }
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
function choosePublishTime(task: Task, time: RequestedPost['time'], at: Date | undefined): Date | undefined {
  if (time === 'now') return undefined
  if (time instanceof Date) return time
  return at && at > task.now ? at : findGoodTime(task, listUpcomingPosts(task, readPosts(task)))
}
