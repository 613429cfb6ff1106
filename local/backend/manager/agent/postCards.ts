import { TZDate } from '@date-fns/tz'
import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../shared/channels/channelSpecs.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { newId } from '../../../documents/records.ts'
import type { Language } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { zoneIn } from '../../flows/sendSlot.ts'
import { scheduleProblems } from '../scheduleProblems.ts'
import type { Task } from './task.ts'
import { dateTold, weekdayTold } from './timeTold.ts'

/** A card about a post, with what its approval needs beside what people see. */
export interface PostCard extends ActionCard {
  /** What the card is called when it is done. */
  titleDone?: string
  /** When the post goes out; at once without it. */
  at?: unknown
  /** The words that the card shows. */
  text?: string
  /** The post's words when the card was made. Whoever has changed them since keeps theirs. */
  textBefore?: string
}

const TEXTS: Record<
  Language,
  Record<
    'draft' | 'schedule' | 'scheduled' | 'confirmSchedule' | 'retry' | 'retried' | 'confirmRetry',
    string
  >
> = {
  en: {
    draft: 'A draft',
    schedule: 'Schedule it for',
    scheduled: 'Scheduled for',
    confirmSchedule: 'Schedule',
    retry: 'Send it once more',
    retried: 'It is on its way',
    confirmRetry: 'Try again',
  },
  sv: {
    draft: 'Ett utkast',
    schedule: 'Schemalägg till',
    scheduled: 'Schemalagt till',
    confirmSchedule: 'Schemalägg',
    retry: 'Skicka det en gång till',
    retried: 'Det är på väg ut',
    confirmRetry: 'Försök igen',
  },
}

/**
 * Proposes a time for a post. What can't go out then is shown as a draft, with the reasons. `text` is what the post
 * becomes by the approval.
 */
export function postCard(task: Task, post: Post, at: Date, text = post.baseText ?? ''): PostCard {
  const { lang, path, services } = task
  const texts = TEXTS[lang]
  const problems = scheduleProblems(services, path, { ...post, baseText: text }, at)
  const card = {
    id: newId(),
    link: { screen: 'compose', id: post.id },
    text,
    textBefore: post.baseText ?? '',
  }
  if (problems.length > 0) {
    return { ...card, kind: 'draft', title: texts.draft, lines: [text, ...problems], status: 'done' }
  }
  task.use('schedule_post')
  const wall = new TZDate(at, zoneIn(services, path))
  return {
    ...card,
    kind: 'post',
    title: `${texts.schedule} ${weekdayTold(wall, lang)}`,
    titleDone: `${texts.scheduled} ${weekdayTold(wall, lang)}`,
    lines: [text, `${dateTold(wall, lang)}, ${accountsOf(services, path, post)}`],
    status: 'pending',
    confirm: texts.confirmSchedule,
    at: new Date(at.getTime()),
  }
}

/** Proposes to send a post that did not go out, as it is. */
export function retryCard({ lang }: Task, { id, baseText = '' }: Post): PostCard {
  const { retry, retried, confirmRetry } = TEXTS[lang]
  return {
    id: newId(),
    kind: 'post',
    title: retry,
    titleDone: retried,
    lines: [baseText],
    status: 'pending',
    confirm: confirmRetry,
    link: { screen: 'compose', id },
    text: baseText,
    textBefore: baseText,
  }
}

/** Where a post goes. Two accounts on one platform are told by their names. */
export function accountsOf({ records }: Services, workspace: string, { targets = {} }: Post): string {
  const accounts = Object.entries(targets)
    .filter(([, { enabled }]) => enabled !== false)
    .map(([id, { platform }]) => ({ id, label: channelLabel(platform) }))
  const isOnly = (label: string) => accounts.filter((account) => account.label === label).length === 1
  const nameOf = (id: string) => normalizeChannel(records.get(`${workspace}/channels/${id}`), id).name ?? ''
  return accounts.map(({ id, label }) => (isOnly(label) ? label : `${label} (${nameOf(id)})`)).join(', ')
}
