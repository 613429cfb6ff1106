import { TZDate } from '@date-fns/tz'
import { addMinutes } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { isSame } from '../../../../shared/merging.ts'
import { hasFailed, type Post, type PostTargets } from '../../../../shared/posts/post.ts'
import { parseDate } from '../../../../shared/stored.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { newId } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { findScheduleProblems } from '../findScheduleProblems.ts'
import { describeMedia, formatAccounts, formatChannelTexts, formatHashtags } from './formatPost.ts'
import { formatDateAndHour, formatWeekdayAndHour } from './formatTime.ts'
import type { Task } from './task.ts'

export interface PostCard extends ActionCard {
  /** When the post goes out. Without it, the approval publishes at once. */
  at?: unknown
  text?: string
  /** The channels that the post gets when a member approves the card. Missing if the post keeps its channels. */
  targets?: PostTargets
  /**
   * Ids of the post's channels, if the agent chose them and not a member. The agent may then choose others when the
   * text changes.
   */
  suggested?: string[]
  before?: Pick<Post, 'baseText' | 'targets' | 'scheduledAt'>
  lang?: MainLanguage
  /** What the card replaced, for "Undo". */
  previous?: ShownPost
}

export interface ShownPost {
  text: string
  targets?: PostTargets
  at?: Date
}

interface CardTexts {
  title: string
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
      confirm: 'Schedule',
    }),
    publishNow: { title: 'Publish it now', confirm: 'Publish now' },
    retry: { title: 'Send it once more', confirm: 'Try again' },
    plannedSoFar: (when) => `Planned until now: ${when}`,
  },
  sv: {
    draft: 'Ett utkast',
    failed: 'Det här gick inte ut',
    schedule: (when) => ({
      title: `Schemalägg till ${when}`,
      confirm: 'Schemalägg',
    }),
    publishNow: { title: 'Publicera det nu', confirm: 'Publicera nu' },
    retry: { title: 'Skicka det en gång till', confirm: 'Försök igen' },
    plannedSoFar: (when) => `Planerat hittills: ${when}`,
  },
}

/**
 * What the card proposes for the post. What a member has changed in the post since then is kept. Without `at`, the card
 * publishes at once.
 */
export function applyCard({ at, text, targets, before = {} }: PostCard, post: Post) {
  const isMoved = at && timestampMs(post.scheduledAt) !== timestampMs(before.scheduledAt)
  return {
    baseText: text !== undefined && isSame(post.baseText, before.baseText) ? text : post.baseText,
    targets: targets && isSame(post.targets, before.targets) ? targets : post.targets,
    at: (isMoved ? parseDate(post.scheduledAt) : undefined) ?? parseDate(at),
  }
}

export function describePost(
  services: Services,
  workspace: string,
  post: Post,
  at: Date | undefined,
  lang: MainLanguage,
): string[] {
  const details = [
    at && formatDateAndHour(new TZDate(at, timeZoneOf(services.records, workspace)), lang),
    formatAccounts(services, workspace, post),
    describeMedia(services, workspace, post, lang),
  ]
  return [
    post.baseText ?? '',
    ...formatHashtags(post),
    ...formatChannelTexts(post),
    details.filter(Boolean).join(', '),
  ]
}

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
    targets: next.targets === post.targets ? undefined : next.targets,
    before: { baseText: post.baseText, targets: post.targets, scheduledAt: post.scheduledAt },
    lang,
  }
  if (problems.length > 0) {
    const title = hasFailed(post) ? texts.failed : texts.draft
    return { ...card, kind: 'draft', title, lines: [text, ...problems], status: 'done' }
  }
  const pending = { ...card, kind: 'post', status: 'pending' }
  const plannedAt = post.status === 'scheduled' ? timestampMs(post.scheduledAt) : 0
  const isMoved = plannedAt > 0 && plannedAt !== at?.getTime()
  const lines = [
    ...describePost(services, path, changedPost, at, lang),
    ...(isMoved ? [texts.plannedSoFar(formatDateAndHour(task.inWorkspaceZone(plannedAt), lang))] : []),
  ]
  if (!at) {
    task.logTool('publish_now')
    return { ...pending, ...(hasFailed(post) ? texts.retry : texts.publishNow), lines }
  }
  task.logTool('schedule_post')
  const when = formatWeekdayAndHour(task.inWorkspaceZone(at), lang)
  return { ...pending, ...texts.schedule(when), lines, at: new Date(at.getTime()) }
}
