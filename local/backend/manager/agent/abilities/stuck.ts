/*
 * Reports posts that have failed and planned posts that will fail within a week. Both groups go
 * through `findProblems`, which asks `findScheduleProblems` what stands in the way. For a failed
 * post with no obstacle left, the answer gives the stored error and invites the user to try again.
 * Only the failed posts that are listed get cards, since the text points to a button below.
 */
import { addDays, addMinutes } from 'date-fns'
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { hasFailed, type Post } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { findScheduleProblems } from '../../findScheduleProblems.ts'
import { buildPostCard } from '../postCards.ts'
import { readPosts } from '../readRecords.ts'
import type { Ability, Task } from '../task.ts'

/**
 * Applies to failed and to planned posts separately, so an answer has up to six post lines.
 */
const MAX_PER_LIST = 3

interface Texts {
  nothingStuck: string
  failed(count: number): string
  willFail(count: number): string
  canRetry: string
  whereToFindMore: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    nothingStuck: 'Nothing is stuck. No post has failed, and the next ones are ready to go.',
    failed: (count) => (count === 1 ? '**1 post did not go out:**' : `**${count} posts did not go out:**`),
    willFail: (count) =>
      count === 1
        ? '**1 planned post will not go out as it is:**'
        : `**${count} planned posts will not go out as they are:**`,
    canRetry: 'Nothing stands in its way now: press "Try again" below.',
    whereToFindMore: 'You find the rest under Posts.',
  },
  sv: {
    nothingStuck: 'Inget har fastnat. Inget inlägg har misslyckats, och de som kommer är redo.',
    failed: (count) => `**${count} inlägg gick inte ut:**`,
    willFail: (count) => `**${count} planerade inlägg går inte ut som de är:**`,
    canRetry: 'Nu är det inget som hindrar: tryck på ”Försök igen” här under.',
    whereToFindMore: 'Resten hittar du under Inlägg.',
  },
}

export const stuck: Ability = {
  onlyAnswers: true,
  phrases: {
    en: [
      'stuck',
      'queue',
      'fail*',
      'went wrong',
      'go wrong',
      'not go out',
      'why gone',
      'why not up',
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
      'varför inte uppe',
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
    task.logTool('queue_health')
    // `filter` has made a new array, so reversing it leaves the order of `posts` as it was for the
    // next step.
    const failed = posts.filter(hasFailed).reverse()
    const inAWeek = addDays(task.now, 7).getTime()
    // There is no lower limit on the time: a post that is still scheduled although its time has
    // passed is checked too.
    const willFail = posts
      .filter(({ status, scheduledAt }) => status === 'scheduled' && timestampMs(scheduledAt) < inAWeek)
      .flatMap((post) => {
        const problems = findProblems(task, post)
        // An empty string means that nothing stops the post, and the empty array makes `flatMap`
        // leave it out.
        return problems ? { post, problems } : []
      })
    if (failed.length + willFail.length === 0) return { text: texts.nothingStuck }
    // Used for both the lines and the cards, so the two show the same posts in the same order.
    const listed = failed.slice(0, MAX_PER_LIST)
    // The headings give the full counts while the lists are cut: with five failed posts the
    // heading says 5, three lines follow, and the last line tells where the rest are. A current
    // obstacle takes the place of the old error and the invitation to retry.
    const lines = [
      ...(failed.length > 0 ? [texts.failed(failed.length)] : []),
      ...listed.map((post) =>
        formatLine(task, post, findProblems(task, post) || `${formatErrors(post)} ${texts.canRetry}`),
      ),
      ...(willFail.length > 0 ? [texts.willFail(willFail.length)] : []),
      ...willFail.slice(0, MAX_PER_LIST).map(({ post, problems }) => formatLine(task, post, problems)),
      ...(failed.length > MAX_PER_LIST || willFail.length > MAX_PER_LIST ? [texts.whereToFindMore] : []),
    ]
    return { text: lines.join('\n'), cards: listed.map((post) => buildPostCard(task, post)) }
  },
}

/**
 * Trimmed because the reason starts with a space when `formatErrors` has found nothing to say.
 */
const formatLine = (task: Task, { baseText }: Post, reason: string) =>
  `- ${task.quote(shortText(baseText, 60))}: ${reason.trim()}`

/** Says what would stop the post at its time, or in a minute if that has passed. Empty if nothing would. */
function findProblems({ services, path, now, lang }: Task, post: Post): string {
  // The time of a failed post usually lies in the past. If it was planned for 09:00 and it is now
  // 10:00, the check is made for 10:01.
  const at = Math.max(timestampMs(post.scheduledAt), addMinutes(now, 1).getTime())
  return findScheduleProblems(services, path, post, new Date(at), lang).join(' ')
}

/**
 * The post's own error goes before those of its targets. Among the targets, equal messages are
 * shown once: if two channels report the same error, it appears a single time.
 */
const formatErrors = ({ error, targets = {} }: Post): string =>
  error || [...new Set(Object.values(targets).flatMap((target) => target.error || []))].join(' ')
