/*
 * Lists everything that keeps a post from being scheduled, as sentences in the member's language.
 * It gathers problems with the workspace, the time, the accounts and the content, and doesn't stop
 * at the first. An empty list means that no problem was found. The caller passes in the current
 * time, so the result doesn't depend on a clock here.
 */
import { isDisconnected, normalizeChannel, publishObstacle } from '../channels/channelHealth.ts'
import { channelLabel } from '../channels/channelSpecs.ts'
import { findPlaceholderProblems } from './placeholders.ts'
import { enabledTargets } from './post.ts'
import { targetMediaIds, targetText } from './targets.ts'
import { translateProblem } from './translateProblem.ts'
import { type CheckedPost, validatePost } from './validatePost.ts'

const TEXTS = {
  en: {
    suspended:
      'This workspace is suspended, so nothing can be scheduled. Schedule the post when it is open again.',
    noChannel: 'No channel is connected yet. Connect one under Channels.',
    notChosen: 'No channel is chosen for it. Open the post and choose one.',
    empty: 'There is nothing in it yet. Write a text or add a picture.',
    past: 'Its time has passed. Choose a new one.',
    gone: '{name} is no longer connected. Connect it again under Channels.',
    reconnect: '{platform} no longer lets Brindlemark post to {name}. Press Reconnect under Channels.',
  },
  sv: {
    suspended:
      'Arbetsytan är avstängd, så ingenting går att schemalägga. Schemalägg inlägget när den är öppen igen.',
    noChannel: 'Ingen kanal är ansluten än. Anslut en under Kanaler.',
    notChosen: 'Ingen kanal är vald för inlägget. Öppna det och välj en.',
    empty: 'Inlägget är tomt. Skriv en text eller lägg till en bild.',
    past: 'Tiden har passerat. Välj en ny.',
    gone: '{name} är inte längre ansluten. Anslut kontot igen under Kanaler.',
    reconnect:
      '{platform} låter inte längre Brindlemark publicera på {name}. Tryck på Anslut igen under Kanaler.',
  },
}

interface ScheduleContext {
  lang: string
  /**
   * Without a time, the check for a past time is skipped.
   */
  at: Date | null | undefined
  now: number
  isSuspended: boolean
}

export function findScheduleProblems(
  post: CheckedPost,
  { lang, at, now, isSuspended }: ScheduleContext,
): string[] {
  const texts = lang === 'sv' ? TEXTS.sv : TEXTS.en
  const { baseText, channels = {}, mediaById = {} } = post
  const targets = enabledTargets(post)
  // Decides which advice a post without targets gets: to choose a channel, or to connect one
  // first.
  const isConnected = Object.values(channels).some((channel) => channel && !isDisconnected(channel))
  // One enabled channel with neither text nor media is enough. Ids that `mediaById` doesn't know
  // count as no media, so a text of spaces with a deleted picture is empty.
  const isEmpty = targets.some(
    ([, target]) =>
      !targetText(post, target).trim() && !targetMediaIds(post, target).some((id) => mediaById[id]),
  )

  // The obstacle is also the key of its text. If the channel has no name, the platform's label
  // stands in, so the sentence still names something.
  const accountProblems = targets.map(([id, { platform }]) => {
    const obstacle = publishObstacle(channels[id])
    const { name = channelLabel(platform) } = normalizeChannel(channels[id], id)
    return obstacle && texts[obstacle].replace('{platform}', channelLabel(platform)).replace('{name}', name)
  })
  // `validatePost` reports per channel, so without targets the placeholders in the base text are
  // looked for directly.
  const contentProblems =
    targets.length > 0
      ? validatePost(post).flatMap(({ errors }) => errors)
      : findPlaceholderProblems(baseText ?? '')

  const problems = [
    isSuspended && texts.suspended,
    targets.length === 0 && (isConnected ? texts.notChosen : texts.noChannel),
    isEmpty && texts.empty,
    at && at.getTime() <= now && texts.past,
    ...accountProblems,
    ...contentProblems.map((problem) => translateProblem(lang, problem)),
  ]
  // Channels often share a problem, and the set keeps the first of equal sentences. The filter
  // then removes what the conditions that didn't apply left behind.
  return [...new Set(problems)].filter((problem): problem is string => Boolean(problem))
}
