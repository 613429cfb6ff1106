/*
 * Puts a connected channel into a chosen state of failure by writing the fields that such a
 * failure leaves behind. `simulateTrouble` makes one write per call: denied abilities go to the
 * separate behaviour record of the channel, and the other troubles become fields on the channel
 * itself, chosen by `troubleFields`.
 */
import type { Platform } from '../../shared/channels/channelSpecs.ts'
import { DAY_MS } from '../../shared/durations.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { parseTexts } from '../../shared/stored.ts'
import { mergeRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import type { RecordServices } from '../services.ts'
import { behaviourPath } from './behaviour.ts'

/** Problems with a connected account that testers can cause at /local/channels. Reconnecting the account ends them. */
export const TROUBLES = {
  runsOut: 'its sign-in runs out',
  runsOutSoon: 'its sign-in runs out in 5 days',
  inbox: 'loses the inbox',
  publish: 'loses the right to post',
  chatMenu: 'loses the right to set the chat menu',
  boards: 'loses the right to make boards',
  moves: 'moves to another workspace',
}

export type Trouble = keyof typeof TROUBLES

/**
 * `satisfies` makes the compiler ask for a code when a platform is added, with `linkedin` as the
 * one exception. The wider `Record` type allows a lookup with any string.
 */
const EXPIRY_CODES: Record<string, string> = {
  facebook: 'meta_190',
  instagram: 'meta_190',
  threads: 'meta_190',
  linkedin_org: 'linkedin_401',
  tiktok: 'tiktok_access_token_invalid',
  youtube: 'youtube_revoked',
  pinterest: 'pinterest_401',
  x: 'x_401',
} satisfies Record<Exclude<Platform, 'linkedin'>, string>

export function simulateTrouble(
  services: RecordServices,
  wsId: string,
  channelId: string,
  trouble: Trouble,
): void {
  const { records, clock } = services
  const path = recordPath(`workspaces/${wsId}`, 'channels', channelId)
  const channel = records.read('channels', path)
  // An unknown channel is left alone, and nothing is written.
  if (!channel) return
  records.commit([buildTroubleWrite()])

  function buildTroubleWrite(): Write {
    if (trouble === 'chatMenu' || trouble === 'boards') {
      const behaviour = behaviourPath(`workspaces/${wsId}`, channelId)
      // The set keeps earlier denials and drops repeats: `boards` after `chatMenu` gives both, and
      // `boards` once more changes nothing.
      const denied = new Set(parseTexts(records.get(behaviour)?.denied)).add(trouble)
      return mergeRecord(behaviour, { denied: [...denied] })
    }
    return mergeRecord(path, troubleFields(channel?.platform ?? '', trouble, clock.now()))
  }
}

/**
 * `chatMenu` and `boards` never get here from `simulateTrouble`, which handles them first, so
 * `default` stands for `runsOut`.
 */
function troubleFields(platform: string, trouble: Trouble, now: number): Record<string, unknown> {
  switch (trouble) {
    case 'inbox':
      return {
        inboxSubscription: { ok: false, error: 'The platform no longer sends messages and comments.' },
      }
    case 'publish':
      return { publishDenied: true }
    case 'moves':
      return {
        status: 'moved',
        lastError: 'This account was connected in another workspace.',
        lastErrorCode: 'moved',
      }
    case 'runsOutSoon':
      // The status stays as it is, since the sign-in still works. Only the date draws near, with
      // renewal switched off so that it is really reached.
      return { tokenRenews: false, tokenExpiresAt: new Date(now + 5 * DAY_MS) }
    default: {
      // An empty or unlisted platform has no code either and takes the same way out.
      const lastErrorCode = EXPIRY_CODES[platform]
      // Personal LinkedIn profiles have no such code. Only the date shows that the sign-in has expired.
      if (!lastErrorCode) return { tokenExpiresAt: new Date(now) }
      return {
        status: 'expired',
        lastErrorCode,
        lastError: 'The platform answered: the session has expired.',
      }
    }
  }
}
