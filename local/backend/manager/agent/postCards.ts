import { TZDate } from '@date-fns/tz'
import { addMinutes } from 'date-fns'
import { normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../shared/channels/channelSpecs.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { newId } from '../../../documents/records.ts'
import type { Language } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { scheduleProblems } from '../scheduleProblems.ts'
import type { Task } from './task.ts'
import { dateTold, weekdayTold } from './timeTold.ts'

/** A card about a post, with what its approval needs beside what people see. */
export interface PostCard extends ActionCard {
  /** The post leaves the calendar instead of going there. */
  cancels?: boolean
  /** What it is called when it is done. */
  titleDone?: string
  /** When the post goes out; at once without it. */
  at?: unknown
  /** The words that the card shows. */
  text?: string
  /** The post's words when the card was made. Whoever has changed them since keeps theirs. */
  textBefore?: string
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
  cancel: Words
}

const TEXTS: Record<Language, Texts> = {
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
    cancel: { title: 'Take it out of the calendar', titleDone: 'It is a draft now', confirm: 'Take it out' },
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
    cancel: { title: 'Ta bort det ur kalendern', titleDone: 'Nu är det ett utkast', confirm: 'Ta bort det' },
  },
}

/**
 * Proposes to send a post at a time, or at once. What can't go out then is shown as a draft, with the reasons. `text`
 * is what the post becomes by the approval.
 */
export function postCard(task: Task, post: Post, at?: Date, text = post.baseText ?? ''): PostCard {
  const { lang, path, services, now } = task
  const texts = TEXTS[lang]
  const soon = addMinutes(now, 1)
  const problems = scheduleProblems(services, path, { ...post, baseText: text }, at ?? soon)
  const card = {
    id: newId(),
    link: { screen: 'compose', id: post.id },
    text,
    textBefore: post.baseText ?? '',
  }
  const hasFailed = post.status === 'failed' || post.status === 'partial'
  if (problems.length > 0) {
    const title = hasFailed ? texts.failed : texts.draft
    return { ...card, kind: 'draft', title, lines: [text, ...problems], status: 'done' }
  }
  const pending = { ...card, kind: 'post', status: 'pending' }
  const accounts = accountsOf(services, path, post)
  if (!at) {
    task.use('publish_now')
    return { ...pending, ...(hasFailed ? texts.again : texts.now), lines: [text, accounts] }
  }
  task.use('schedule_post')
  const wall = new TZDate(at, zoneOf(task.workspace))
  return {
    ...pending,
    ...texts.later(weekdayTold(wall, lang)),
    lines: [text, `${dateTold(wall, lang)}, ${accounts}`],
    at: new Date(at.getTime()),
  }
}

/** Proposes to make a draft of a post that would go out. */
export function cancelCard({ lang, workspace }: Task, { id, baseText = '', scheduledAt }: Post): PostCard {
  const wall = new TZDate(timestampMs(scheduledAt), zoneOf(workspace))
  return {
    id: newId(),
    kind: 'post',
    status: 'pending',
    ...TEXTS[lang].cancel,
    lines: [baseText, dateTold(wall, lang)],
    link: { screen: 'compose', id },
    cancels: true,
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
