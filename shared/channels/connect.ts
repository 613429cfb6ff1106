import type { Platform } from './channelSpecs.ts'

/**
 * The sign-ins by which accounts are connected. Most platforms have one of their own; company pages of LinkedIn have
 * none.
 */
export type ConnectProvider =
  'meta' | 'iglogin' | Exclude<Platform, 'facebook' | 'instagram' | 'linkedin_org'>

/** The platforms that each brings. */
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

/** How texts name a provider. `pick`: people choose from its accounts, even from a single one. */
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

const rowOf = (provider: string) => (isConnectProvider(provider) ? CONNECT_PROVIDERS[provider] : undefined)

export const connectProviderName = (provider: string): string => rowOf(provider)?.name ?? provider

export const connectProviderTitle = (provider: string): string =>
  rowOf(provider)?.title ?? connectProviderName(provider)

/** An account that a platform offers after its consent page. */
export interface PendingAccount {
  channelId: string
  name: string
  platform: string
  handle?: string
  avatarUrl?: string
  /** It is a channel of this workspace already. */
  connected?: boolean
  /** It was a channel of this workspace: posts here go to it. */
  lost?: boolean
  /** It is a channel of another workspace. */
  elsewhere?: boolean
  /** The permission to publish was not given. */
  publishDenied?: boolean
}

/** Whether there is nothing to choose. */
export const canSkipPick = (provider: string, accounts: PendingAccount[]): boolean =>
  !rowOf(provider)?.pick && accounts.length === 1 && !accounts[0]?.elsewhere

/** What is ticked at first. */
export function preselectAccounts(accounts: PendingAccount[]): string[] {
  const own = accounts.filter((account) => account.connected || (account.lost && !account.elsewhere))
  const chosen = own.length > 0 ? own : accounts.filter((account) => !account.elsewhere)
  return chosen.map(({ channelId }) => channelId)
}
