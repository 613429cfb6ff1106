import { addDays, addMinutes } from 'date-fns'
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { hasFailed, type Post } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { scheduleProblems } from '../../scheduleProblems.ts'
import { buildPostCard } from '../postCards.ts'
import { readPosts } from '../readRecords.ts'
import type { Ability, Task } from '../task.ts'

const MAX = 3

interface Texts {
  fine: string
  failed(count: number): string
  coming(count: number): string
  canRetry: string
  more: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    fine: 'Nothing is stuck. Every post has gone out, and the next ones are ready to go.',
    failed: (count) => (count === 1 ? '**1 post did not go out:**' : `**${count} posts did not go out:**`),
    coming: (count) =>
      count === 1
        ? '**1 planned post will not go out as it is:**'
        : `**${count} planned posts will not go out as they are:**`,
    canRetry: 'Nothing stands in its way now: press "Try again" below.',
    more: 'You find the rest under Posts.',
  },
  sv: {
    fine: 'Inget har fastnat. Alla inlägg har gått ut, och de som kommer är redo.',
    failed: (count) => `**${count} inlägg gick inte ut:**`,
    coming: (count) => `**${count} planerade inlägg går inte ut som de är:**`,
    canRetry: 'Nu är det inget som hindrar: tryck på ”Försök igen” här under.',
    more: 'Resten hittar du under Inlägg.',
  },
}

/** Lists posts that failed, and planned posts that would fail, with the reasons. */
export const stuck: Ability = {
  phrases: {
    en: [
      'stuck',
      'queue',
      'fail*',
      'went wrong',
      'go wrong',
      'not go out',
      'did everything go out',
      'did all go out',
      'everything went out',
      'problem*',
      'error*',
      'needs fixing',
    ],
    sv: [
      'fastnat',
      'kön',
      'gått fel',
      'gick fel',
      'inte ut',
      'gick allt ut',
      'gick ut',
      'allt gått ut',
      'misslyck*',
      'problem*',
      'strular',
      'fixas',
    ],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    const posts = readPosts(task)
    task.noteTool('queue_health')
    const failed = posts.filter(hasFailed).reverse()
    const soon = addDays(task.now, 7).getTime()
    const coming = posts
      .filter(({ status, scheduledAt }) => status === 'scheduled' && timestampMs(scheduledAt) < soon)
      .flatMap((post) => {
        const problems = problemsOf(task, post)
        return problems ? { post, problems } : []
      })
    if (failed.length + coming.length === 0) return { text: texts.fine }
    const told = failed.slice(0, MAX)
    const lines = [
      ...(failed.length > 0 ? [texts.failed(failed.length)] : []),
      ...told.map((post) =>
        // If nothing prevents publishing now, the line shows the old error and suggests another try.
        lineOf(task, post, problemsOf(task, post) || `${errorOf(post)} ${texts.canRetry}`),
      ),
      ...(coming.length > 0 ? [texts.coming(coming.length)] : []),
      ...coming.slice(0, MAX).map(({ post, problems }) => lineOf(task, post, problems)),
      ...(failed.length > MAX || coming.length > MAX ? [texts.more] : []),
    ]
    return { text: lines.join('\n'), cards: told.map((post) => buildPostCard(task, post)) }
  },
}

const lineOf = (task: Task, { baseText }: Post, words: string) =>
  `- ${task.quote(shortText(baseText, 60))}: ${words.trim()}`

/** Why the post can't be published at its time, or now if that has passed. Empty if it can. */
function problemsOf({ services, path, now, lang }: Task, post: Post): string {
  const at = Math.max(timestampMs(post.scheduledAt), addMinutes(now, 1).getTime())
  return scheduleProblems(services, path, post, new Date(at), lang).join(' ')
}

const errorOf = ({ error, targets = {} }: Post): string =>
  error || [...new Set(Object.values(targets).flatMap((target) => target.error || []))].join(' ')
