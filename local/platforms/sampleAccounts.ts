/*
 * Invents the accounts that a person can pick from when connecting a channel, and builds the
 * channel record for the picked one. Ids, handles and avatars are derived from the owner and the
 * name, with no randomness and nothing stored, so listing the accounts again gives the same ones.
 */
import type { Platform } from '../../shared/channels/channelSpecs.ts'
import { type ConnectProvider, PROVIDER_PLATFORMS } from '../../shared/channels/connect.ts'
import { DAY_MS } from '../../shared/durations.ts'
import type { MainLanguage } from '../../shared/locales.ts'
import { mayEdit } from '../../shared/workspaces/roles.ts'
import { hashText } from '../accounts/tokens.ts'
import { readWorkspaceIds } from '../backend/workspaces/memberships.ts'
import { roleIn } from '../documents/membership.ts'
import type { RecordData } from '../documents/records.ts'
import { mainLanguageOf } from '../language.ts'
import type { Services } from '../services.ts'

export interface SampleAccount {
  /** The same in every workspace that the account is connected to. */
  channelId: string
  platform: Platform
  name: string
  handle: string
}

export function listSampleAccounts(
  services: Services,
  provider: ConnectProvider,
  wsId: string,
  uid: string,
): SampleAccount[] {
  const { records } = services
  const { name = '' } = records.readOrEmpty('workspaces', `workspaces/${wsId}`)
  const lang = mainLanguageOf(records, `workspaces/${wsId}`)
  // A LinkedIn account belongs to the person, so its id comes from the uid and is the same in
  // every workspace. Without a display name, the part of the email before the @ is used.
  if (provider === 'linkedin') {
    const { displayName, email = '' } = services.accounts.get(uid) ?? {}
    return [createSampleAccount('linkedin', uid, displayName || (email.split('@')[0] as string), lang)]
  }
  if (provider !== 'meta') {
    // `iglogin` is a sign-in to Instagram itself, without Facebook. It offers another account than `meta`.
    const accountName = provider === 'iglogin' ? `${name} Studio` : name
    // The provider is part of the hashed owner, so two providers for the same platform give
    // different accounts in one workspace.
    return [createSampleAccount(PROVIDER_PLATFORMS[provider][0], `${provider} ${wsId}`, accountName, lang)]
  }
  // With Meta, one person can manage several businesses, so the workspaces where they may edit are
  // offered, too. This workspace is taken out here because it is put first below.
  const otherWorkspaces = readWorkspaceIds(records, uid).filter(
    (id) => id !== wsId && mayEdit(roleIn(services.documents, id, uid) ?? null),
  )
  return [wsId, ...otherWorkspaces].flatMap((id) => {
    // A workspace without a name offers no accounts.
    const business = records.readOrEmpty('workspaces', `workspaces/${id}`).name
    if (!business) return []
    return [
      createSampleAccount('facebook', id, business, lang),
      createSampleAccount('instagram', id, business, lang),
      createSampleAccount('instagram', `${id} shop`, `${business} Shop`, lang),
    ]
  })
}

function createSampleAccount(
  platform: Platform,
  owner: string,
  name: string,
  lang: MainLanguage,
): SampleAccount {
  // The name and the language stay out of the hash, so renaming a workspace does not change the
  // id.
  return {
    channelId: hashText(`${platform} ${owner}`).slice(0, 20),
    platform,
    name: `${name} (${lang === 'sv' ? 'exempel' : 'sample'})`,
    handle: toHandle(name),
  }
}

export function toHandle(name: string): string {
  // NFD splits "å" into "a" and a ring, and the next step removes the ring. "Åsas Café & Bar"
  // becomes "asas cafe  bar" and then "asas.cafe.bar". A name with no letter from a to z and no
  // digit ends up as "sample".
  const plain = name
    .toLowerCase()
    .normalize('NFD')
    .replace(/[^a-z0-9 ]/g, '')
  return plain.trim().replace(/ +/g, '.') || 'sample'
}

export function drawAvatar({ channelId, name }: SampleAccount): string {
  // The hue follows the id, so an account keeps its colour: "ffff" is 65535, which gives 15. If
  // the id does not start with a hex digit, NaN becomes 0.
  const hue = Number.parseInt(channelId.slice(0, 4), 16) % 360 || 0
  const letter = /[\p{L}\p{N}]/u.exec(name)?.[0].toUpperCase() ?? ''
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><path fill="hsl(${hue} 40% 38%)" d="M0 0h64v64H0z"/><text x="32" y="43" fill="#fff" font-family="sans-serif" font-size="32" font-weight="700" text-anchor="middle">${letter}</text></svg>`
  // Without the encoding, the # of a colour would end the data URL.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

interface Connection {
  provider: string
  now: number
  publishDenied?: boolean
}

export function buildChannelRecord(
  account: SampleAccount,
  { provider, now, publishDenied }: Connection,
): RecordData {
  const { channelId, platform, name, handle } = account
  // Twelve hex digits are 48 bits, which a number holds exactly, so the id is written out in full
  // and without an exponent.
  const externalId = String(Number.parseInt(hashText(channelId).slice(0, 12), 16))
  return {
    platform,
    provider,
    name,
    handle,
    avatarUrl: drawAvatar(account),
    externalId,
    status: 'active',
    connectedAt: new Date(now),
    tokenExpiresAt: new Date(now + 60 * DAY_MS),
    ...(publishDenied && { publishDenied }),
    ...(['facebook', 'instagram'].includes(platform) && { inboxSubscription: { ok: true } }),
    meta: buildMeta(platform, externalId, name),
  }
}

function buildMeta(platform: Platform, externalId: string, name: string): RecordData {
  if (platform === 'facebook') return { pageId: externalId }
  if (platform === 'youtube') return { youtubeChannelId: `UC${externalId}` }
  if (platform !== 'pinterest') return {}
  const boards = [
    { id: 'board1', name: 'Inspiration' },
    { id: 'board2', name },
  ]
  return { boards, defaultBoardId: 'board1' }
}
