import type { RequestStatus, SignupAccess } from '../account/accessGate.ts'
import type { InWorkspace } from '../arguments.ts'
import type { TakedownCode } from '../pages/takedown.ts'
import type { AiUsageReport } from './aiUsageReport.ts'
import type { AccessRequest, AdminUserRow, AdminWorkspaceRow, PlatformAdmin, WaitlistEntry } from './lists.ts'
import type { MailReview, PausedAutomation } from './mailReview.ts'
import type { NoteStatus } from './notes.ts'
import type { AdminOverview, AdminRevenue, AdminWorkspaceDetail } from './overview.ts'
import type { PageModeration } from './pageModeration.ts'
import type { AdminPlanMetrics } from './planMetrics.ts'

/** Only operators may call these, except `adminBootstrap`. */
export interface AdminOperations {
  /** The first to ask becomes the first operator. */
  adminBootstrap(): void

  adminOverview(): AdminOverview
  adminRevenue(argument: Reading): AdminRevenue
  adminPlanMetrics(argument: Reading): AdminPlanMetrics
  adminAiUsage(argument: { days: 7 | 30 | 90 }): AiUsageReport
  adminSnooze(argument: { key: string }): void
  adminResolveAlert(argument: AsSeen & { id: string }): void
  adminSetInboxStatus(argument: { id: string; status: NoteStatus }): void

  adminListWorkspaces(): { items: AdminWorkspaceRow[] }
  adminWorkspaceDetail(argument: InWorkspace): AdminWorkspaceDetail
  adminJoinWorkspace(argument: InWorkspace): void
  adminTransferOwnership(argument: InWorkspace & { email: string }): void
  /** `drafted`: how many posts have missed their time while the workspace was suspended, and are drafts now. */
  adminSetWorkspaceSuspended(argument: InWorkspace & { suspended: boolean }): { drafted?: number }
  adminSetWorkspacePages(argument: InWorkspace & { on: boolean }): void
  /** One of them: the e-mail product part, sending, or counting opens. */
  adminSetWorkspaceBrindlemail(
    argument: InWorkspace & { on?: boolean; sending?: boolean; opens?: boolean },
  ): void
  adminDeleteWorkspace(argument: InWorkspace): void

  adminMailReview(): MailReview
  adminListPausedAutomations(): { automations?: PausedAutomation[] }
  adminSetSenderStatus(argument: InWorkspace & AsSeen & { status: 'active' | 'review' }): void
  adminDecideCampaign(argument: InWorkspace & AsSeen & { campaignId: string; approve: boolean }): void
  adminResumeCampaign(argument: InWorkspace & AsSeen & { campaignId: string }): void
  adminResumeSequence(argument: InWorkspace & { sequenceId: string }): void
  adminDecideImport(argument: InWorkspace & { importId: string; approve: boolean }): void
  /** `domainId`: the domain that the operator has seen. The owner may have another one by now. */
  adminRemoveMailDomain(argument: InWorkspace & { domainId?: string }): void

  adminListUsers(): { items: AdminUserRow[] }
  adminDeleteUser(argument: { uid: string }): void
  adminListWaitlist(): { items: WaitlistEntry[] }
  adminListAdmins(): { items: PlatformAdmin[] }
  adminAddAdmin(argument: { email: string }): void
  adminRemoveAdmin(argument: { uid: string }): void

  adminListAccessRequests(): { mode: SignupAccess['mode']; items: AccessRequest[] }
  adminSetSignupMode(argument: { mode: SignupAccess['mode'] }): void
  /**
   * Decides about the request of `uid`, or lets in whoever has an account with this `email`. `from`: how the request stood,
   * as far as the operator knows.
   */
  adminSetAccess(argument: { status: RequestStatus; uid?: string; from?: string; email?: string }): void

  adminListPages(argument: { limit?: number }): PageModeration
  /** Takes a page down, or puts it back. */
  adminTakeDownPage(
    argument: AsSeen & { key: string; down: boolean; code: TakedownCode; reason: string },
  ): void
  adminKeepPageDown(argument: AsSeen & { key: string }): void
  adminHandlePageReport(argument: { id: string }): void
}

interface Reading {
  /** Reads anew what the backend keeps for a while. */
  force: boolean
}

interface AsSeen {
  /** Since when it has been as it is, as far as the operator knows. Another operator may have decided since. */
  at?: number
}
