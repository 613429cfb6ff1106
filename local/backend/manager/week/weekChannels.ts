import { type Channel, normalizeChannel } from '../../../../shared/channels/channelHealth.ts'
import { CHANNEL_SPECS, isPublishPlatform } from '../../../../shared/channels/channelSpecs.ts'
import { hashtagLine } from '../../../../shared/posts/hashtags.ts'
import { xLength } from '../../../../shared/posts/xText.ts'
import { accountProblem } from '../../../publishing/postProblems.ts'
import type { RecordServices } from '../../../services.ts'
import { isGone } from '../../channels/calledChannel.ts'

/** They want a video or a board, which no plan can bring along. */
const LEFT_OUT = ['tiktok', 'youtube', 'pinterest']

/** The accounts that take a plain post; those that need their people only where there is no other. */
export function weekChannels({ records }: RecordServices, workspace: string): Channel[] {
  const channels = records
    .list(`${workspace}/channels`)
    .map((stored) => normalizeChannel(stored, stored.id))
    .filter((one) => isPublishPlatform(one.platform) && !LEFT_OUT.includes(one.platform) && !isGone(one))
  const working = channels.filter((channel) => accountProblem(channel) === null)
  return working.length > 0 ? working : channels
}

/** Those whose platform takes a text of that length; all, when none does. */
export function channelsFor(text: string, hashtags: string[], channels: Channel[]): string[] {
  const caption = [text, hashtagLine(hashtags)].join('\n\n').trim()
  const fitting = channels.filter(({ platform }) => {
    const spec = isPublishPlatform(platform) && CHANNEL_SPECS[platform]
    return spec && (spec.weightedText ? xLength(caption) : caption.length) <= spec.maxText
  })
  return (fitting.length > 0 ? fitting : channels).map(({ id }) => id)
}
