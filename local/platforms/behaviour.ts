import type { Channel } from '../../shared/channels/channelHealth.ts'
import type { Platform } from '../../shared/channels/channelSpecs.ts'
import { PLATFORM_NAMES } from '../../shared/channels/platform.ts'
import type { TikTokCreatorInfo } from '../../shared/posts/tiktok.ts'
import { recordPath } from '../../shared/recordPath.ts'
import type { RecordServices } from '../services.ts'

/**
 * How a simulated platform answers posts: `works`, unless a test or the page /local/channels has set another behaviour.
 */
export type Behaviour = keyof typeof BEHAVIOURS

export const BEHAVIOURS = {
  works: 'takes every post',
  fails: 'refuses every post',
  waits: 'asks for patience',
  holds: 'holds video uploads',
}

interface Refusal {
  error: string
  errorCode: string
}

/** Error codes for delayed posts. Platforms without one just take longer. */
const DELAY_ERRORS: Partial<Record<Platform, Partial<Record<Behaviour, Refusal>>>> = {
  youtube: {
    waits: { errorCode: 'youtube_daily_quota', error: 'the upload limit for today is reached.' },
    holds: { errorCode: 'youtube_upload_paused', error: 'The upload is paused and carries on by itself.' },
  },
  x: {
    waits: { errorCode: 'x_429', error: 'the account has posted a lot in a short time.' },
    holds: { errorCode: 'x_upload_paused', error: 'The upload is paused and carries on by itself.' },
  },
  tiktok: {
    waits: { errorCode: 'tiktok_processing', error: 'TikTok is still processing the video.' },
    holds: { errorCode: 'tiktok_upload_paused', error: 'The upload is paused and carries on by itself.' },
  },
}

const SLOW_STEPS = 40

export const behaviourPath = (workspace: string, channelId: string) =>
  recordPath(workspace, 'localBehaviours', channelId)

export function setBehaviour(
  services: RecordServices,
  wsId: string,
  channelId: string,
  behaviour: Behaviour,
): void {
  services.records.merge(behaviourPath(`workspaces/${wsId}`, channelId), { behaviour })
}

/**
 * `steps` is how many times the publisher waits before it gets the answer. Without a `refusal`, the platform accepts
 * the post.
 */
export function simulatePlatformAnswer(
  { records }: RecordServices,
  workspace: string,
  { id, platform }: Channel,
): { refusal?: Refusal; steps: number } {
  const stored = records.get<{ behaviour: Behaviour }>(behaviourPath(workspace, id))
  const behaviour = stored?.behaviour ?? 'works'
  if (behaviour === 'works') return { steps: 1 }
  const name = PLATFORM_NAMES[platform as Platform]
  if (behaviour === 'fails') {
    const error = `${name} did not take the post, as somebody asked for at /local/channels.`
    return { steps: 1, refusal: { error, errorCode: 'refused' } }
  }
  const refusal = DELAY_ERRORS[platform as Platform]?.[behaviour]
  return refusal ? { steps: 1, refusal } : { steps: SLOW_STEPS }
}

export const simulateCreatorInfo = ({ name, handle }: Channel) =>
  ({
    canPost: true,
    nickname: name,
    username: handle,
    privacyLevelOptions: ['PUBLIC_TO_EVERYONE', 'MUTUAL_FOLLOW_FRIENDS', 'SELF_ONLY'],
    commentDisabled: false,
    duetDisabled: true,
    stitchDisabled: false,
    maxVideoPostDurationSec: 600,
  }) satisfies TikTokCreatorInfo
