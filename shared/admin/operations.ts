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
  /** Makes the caller an operator if there is none yet. */
  adminBootstrap(): void

  adminOverview(): AdminOverview
  adminRevenue(argument: CacheControl): AdminRevenue
  adminPlanMetrics(argument: CacheControl): AdminPlanMetrics
  adminAiUsage(argument: { days: 7 | 30 | 90 }): AiUsageReport
  /** Hides a to-do item for a week. */
  adminSnooze(argument: { key: string }): void
  adminResolveAlert(argument: IfUnchanged & { id: string }): void
  /** Sets the status of an operator's note to the developers. */
  adminSetInboxStatus(argument: { id: string; status: NoteStatus }): void

  adminListWorkspaces(): { items: AdminWorkspaceRow[] }
  adminWorkspaceDetail(argument: InWorkspace): AdminWorkspaceDetail
  adminJoinWorkspace(argument: InWorkspace): void
  adminTransferOwnership(argument: InWorkspace & { email: string }): void
  /** Ending a suspension returns `drafted`: how many posts missed their time during it, and are now drafts. */
  adminSetWorkspaceSuspended(argument: InWorkspace & { suspended: boolean }): { drafted?: number }
  adminSetWorkspacePages(argument: InWorkspace & { on: boolean }): void
  /** Takes exactly one of the switches: `on` for the whole e-mail product, `sending`, or `opens` for counting opens. */
  adminSetWorkspaceBrindlemail(
    argument: InWorkspace & { on?: boolean; sending?: boolean; opens?: boolean },
  ): void
  adminDeleteWorkspace(argument: InWorkspace): void

  adminMailReview(): MailReview
  adminListPausedAutomations(): { automations?: PausedAutomation[] }
  adminSetSenderStatus(argument: InWorkspace & IfUnchanged & { status: 'active' | 'review' }): void
  adminDecideCampaign(argument: InWorkspace & IfUnchanged & { campaignId: string; approve: boolean }): void
  adminResumeCampaign(argument: InWorkspace & IfUnchanged & { campaignId: string }): void
  adminResumeSequence(argument: InWorkspace & { sequenceId: string }): void
  adminDecideImport(argument: InWorkspace & { importId: string; approve: boolean }): void
  /** `domainId`: the domain that the operator saw. The call fails if the owner has replaced it. */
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
   * Decides about the access request of the user `uid`, or approves the account with this `email`. `from` is the
   * request's status as the operator saw it. The call fails if somebody has decided differently since.
   */
  adminSetAccess(argument: { status: RequestStatus; uid?: string; from?: string; email?: string }): void

  adminListPages(argument: { limit?: number }): PageModeration
  /** Takes a page offline if `down` is true, otherwise puts it back. */
  adminTakeDownPage(
    argument: IfUnchanged & { key: string; down: boolean; code: TakedownCode; reason: string },
  ): void
  /** Keeps a page offline that the nightly link check took down, and removes its to-do item. */
  adminKeepPageDown(argument: IfUnchanged & { key: string }): void
  adminHandlePageReport(argument: { id: string }): void
}

interface CacheControl {
  /** Skips the backend's cache. */
  force: boolean
}

interface IfUnchanged {
  /** The item's timestamp as the operator saw it, so that the decision doesn't apply to a later change. */
  at?: number
}
