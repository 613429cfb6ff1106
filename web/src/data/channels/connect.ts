import type { PendingAccount } from '../../../../shared/channels/connect.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** Answers with the address of the platform's own page, where the person allows Brindlemark. */
export const oauthStart = serverOperation<{ wsId: string; provider: string; native?: true }, { url: string }>(
  'oauthStart',
)

export const oauthPendingAccounts = serverOperation<
  { wsId: string; pendingId: string },
  { accounts?: PendingAccount[] }
>('oauthPendingAccounts')

export const oauthSelectAccounts = serverOperation<
  { wsId: string; pendingId: string; channelIds: string[] },
  { connected?: number; publishDenied?: string[] }
>('oauthSelectAccounts')

export const disconnectChannel = serverOperation<{ wsId: string; channelId: string }>('disconnectChannel')
