/*
 * Turns an approved post card into the writes that put its post on the schedule. The card's
 * changes are laid over the stored post, the result is checked for scheduling problems, and only
 * then are the writes and a new card title and lines built. A deleted post, one that is out or on
 * its way out, or a found problem ends in an error without writes. This function saves nothing
 * itself; it hands the writes back in the outcome.
 */
import { TZDate } from '@date-fns/tz'
import { addMinutes } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { hasFailed, mergeServerTargetFields } from '../../../../shared/posts/post.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { mainLanguageOf } from '../../../language.ts'
import { buildPostChange } from '../../../publishing/postRecord.ts'
import { resetFailedTargets } from '../../../publishing/resetFailedTargets.ts'
import type { Services } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { findScheduleProblems } from '../findScheduleProblems.ts'
import { buildIdeaUsedWrites } from '../ideas.ts'
import type { Approval, Outcome } from './approval.ts'
import { formatWeekdayAndHour } from './formatTime.ts'
import { applyCard, describePost, type PostCard } from './postCards.ts'

interface Texts {
  deleted: string
  out: string
  scheduled(when: string): string
  publishing: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    deleted: 'Somebody has deleted this post. Ask for a new one in the chat.',
    out: 'This post has gone out already. Ask for a new one in the chat.',
    scheduled: (when) => `Scheduled for ${when}`,
    publishing: 'On its way',
  },
  sv: {
    deleted: 'Någon har tagit bort inlägget. Be om ett nytt i chatten.',
    out: 'Inlägget har redan gått ut. Be om ett nytt i chatten.',
    scheduled: (when) => `Schemalagt till ${when}`,
    publishing: 'På väg ut',
  },
}

/** Schedules the post as it is now, also if a member has changed it since the card was made. */
export function schedulePost(services: Services, { workspace }: Approval, card: PostCard): Outcome {
  const { records, clock } = services
  const lang = card.lang ?? mainLanguageOf(records, workspace)
  const texts = TEXTS[lang]
  const path = recordPath(workspace, 'posts', card.link?.id)
  const post = records.read('posts', path)
  if (!post) return { error: texts.deleted }
  // Only these two statuses stop here, so a post that is already scheduled can be approved again
  // and gets the new time.
  if (post.status === 'published' || post.status === 'publishing') return { error: texts.out }

  const now = new Date(clock.now())
  const { at, baseText, targets = {} } = applyCard(card, post)
  // Targets missing on the card count as none, and failed ones are reset before the post is tried
  // again.
  const next = {
    baseText,
    targets: resetFailedTargets(mergeServerTargetFields(targets, post.targets ?? {})),
  }
  // Serves only the check and the card's lines. The write is built from `post` and `next`
  // separately.
  const changedPost = { ...post, ...next }
  // A post without a time is checked as if it went out a minute from now: approved at 10:00, it is
  // checked for 10:01.
  const problems = findScheduleProblems(services, workspace, changedPost, at ?? addMinutes(now, 1), lang)
  if (problems.length > 0) return { error: problems.join(' ') }
  // Without a time, the post goes out at once. If it has failed before, it keeps its date in the calendar.
  const times = at
    ? { scheduledAt: at, retryAt: null }
    : { scheduledAt: (hasFailed(post) && post.scheduledAt) || now, retryAt: now }
  // Stays undefined without a time, which makes the title below say that the post is on its way.
  const when = at && formatWeekdayAndHour(new TZDate(at, timeZoneOf(records, workspace)), lang)
  return {
    card: {
      title: when ? texts.scheduled(when) : texts.publishing,
      lines: describePost(services, workspace, changedPost, at, lang),
    },
    writes: [
      ...buildIdeaUsedWrites(services, workspace, post),
      buildPostChange(path, post, next),
      mergeRecord(path, { ...times, status: 'scheduled', waitingSince: null, error: null, updatedAt: now }),
    ],
  }
}
