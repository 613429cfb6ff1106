import type { InWorkspace } from '../arguments.ts'
import type { PendingAccount } from './connect.ts'
import type { LiveMessengerProfile, MessengerProfile } from './messengerProfile.ts'

export interface ChannelOperations {
  /** Takes today's numbers of every channel now. They arrive by the live records. */
  refreshAnalytics(argument: InWorkspace): { ok: number; failed: number }
  /** Makes the report of a month ("2026-09"), which takes a while. */
  monthlyReport(argument: InWorkspace & { month: string }): { url: string }
  /** Whether the caller gets last month's report by email at the start of every month. */
  setReportMail(argument: InWorkspace & { on: boolean }): void

  setPinterestDefaultBoard(argument: ChannelRef & { boardId: string }): void
  refreshPinterestBoards(argument: ChannelRef): void
  createPinterestBoard(argument: ChannelRef & { name: string }): void

  /** What Meta shows now, or why it does not tell. Some errors come with a message for people. */
  getMessengerProfile(
    argument: ChannelRef,
  ): { profile: LiveMessengerProfile } | { error: ProfileError; message?: string }
  setMessengerProfile(argument: ChannelRef & SavedProfile): { profile: MessengerProfile }
  createDefaultReplyFlow(argument: ChannelRef): { flowId: string }

  /** Answers with the address of the platform's own page, where the person allows Brindlemark. */
  oauthStart(argument: InWorkspace & { provider: string; native?: boolean }): { url: string }
  oauthPendingAccounts(argument: PendingRef): { accounts: PendingAccount[] }
  /** `publishDenied` lists the channels that were connected without the permission to publish. */
  oauthSelectAccounts(argument: PendingRef & { channelIds: string[] }): {
    connected: number
    publishDenied: string[]
  }
  disconnectChannel(argument: ChannelRef): void
}

export interface ChannelRef extends InWorkspace {
  channelId: string
}

/** The permission that somebody has given at a platform, whose accounts wait to be picked. */
export interface PendingRef extends InWorkspace {
  pendingId: string
}

export type ProfileError = 'token_expired' | 'no_permission'

export interface SavedProfile extends Pick<MessengerProfile, 'iceBreakers' | 'getStarted' | 'greeting'> {
  menu: ({ type: 'flow'; title: string; flowId: string } | { type: 'url'; title: string; url: string })[]
}
