import type { MailReview, PausedAutomation } from '../../../../shared/admin/mailReview.ts'
import type { AdminOverview, AdminRevenue, AdminWorkspaceDetail } from '../../../../shared/admin/overview.ts'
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
