/*
 * Carries out an approved post card: the post is either scheduled or turned back into a draft. The
 * post is read anew first, since it may have been deleted, edited or published after the card was
 * made. Every refusal returns before any write is built, so a failure leaves the post as it was.
 */
import { addMinutes } from 'date-fns'
import { timeOf } from '../../../../../shared/stored.ts'
import { mergeRecord } from '../../../../documents/records.ts'
import { type Language, languageOf } from '../../../../language.ts'
import { changePost, postAt } from '../../../../publishing/postRecord.ts'
import type { Services } from '../../../../services.ts'
import { withoutFailures } from '../../../posts/posts.ts'
import { scheduleProblems } from '../../scheduleProblems.ts'
import { type Approval, failure, type Outcome } from '../approve.ts'
import type { PostCard } from '../postCards.ts'

const TEXTS: Record<Language, Record<'deleted' | 'out', string>> = {
  en: {
    deleted: 'Somebody has deleted this post. Ask for a new one in the chat.',
    out: 'This post has gone out already. Ask for a new one in the chat.',
  },
  sv: {
    deleted: 'Någon har tagit bort inlägget. Be om ett nytt i chatten.',
    out: 'Inlägget har redan gått ut. Be om ett nytt i chatten.',
  },
}

/** Puts the post into the calendar, or takes it out. What somebody has written in it since the card was made stays. */
export function schedulePost(services: Services, { workspace }: Approval, card: PostCard): Outcome {
  const { records, clock } = services
  const texts = TEXTS[languageOf(records, workspace)]
  const path = `${workspace}/posts/${card.link?.id}`
  const post = card.link?.id ? postAt(records, path) : undefined
  if (!post) return failure(texts.deleted)
  if (post.status === 'published' || post.status === 'publishing') return failure(texts.out)
  const now = new Date(clock.now())
  // Taking a post out skips the checks for scheduling, so a post that has problems can still leave
  // the calendar.
  if (card.cancels) {
    const draft = { status: 'draft', scheduledAt: null, retryAt: null, waitingSince: null, updatedAt: now }
    return { card: { title: card.titleDone }, writes: [mergeRecord(path, draft)] }
  }
  const at = timeOf(card.at)
  // The card's text is used only if the stored text is still the one it was based on. After an
  // edit from "A" to "B", a card that would change "A" to "C" keeps "B".
  const baseText = card.text !== undefined && post.baseText === card.textBefore ? card.text : post.baseText
  const next = { baseText, targets: withoutFailures(post.targets ?? {}) }
  // A card without a time is checked as if the post were due in one minute.
  const problems = scheduleProblems(services, workspace, { ...post, ...next }, at ?? addMinutes(now, 1))
  if (problems.length > 0) return failure(problems.join(' '))
  // Without a time on the card, the post keeps its earlier time, or gets the current one, and
  // `retryAt` makes it due now.
  const times = at
    ? { scheduledAt: at, retryAt: null }
    : { scheduledAt: post.scheduledAt ?? now, retryAt: now }
  return {
    card: { lines: [baseText ?? '', ...card.lines.slice(1)], title: card.titleDone },
    writes: [
      changePost(path, post, next),
      mergeRecord(path, { ...times, status: 'scheduled', waitingSince: null, error: null, updatedAt: now }),
    ],
  }
}
