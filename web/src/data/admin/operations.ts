import type { SignupAccess } from '../../../../shared/account/accessGate.ts'
import type { AiUsageReport } from '../../../../shared/admin/aiUsageReport.ts'
import type {
  AccessRequest,
  AdminUserRow,
  AdminWorkspaceRow,
  PlatformAdmin,
  WaitlistEntry,
} from '../../../../shared/admin/lists.ts'
import type { MailReview, PausedAutomation } from '../../../../shared/admin/mailReview.ts'
import type { AdminOverview, AdminRevenue, AdminWorkspaceDetail } from '../../../../shared/admin/overview.ts'
import type { PageModeration } from '../../../../shared/admin/pageModeration.ts'
import type { AdminPlanMetrics } from '../../../../shared/admin/planMetrics.ts'
import type { TakedownCode } from '../../../../shared/pages/takedown.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** The operator's operations. The backend refuses them to everybody else. */

interface InWorkspace {
  wsId: string
}

/** They read every workspace. */
const SUMMARY = { timeout: 120_000 }
/** A large workspace shows its real result, and no time-out. */
const WHOLE_WORKSPACE = { timeout: 300_000 }

export const adminBootstrap = serverOperation('adminBootstrap')
export const adminOverview = serverOperation<void, AdminOverview>('adminOverview', SUMMARY)
export const adminRevenue = serverOperation<{ force: boolean }, AdminRevenue>('adminRevenue', SUMMARY)
export const adminSnooze = serverOperation<{ key: string }>('adminSnooze')
export const adminWorkspaceDetail = serverOperation<InWorkspace, AdminWorkspaceDetail>('adminWorkspaceDetail')
export const adminJoinWorkspace = serverOperation<InWorkspace>('adminJoinWorkspace')

export const adminSetWorkspaceSuspended = serverOperation<
  InWorkspace & { suspended: boolean },
  { drafted?: number }
>('adminSetWorkspaceSuspended', WHOLE_WORKSPACE)

/** One of them: the e-mail product part, sending, or counting opens. */
export type EmailSwitches = { on: boolean } | { sending: boolean } | { opens: boolean }

export const adminSetWorkspaceBrindlemail = serverOperation<InWorkspace & EmailSwitches>(
  'adminSetWorkspaceBrindlemail',
)

export const adminMailReview = serverOperation<void, MailReview>('adminMailReview')
export const adminListPausedAutomations = serverOperation<void, { automations?: PausedAutomation[] }>(
  'adminListPausedAutomations',
)
export const adminSetSenderStatus = serverOperation<
  InWorkspace & { status: 'active' | 'review'; at: number }
>('adminSetSenderStatus')
/** `at`: since when it has waited, as far as the operator knows. */
type OfCampaign = InWorkspace & { campaignId: string; at: number }

export const adminDecideCampaign = serverOperation<OfCampaign & { approve: boolean }>('adminDecideCampaign')
export const adminResumeCampaign = serverOperation<OfCampaign>('adminResumeCampaign')
export const adminDecideImport = serverOperation<InWorkspace & { importId: string; approve: boolean }>(
  'adminDecideImport',
)
export const adminResumeSequence = serverOperation<InWorkspace & { sequenceId: string }>(
  'adminResumeSequence',
)

export const adminListWorkspaces = serverOperation<void, { items?: AdminWorkspaceRow[] }>(
  'adminListWorkspaces',
)
export const adminTransferOwnership = serverOperation<InWorkspace & { email: string }>(
  'adminTransferOwnership',
)
export const adminSetWorkspacePages = serverOperation<InWorkspace & { on: boolean }>('adminSetWorkspacePages')
export const adminDeleteWorkspace = serverOperation<InWorkspace>('adminDeleteWorkspace', WHOLE_WORKSPACE)

export const adminListUsers = serverOperation<void, { items?: AdminUserRow[] }>('adminListUsers')
export const adminDeleteUser = serverOperation<{ uid: string }>('adminDeleteUser')
export const adminListWaitlist = serverOperation<void, { items?: WaitlistEntry[] }>('adminListWaitlist')
export const adminListAdmins = serverOperation<void, { items?: PlatformAdmin[] }>('adminListAdmins')
export const adminAddAdmin = serverOperation<{ email: string }>('adminAddAdmin')
export const adminRemoveAdmin = serverOperation<{ uid: string }>('adminRemoveAdmin')

export const adminListAccessRequests = serverOperation<
  void,
  { mode?: SignupAccess['mode']; items?: AccessRequest[] }
>('adminListAccessRequests')
export const adminSetSignupMode = serverOperation<{ mode: SignupAccess['mode'] }>('adminSetSignupMode')
/** `from`: how the request stood, as far as the operator knows. */
export const adminSetAccess = serverOperation<
  { email: string; status: 'approved' } | { uid: string; status: string; from: string }
>('adminSetAccess')

export const adminAiUsage = serverOperation<{ days: number }, AiUsageReport>('adminAiUsage')
export const adminPlanMetrics = serverOperation<{ force: boolean }, AdminPlanMetrics>(
  'adminPlanMetrics',
  SUMMARY,
)

export const adminListPages = serverOperation<{ limit: number }, PageModeration>('adminListPages')
/** `at`: when it was taken down, as far as the operator knows. */
export const adminTakeDownPage = serverOperation<{
  key: string
  down: boolean
  code: TakedownCode
  reason: string
  at?: number
}>('adminTakeDownPage')
export const adminHandlePageReport = serverOperation<{ id: string }>('adminHandlePageReport')

const ADMIN_NAME = /^admin[A-Z][A-Za-z]{2,60}$/
const SLOW = ['adminSetWorkspaceSuspended', 'adminDeleteWorkspace']

/** Runs an operation that the backend has named. It can be one of the operator's, and nothing else. */
export async function runAdminAction(name = '', data: Record<string, unknown> = {}): Promise<unknown> {
  if (!ADMIN_NAME.test(name)) throw new Error(`Not an admin action: ${name}`)
  return serverOperation<Record<string, unknown>>(
    name,
    SLOW.includes(name) ? WHOLE_WORKSPACE : undefined,
  )(data)
}
