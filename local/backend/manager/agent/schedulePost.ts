import { addMinutes } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { hasFailed, mergeServerTargetFields, type Post } from '../../../../shared/posts/post.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { mergeRecord } from '../../../documents/records.ts'
import { mainLanguageOf } from '../../../language.ts'
import { buildPostChange } from '../../../publishing/postRecord.ts'
import { resetFailedTargets } from '../../../publishing/resetFailedTargets.ts'
import type { Services } from '../../../services.ts'
import { findScheduleProblems } from '../findScheduleProblems.ts'
import { buildIdeaUsedWrites } from '../ideas.ts'
import type { Approval, Outcome } from './approval.ts'
import { replacedCardFields } from './changes/replaceOlderCards.ts'
import { hashPost } from './hashPost.ts'
import { buildPostCard, type PostCard, publishTimeOf } from './postCards.ts'
import { Task } from './task.ts'

const TEXTS: Record<MainLanguage, Record<'deleted' | 'out', string>> = {
  en: {
    deleted: 'Somebody has deleted this post. Ask for a new one in the chat.',
    out: 'This post has gone out already. Ask for a new one in the chat.',
  },
  sv: {
    deleted: 'Någon har tagit bort inlägget. Be om ett nytt i chatten.',
    out: 'Inlägget har redan gått ut. Be om ett nytt i chatten.',
  },
}

export function schedulePost(services: Services, approval: Approval, card: PostCard): Outcome {
  const { records, clock } = services
  const { workspace } = approval
  const lang = card.lang ?? mainLanguageOf(records, workspace)
  const texts = TEXTS[lang]
  const path = recordPath(workspace, 'posts', card.link?.id)
  const post = records.read('posts', path)
  if (!post) return { error: texts.deleted }
  if (post.status === 'published' || post.status === 'publishing') return { error: texts.out }
  const doneCard = { title: card.titleDone }
  if (isAlreadyScheduled(card, post)) return { card: doneCard }
  if (
    card.mark !== hashPost(post) ||
    publishTimeOf(card, post)?.getTime() !== parseDate(card.at)?.getTime()
  ) {
    return askAgain(services, approval, card, post, lang)
  }

  const now = new Date(clock.now())
  const at = parseDate(card.at)
  const currentTargets = post.targets ?? {}
  const targets = resetFailedTargets(mergeServerTargetFields(card.targets ?? currentTargets, currentTargets))
  const next = { baseText: card.text ?? post.baseText, targets }
  const changedPost = { ...post, ...next }
  const problems = findScheduleProblems(services, workspace, changedPost, at ?? addMinutes(now, 1), lang)
  if (problems.length > 0) return { error: problems.join(' ') }
  // Without a time, the post goes out at once. If it has failed before, it keeps its date in the calendar.
  const times = at
    ? { scheduledAt: at, retryAt: null }
    : { scheduledAt: (hasFailed(post) && post.scheduledAt) || now, retryAt: now }
  return {
    card: doneCard,
    writes: [
      ...buildIdeaUsedWrites(services, workspace, post),
      buildPostChange(path, post, next),
      mergeRecord(path, { ...times, status: 'scheduled', waitingSince: null, error: null, updatedAt: now }),
    ],
  }
}

const isAlreadyScheduled = ({ at, text }: PostCard, { status, scheduledAt, baseText }: Post): boolean =>
  status === 'scheduled' && timestampMs(scheduledAt) === timestampMs(at) && baseText === text

function askAgain(
  services: Services,
  { workspace, uid }: Approval,
  card: PostCard,
  post: Post,
  lang: MainLanguage,
): Outcome {
  const turn = { workspace, thread: '', uid, mayEdit: true, text: '', earlierText: '', isFirst: false }
  const task = new Task(services, turn, lang)
  const baseText = post.baseText === card.textBefore ? card.text : post.baseText
  return {
    card: replacedCardFields(lang),
    nextCard: buildPostCard(task, post, publishTimeOf(card, post), { baseText }),
  }
}
