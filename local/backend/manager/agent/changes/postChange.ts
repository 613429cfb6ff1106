/*
 * Changes one post as a chat request asks, in its text, time and accounts, and answers with a new
 * card. The wishes are first gathered into one result without touching the post, and a clause that
 * can't be carried out ends the work before anything is written. Then the time and channels are
 * settled, a draft gets its changes as a queued write, and the old card is set aside. A post that
 * has been deleted is proposed again as a new draft, and one that has gone out is left alone.
 */
import type { TZDate } from '@date-fns/tz'
import { addDays, addWeeks } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { enabledTargets, isEditable, type Post } from '../../../../../shared/posts/post.ts'
import { pathIn } from '../../../../../shared/recordPath.ts'
import { timeOf } from '../../../../../shared/stored.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { accountsNamed } from '../accountsNamed.ts'
import { proposeDrafts } from '../drafts.ts'
import { goodTime } from '../goodTime.ts'
import { type PostCard, plannedFor, postCard } from '../postCards.ts'
import { channelsWith } from '../postChannels.ts'
import { accountsOf } from '../postFacts.ts'
import { postMark } from '../postMark.ts'
import { comingPosts, postsOf } from '../reading.ts'
import type { Task } from '../task.ts'
import { countDays, daySaid, momentSaid, namesWeekday } from '../timeSaid.ts'
import { momentTold } from '../timeTold.ts'
import { type Changed, notUnderstood, told } from './changed.ts'
import { fulfilled, type Request, type Rewritten, rewritten } from './request.ts'
import { setAside } from './setAside.ts'
import type { Wish } from './wishes.ts'

interface Texts {
  anew: string
  out: string
  ownTexts: string
  again: string
  now: string
  at(when: string): string
  on(accounts: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    anew: 'Somebody has deleted that post, so I have written it anew.',
    out: 'That post has gone out already, so I can no longer change it. Ask me for a new one.',
    ownTexts: 'Some of its channels have words of their own. Those are as they were.',
    again: 'Here it is once more.',
    now: 'It goes out as soon as you press the button.',
    at: (when) => `Now on ${when}.`,
    on: (accounts) => `Now for ${accounts}.`,
  },
  sv: {
    anew: 'Någon har tagit bort det inlägget, så jag har skrivit det på nytt.',
    out: 'Det inlägget har redan gått ut, så jag kan inte ändra det längre. Be mig om ett nytt.',
    ownTexts: 'Några av kanalerna har egna texter. De är som de var.',
    again: 'Här är det en gång till.',
    now: 'Det går ut så fort du trycker på knappen.',
    at: (when) => `Nu på ${when}.`,
    on: (accounts) => `Nu till ${accounts}.`,
  },
}

interface Wished extends Rewritten {
  /** The part of the request that names the new time. */
  when: string
  /**
   * Undefined if the request names no time. With 'now' the card gets no time at all, while 'again'
   * keeps the current one and only has the card shown once more.
   */
  time?: Date | 'now' | 'again'
  /** The part of the request that names the accounts. */
  accounts: string
}

/** Changes a post as requested, starting from its current text, which members may have edited since. */
export function changePost(task: Task, card: PostCard, postId: string, request: Request): Changed {
  const { services, path, lang } = task
  const texts = TEXTS[lang]
  const post = services.records.readIn(path, 'posts', postId)
  const current = post?.baseText ?? card.text ?? ''
  // The card's text may hold changes that are not saved yet, as with a scheduled post. It is built
  // upon only if the post still has the text that the card started from; after an edit elsewhere,
  // the post's own text counts.
  const shown = card.text !== undefined && card.textBefore === current ? card.text : current
  const planned = (post ? plannedFor(card, post) : timeOf(card.at)) ?? timeOf(post?.scheduledAt)
  const at = planned && task.byClock(planned)
  const { work, unknown } = postWished(task, shown, request, at)
  if (unknown.length > 0) return notUnderstood(task, 'post', unknown)
  if (!post) {
    setAside(task, card)
    return { isDone: true, text: texts.anew, cards: proposeDrafts(task, [{ text: work.text }]) }
  }
  // A post that failed can still be changed, even where isEditable says no.
  if (!isEditable(post.status) && post.status !== 'failed') return { isDone: true, text: texts.out }
  const { problem, ...named } = accountsNamed(task, work.accounts)
  if (problem) return { isDone: true, text: problem }
  // Nothing would change, so the old card stays in use and no write is made.
  if (work.text === shown && !work.time && !work.accounts) return { isDone: true, text: told(task, []) }

  const time = timeFor(task, work, at)
  const isAsShown = card.mark === postMark(post)
  // Channels chosen on the card but not saved yet carry over only while the post is still as it
  // was when the card was made.
  const before = { ...post, targets: (isAsShown && card.targets) || post.targets }
  const { targets, suggested } = channelsWith(task, card, before, work.text, named)
  const next = { baseText: work.text, targets }
  const changed = { ...postCard(task, withChanges(task, post, next, time), time, next), suggested }
  setAside(task, card)
  const [accountsBefore, accounts] = [before, next].map((one) => accountsOf(services, path, one))
  // A new base text does not reach channels with their own text, so the member is told when both
  // occur.
  const hasOwnTexts = enabledTargets(next).some(([, { text }]) => text)
  const changes = [
    ...work.changes,
    ...(work.time === 'again' ? [texts.again] : []),
    ...(work.time === 'now' ? [texts.now] : []),
    ...(work.time instanceof Date ? [texts.at(momentTold(work.time, task.now, lang))] : []),
    ...(accounts && accounts !== accountsBefore ? [texts.on(accounts)] : []),
    ...(hasOwnTexts && work.text !== shown ? [texts.ownTexts] : []),
  ]
  return { isDone: true, text: told(task, changes), cards: [changed] }
}

/**
 * Applies a request to a post's text, and finds the time and accounts that it names. `at` is the current time of the
 * post.
 */
export function postWished(
  task: Task,
  text: string,
  request: Request,
  at?: TZDate,
): { work: Wished; unknown: string[] } {
  const begun: Wished = { text, changes: [], when: '', accounts: '' }
  return fulfilled(request, begun, (wished, wish) => withWish(task, wished, wish, at))
}

function withWish(task: Task, wished: Wished, wish: Wish, at: TZDate | undefined): Wished | undefined {
  switch (wish.kind) {
    case 'when': {
      // Joins the words from several clauses, so that "on Friday" and then "at 10" are read as one
      // moment. Two different days in two clauses thus become two days in one text, and the second
      // clause is refused.
      const when = `${wished.when} ${wish.when}`.trim()
      const time = momentWished(when, task.now, at)
      return time && { ...wished, when, time }
    }
    case 'accounts':
      return { ...wished, accounts: `${wished.accounts} ${wish.accounts}` }
    case 'now':
    case 'again':
      return { ...wished, time: wish.kind }
    default:
      return rewritten(task, wished, wish)
  }
}

/** The next date that matches the words. Undefined if they name two days, or an impossible date such as 31/2. */
function momentWished(when: string, now: TZDate, at: TZDate | undefined): Date | undefined {
  const days = countDays(when)
  if (days > 1 || (days === 1 && !daySaid(when, now))) return undefined
  // The post's own time is passed along only while it lies ahead.
  const moment = momentSaid(when, now, at && at > now ? at : undefined)
  if (!moment || moment > now) return moment
  // An hour that has passed moves to the next day: if "at 9" gives this morning, it becomes
  // tomorrow at 9.
  if (days === 0) return addDays(moment, 1)
  // A weekday moves a week ahead. A date, or "today", is returned even if it has passed.
  return namesWeekday(when) ? addWeeks(moment, 1) : moment
}

/** Saves the changes to a draft at once. A scheduled post changes only when its card is approved. */
function withChanges(task: Task, post: Post, next: Pick<Post, 'baseText' | 'targets'>, at?: Date): Post {
  // Posts in any other state, such as scheduled ones, are returned unchanged and nothing is
  // written.
  if (post.status !== 'draft' && post.status !== 'cancelled') return post
  // Only a draft gets a new time here; a cancelled post has just its text and channels saved. With
  // 'now' there is no time, so the stored one stays.
  const isMoved = post.status === 'draft' && at && at.getTime() !== timestampMs(post.scheduledAt)
  // Channels are compared by reference, so a new object counts as a change even if its contents
  // are equal.
  if (!isMoved && post.baseText === next.baseText && post.targets === next.targets) return post
  const changes = { ...next, ...(isMoved && { scheduledAt: new Date(at.getTime()) }) }
  const updatedAt = new Date(task.now.getTime())
  task.writes.push(mergeRecord(pathIn(task.path, 'posts', post.id), { ...changes, updatedAt }))
  task.use('update_draft')
  // The card is built from this copy, because the write is only queued and the stored record is
  // still the old one.
  return { ...post, ...changes }
}

function timeFor(task: Task, { time }: Wished, at: Date | undefined): Date | undefined {
  if (time === 'now') return undefined
  if (time instanceof Date) return time
  // A time that has passed can't be kept, so a good one is found with regard to the other coming
  // posts.
  return at && at > task.now ? at : goodTime(task, comingPosts(task, postsOf(task)))
}
