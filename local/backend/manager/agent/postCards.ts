import { addMinutes } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { hasFailed, type Post, type PostTargets } from '../../../../shared/posts/post.ts'
import { timeOf } from '../../../../shared/stored.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { newId } from '../../../documents/records.ts'
import { scheduleProblems } from '../scheduleProblems.ts'
import { accountsOf, hashtagsTold, mediaTold, ownTextsOf } from './postFacts.ts'
import { postMark } from './postMark.ts'
import type { Task } from './task.ts'
import { dateTold, weekdayTold } from './timeTold.ts'

/** A card about a post, with what its approval needs beside what people see. */
export interface PostCard extends ActionCard {
  /** What it is called when it is done. */
  titleDone?: string
  /** When the post goes out; at once without it. */
  at?: unknown
  /** The words that the card shows. */
  text?: string
  /** The post's words when the card was made. Whoever has changed them since keeps theirs. */
  textBefore?: string
  /** Where the post goes by the approval, unless it goes there already. */
  targets?: PostTargets
  /** The channels that the agent has chosen. Where the post has others, somebody else has. */
  suggested?: string[]
  /** The mark of the post that the card shows. */
  mark?: string
  /** What the card is written in. */
  lang?: MainLanguage
}

interface Words {
  title: string
  titleDone: string
  confirm: string
}

interface Texts {
  draft: string
  failed: string
  later(when: string): Words
  now: Words
  again: Words
  planned(when: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    draft: 'A draft',
    failed: 'This did not go out',
    later: (when) => ({
      title: `Schedule it for ${when}`,
      titleDone: `Scheduled for ${when}`,
      confirm: 'Schedule',
    }),
    now: { title: 'Publish it now', titleDone: 'On its way', confirm: 'Publish now' },
    again: { title: 'Send it once more', titleDone: 'On its way', confirm: 'Try again' },
    planned: (when) => `Planned until now: ${when}`,
  },
  sv: {
    draft: 'Ett utkast',
    failed: 'Det här gick inte ut',
    later: (when) => ({
      title: `Schemalägg till ${when}`,
      titleDone: `Schemalagt till ${when}`,
      confirm: 'Schemalägg',
    }),
    now: { title: 'Publicera det nu', titleDone: 'På väg ut', confirm: 'Publicera nu' },
    again: { title: 'Skicka det en gång till', titleDone: 'På väg ut', confirm: 'Försök igen' },
    planned: (when) => `Planerat hittills: ${when}`,
  },
}

/** When a card's post is to go out. Whoever has given the draft another time since the card was made keeps theirs. */
export const plannedFor = ({ at }: PostCard, { status, scheduledAt }: Post): Date | undefined =>
  (at && status === 'draft' ? timeOf(scheduledAt) : undefined) ?? timeOf(at)

/**
 * Proposes to send a post at a time, or at once. What can't go out then is shown as a draft, with the reasons. `next`
 * is what becomes of it by the approval.
 */
export function postCard(
  task: Task,
  post: Post,
  at?: Date,
  next: Pick<Post, 'baseText' | 'targets'> = {},
): PostCard {
  const { lang, path, services, now } = task
  const texts = TEXTS[lang]
  const wanted = { ...post, ...next }
  const text = wanted.baseText ?? ''
  const problems = scheduleProblems(services, path, wanted, at ?? addMinutes(now, 1), lang)
  const card = {
    id: newId(),
    link: { screen: 'compose', id: post.id },
    text,
    textBefore: post.baseText ?? '',
    targets: next.targets === post.targets ? undefined : next.targets,
    mark: postMark(post),
    lang,
  }
  if (problems.length > 0) {
    const title = hasFailed(post) ? texts.failed : texts.draft
    return { ...card, kind: 'draft', title, lines: [text, ...problems], status: 'done' }
  }
  const pending = { ...card, kind: 'post', status: 'pending' }
  const told = (time: Date | number) => dateTold(task.byClock(time), lang)
  const facts = [at && told(at), accountsOf(services, path, wanted), mediaTold(services, path, post, lang)]
  const plannedAt = post.status === 'scheduled' ? timestampMs(post.scheduledAt) : 0
  const isMoved = plannedAt > 0 && plannedAt !== at?.getTime()
  const lines = [
    text,
    ...hashtagsTold(wanted),
    ...ownTextsOf(wanted),
    facts.filter(Boolean).join(', '),
    ...(isMoved ? [texts.planned(told(plannedAt))] : []),
  ]
  if (!at) {
    task.use('publish_now')
    return { ...pending, ...(hasFailed(post) ? texts.again : texts.now), lines }
  }
  task.use('schedule_post')
  const when = weekdayTold(task.byClock(at), lang)
  return { ...pending, ...texts.later(when), lines, at: new Date(at.getTime()) }
}
