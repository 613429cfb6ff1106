import type { Platform } from './channelSpecs.ts'

/**
 * The sign-ins through which accounts are connected. LinkedIn company pages have none, since they can't be connected
 * yet.
 */
export type ConnectProvider =
  'meta' | 'iglogin' | Exclude<Platform, 'facebook' | 'instagram' | 'linkedin_org'>

export const PROVIDER_PLATFORMS = {
  meta: ['instagram', 'facebook'],
  iglogin: ['instagram'],
  threads: ['threads'],
  linkedin: ['linkedin'],
  tiktok: ['tiktok'],
  youtube: ['youtube'],
  pinterest: ['pinterest'],
  x: ['x'],
} as const satisfies Record<ConnectProvider, readonly Platform[]>

export const isConnectProvider = (provider: unknown): provider is ConnectProvider =>
  typeof provider === 'string' && Object.hasOwn(PROVIDER_PLATFORMS, provider)

/** `pick`: people always choose among the offered accounts, even if there is only one. */
const CONNECT_PROVIDERS: Record<ConnectProvider, { name: string; title?: string; pick?: true }> = {
  meta: { name: 'Facebook', title: 'Instagram + Facebook', pick: true },
  iglogin: { name: 'Instagram' },
  threads: { name: 'Threads' },
  linkedin: { name: 'LinkedIn' },
  youtube: { name: 'Google', title: 'YouTube' },
  pinterest: { name: 'Pinterest' },
  x: { name: 'X' },
  tiktok: { name: 'TikTok' },
}

const findProvider = (provider: string) =>
  isConnectProvider(provider) ? CONNECT_PROVIDERS[provider] : undefined

export const connectProviderName = (provider: string): string => findProvider(provider)?.name ?? provider

export const connectProviderTitle = (provider: string): string =>
  findProvider(provider)?.title ?? connectProviderName(provider)

/** An account that a platform offers after its consent page. */
export interface PendingAccount {
  channelId: string
  name: string
  platform: string
  handle?: string
  avatarUrl?: string
  /** The account is already a channel of this workspace. */
  connected?: boolean
  /** The account is a channel of another workspace. */
  elsewhere?: boolean
  publishDenied?: boolean
}

export const canSkipPick = (provider: string, accounts: PendingAccount[]): boolean =>
  !findProvider(provider)?.pick && accounts.length === 1 && !accounts[0]?.elsewhere

export function preselectAccounts(accounts: PendingAccount[]): string[] {
  const connected = accounts.filter((account) => account.connected)
  const preselected = connected.length > 0 ? connected : accounts.filter((account) => !account.elsewhere)
  return preselected.map(({ channelId }) => channelId)
}
