/*
 * Turns one table of provider cards into the ordered list of channels to connect, and works out
 * for a workspace which of them it may use. A card carries either a translation key or a ready
 * label. Availability combines the card's phase, the state of the provider's platform and the
 * configured testers.
 */
import { CHANNEL_LABELS, platformPublic, platformTesting } from '../../../../shared/channels/channelSpecs.ts'
import { type ConnectProvider, PROVIDER_PLATFORMS } from '../../../../shared/channels/connect.ts'
import { config } from '../../config.ts'
import type { MessageKey } from '../../i18n/messages.ts'

export interface ChannelProvider {
  key: ConnectProvider
  labelKey?: MessageKey
  label?: string
  hintKey?: MessageKey
  /**
   * The phase of Brindlemark's product plan in which the platform is built. Platforms without a phase are open to every
   * workspace. The others may be closed, or open only to testers.
   */
  phase?: number
}

const CARDS: Record<ConnectProvider, Omit<ChannelProvider, 'key'>> = {
  meta: { labelKey: 'channels.meta', hintKey: 'channels.metaAllPagesHint' },
  iglogin: { labelKey: 'channels.iglogin', hintKey: 'channels.igloginHint' },
  threads: { label: CHANNEL_LABELS.threads },
  linkedin: { labelKey: 'channels.linkedin', hintKey: 'channels.linkedinHint' },
  tiktok: { label: CHANNEL_LABELS.tiktok, hintKey: 'channels.tiktokHint', phase: 4 },
  youtube: { label: CHANNEL_LABELS.youtube, hintKey: 'channels.youtubeHint', phase: 4 },
  pinterest: { label: CHANNEL_LABELS.pinterest, hintKey: 'channels.pinterestHint', phase: 6 },
  x: { label: CHANNEL_LABELS.x, phase: 6 },
}

export const CHANNEL_PROVIDERS = Object.entries(CARDS).map(
  ([key, card]): ChannelProvider => ({ key: key as ConnectProvider, ...card }),
)

/**
 * The setting is either "all" or a comma-separated list of workspace ids. The ids are compared
 * exactly, so a space after a comma would keep the id behind it from matching.
 */
const isTester = (wsId: string) => config.testers === 'all' || config.testers.split(',').includes(wsId)

export function getAvailability({ key, phase }: ChannelProvider, wsId: string) {
  // The first platform of a provider decides for the whole provider.
  const [platform] = PROVIDER_PLATFORMS[key]
  const isPublic = !phase || platformPublic(platform)
  const isAvailable = isPublic || (platformTesting(platform) && isTester(wsId))
  // Testing means that the workspace gets in only as a tester. A card without a phase gives
  // available but not testing; a phase 4 card that is not public gives both for a tester, and
  // neither for others.
  return { isAvailable, isTesting: isAvailable && !isPublic }
}
