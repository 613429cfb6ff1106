import { normalizeChannel } from '../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../shared/channels/channelSpecs.ts'
import type { Post } from '../../../shared/posts/post.ts'
import { targetMediaIds, targetText } from '../../../shared/posts/targets.ts'
import { type Language, languageOf } from '../../language.ts'
import { accountProblem, postProblems } from '../../publishing/postProblems.ts'
import type { PublishingServices } from '../../services.ts'
import { isGone } from '../channels/calledChannel.ts'

const TEXTS = {
  en: {
    suspended:
      'This workspace is suspended, so nothing can be scheduled. Schedule the post when it is open again.',
    noChannel: 'No channel is connected yet. Connect one under Channels.',
    empty: 'There is nothing in it yet. Write a text or add a picture.',
    past: 'Its time has passed. Choose a new one.',
    gap: 'Fill in {gap} in the text.',
    noMedia: 'One of its pictures is no longer in the library. Choose another.',
    gone: '{name} is no longer connected. Connect it again under Channels.',
    reconnect: '{platform} no longer lets Brindlemark post to {name}. Press Reconnect under Channels.',
  },
  sv: {
    suspended:
      'Arbetsytan är avstängd, så ingenting går att schemalägga. Schemalägg inlägget när den är öppen igen.',
    noChannel: 'Ingen kanal är ansluten än. Anslut en under Kanaler.',
    empty: 'Inlägget är tomt. Skriv en text eller lägg till en bild.',
    past: 'Tiden har passerat. Välj en ny.',
    gap: 'Fyll i {gap} i texten.',
    noMedia: 'En av bilderna finns inte längre i biblioteket. Välj en annan.',
    gone: '{name} är inte längre ansluten. Anslut kontot igen under Kanaler.',
    reconnect:
      '{platform} låter inte längre Brindlemark publicera på {name}. Tryck på Anslut igen under Kanaler.',
  },
} satisfies Record<Language, Record<string, string>>

/** What the shared rules say most often, for people who read Swedish. The other sentences stay as they are. */
const SWEDISH: Record<string, string> = {
  'Instagram requires at least one image or video.':
    'Instagram kräver minst en bild eller video. Lägg till en.',
  'A pin needs an image or a video.': 'En pin behöver en bild eller video. Lägg till en.',
  'Pick a board for this pin.': 'Välj en anslagstavla för pinnen.',
  'A TikTok post needs exactly one video and nothing else.':
    'Ett inlägg på TikTok behöver en video och inget annat. Välj en.',
  'Choose who can see the TikTok video.': 'Välj vem som får se TikTok-videon.',
  'YouTube requires exactly one video.': 'YouTube kräver en video. Välj en.',
}

/** A fact that nobody has filled in yet, such as "[price]". What is followed by "(" is a link. */
const GAP = /\[[^[\]\n]{1,40}\](?!\()/g

/** What keeps a post from going out at that time, in sentences for people. Empty when nothing does. */
export function scheduleProblems(
  services: PublishingServices,
  workspace: string,
  post: Post,
  at: Date,
): string[] {
  const { records, clock } = services
  const lang = languageOf(records, workspace)
  const texts = TEXTS[lang]
  const targets = post.targets ?? {}
  const channelIds = Object.keys(targets)
  const isEmpty = Object.values(targets).some(
    (target) => !targetText(post, target).trim() && targetMediaIds(post, target).length === 0,
  )
  const found = postProblems(services, workspace, post)

  function channelProblem(id: string): string {
    const channel = normalizeChannel(records.get(`${workspace}/channels/${id}`), id)
    const { name = channelLabel(channel.platform) } = channel
    if (isGone(channel)) return texts.gone.replace('{name}', name)
    if (accountProblem(channel)) {
      return texts.reconnect.replace('{platform}', channelLabel(channel.platform)).replace('{name}', name)
    }
    const problem = found[id] ?? ''
    if (lang !== 'sv') return problem
    return Object.entries(SWEDISH).reduce(
      (text, [english, swedish]) => text.replace(english, swedish),
      problem,
    )
  }

  const problems = [
    records.get(workspace)?.suspended === true && texts.suspended,
    channelIds.length === 0 && texts.noChannel,
    isEmpty && texts.empty,
    at.getTime() <= clock.now() && texts.past,
    post.mediaIds?.some((id) => !records.get(`${workspace}/media/${id}`)) && texts.noMedia,
    ...(post.baseText?.match(GAP) ?? []).map((gap) => texts.gap.replace('{gap}', gap)),
    ...channelIds.map(channelProblem),
  ]
  return [...new Set(problems)].filter((problem): problem is string => Boolean(problem))
}
