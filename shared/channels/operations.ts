import type { InWorkspace } from '../arguments.ts'
import type { PendingAccount } from './connect.ts'
import type { LiveMessengerProfile, MessengerProfile } from './messengerProfile.ts'

export interface ChannelOperations {
  /** `ok` and `failed` are numbers of channels. The client gets the new analytics through its live listeners. */
  refreshAnalytics(argument: InWorkspace): { ok: number; failed: number }
  /** `month` is a text such as "2026-09". */
  monthlyReport(argument: InWorkspace & { month: string }): { url: string }
  /** Decides whether the caller gets last month's report by e-mail at the start of every month. */
  setReportMail(argument: InWorkspace & { on: boolean }): void

  setPinterestDefaultBoard(argument: ChannelRef & { boardId: string }): void
  refreshPinterestBoards(argument: ChannelRef): void
  createPinterestBoard(argument: ChannelRef & { name: string }): void

  getMessengerProfile(
    argument: ChannelRef,
  ): { profile: LiveMessengerProfile } | { error: ProfileError; message?: string }
  setMessengerProfile(argument: ChannelRef & MessengerProfileInput): { profile: MessengerProfile }
  createDefaultReplyFlow(argument: ChannelRef): { flowId: string }

  oauthStart(argument: InWorkspace & { provider: string; native?: boolean }): { url: string }
  oauthPendingAccounts(argument: PendingConnectionRef): { accounts: PendingAccount[] }
  /** `publishDenied` has the ids of the channels that were connected without the permission to publish. */
  oauthSelectAccounts(argument: PendingConnectionRef & { channelIds: string[] }): {
    connected: number
    publishDenied: string[]
  }
  disconnectChannel(argument: ChannelRef): void
}

export interface ChannelRef extends InWorkspace {
  channelId: string
}

/** Refers to the accounts that a member can choose from after visiting a platform's consent page. */
export interface PendingConnectionRef extends InWorkspace {
  pendingId: string
}

export type ProfileError = 'token_expired' | 'no_permission'

export interface MessengerProfileInput
  extends Pick<MessengerProfile, 'iceBreakers' | 'getStarted' | 'greeting'> {
  menu: ({ type: 'flow'; title: string; flowId: string } | { type: 'url'; title: string; url: string })[]
}
