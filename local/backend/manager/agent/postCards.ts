import { addMinutes } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { hasFailed, type Post, type PostTargets } from '../../../../shared/posts/post.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { newId } from '../../../documents/records.ts'
import { findScheduleProblems } from '../findScheduleProblems.ts'
import { describeMedia, formatAccounts, formatChannelTexts, formatHashtags } from './formatPost.ts'
import { formatDateAndHour, formatWeekdayAndHour } from './formatTime.ts'
import { hashPost } from './hashPost.ts'
import type { Task } from './task.ts'

export interface PostCard extends ActionCard {
  titleDone?: string
  /** When the post goes out. Without it, the approval publishes at once. */
  at?: unknown
  text?: string
  /** The post's text when the card was made. If a member has changed it since, their text is kept. */
  textBefore?: string
  /** The channels that the post gets when a member approves the card. Missing if the post keeps its channels. */
  targets?: PostTargets
  /**
   * Ids of the post's channels, if the agent chose them and not a member. The agent may then choose others when the
   * text changes.
   */
  suggested?: string[]
  /** A hash of the post when the card was made, to detect later changes. */
  mark?: string
  lang?: MainLanguage
}

interface CardTexts {
  title: string
  titleDone: string
  confirm: string
}

interface Texts {
  draft: string
  failed: string
  schedule(when: string): CardTexts
  publishNow: CardTexts
  retry: CardTexts
  plannedSoFar(when: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    draft: 'A draft',
    failed: 'This did not go out',
    schedule: (when) => ({
      title: `Schedule it for ${when}`,
      titleDone: `Scheduled for ${when}`,
      confirm: 'Schedule',
    }),
    publishNow: { title: 'Publish it now', titleDone: 'On its way', confirm: 'Publish now' },
    retry: { title: 'Send it once more', titleDone: 'On its way', confirm: 'Try again' },
    plannedSoFar: (when) => `Planned until now: ${when}`,
  },
  sv: {
    draft: 'Ett utkast',
    failed: 'Det här gick inte ut',
    schedule: (when) => ({
      title: `Schemalägg till ${when}`,
      titleDone: `Schemalagt till ${when}`,
      confirm: 'Schemalägg',
    }),
    publishNow: { title: 'Publicera det nu', titleDone: 'På väg ut', confirm: 'Publicera nu' },
    retry: { title: 'Skicka det en gång till', titleDone: 'På väg ut', confirm: 'Försök igen' },
    plannedSoFar: (when) => `Planerat hittills: ${when}`,
  },
}

/**
 * If a member has given the draft another time since the card was made, that time counts. Undefined if the card
 * publishes at once.
 */
export const publishTimeOf = ({ at }: PostCard, { status, scheduledAt }: Post): Date | undefined =>
  (at && status === 'draft' ? parseDate(scheduledAt) : undefined) ?? parseDate(at)

/**
 * Without `at`, the card proposes to publish at once. If something prevents publishing, the card only shows the post
 * and the problems.
 */
export function buildPostCard(
  task: Task,
  post: Post,
  at?: Date,
  next: Pick<Post, 'baseText' | 'targets'> = {},
): PostCard {
  const { lang, path, services, now } = task
  const texts = TEXTS[lang]
  const changedPost = { ...post, ...next }
  const text = changedPost.baseText ?? ''
  const problems = findScheduleProblems(services, path, changedPost, at ?? addMinutes(now, 1), lang)
  const card = {
    id: newId(),
    link: { screen: 'compose', id: post.id },
    text,
    textBefore: post.baseText ?? '',
    targets: next.targets === post.targets ? undefined : next.targets,
    mark: hashPost(post),
    lang,
  }
  if (problems.length > 0) {
    const title = hasFailed(post) ? texts.failed : texts.draft
    return { ...card, kind: 'draft', title, lines: [text, ...problems], status: 'done' }
  }
  const pending = { ...card, kind: 'post', status: 'pending' }
  const formatTime = (time: Date | number) => formatDateAndHour(task.inWorkspaceZone(time), lang)
  const details = [
    at && formatTime(at),
    formatAccounts(services, path, changedPost),
    describeMedia(services, path, post, lang),
  ]
  const plannedAt = post.status === 'scheduled' ? timestampMs(post.scheduledAt) : 0
  const isMoved = plannedAt > 0 && plannedAt !== at?.getTime()
  const lines = [
    text,
    ...formatHashtags(changedPost),
    ...formatChannelTexts(changedPost),
    details.filter(Boolean).join(', '),
    ...(isMoved ? [texts.plannedSoFar(formatTime(plannedAt))] : []),
  ]
  if (!at) {
    task.logTool('publish_now')
    return { ...pending, ...(hasFailed(post) ? texts.retry : texts.publishNow), lines }
  }
  task.logTool('schedule_post')
  const when = formatWeekdayAndHour(task.inWorkspaceZone(at), lang)
  return { ...pending, ...texts.schedule(when), lines, at: new Date(at.getTime()) }
}
