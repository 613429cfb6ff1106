/*
 * Gives the operators' pages a function for each backend operation that they call by a fixed name.
 * Operations that take longer get a longer timeout when their function is created.
 * `runAdminAction` serves the other case, where the name arrives as data: it checks the form of
 * the name and then creates the function on the spot.
 */
import type { AdminOperations } from '../../../../shared/admin/operations.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** A longer timeout than the default, for operations that summarise all workspaces. */
const SUMMARY_OPTIONS = { timeout: 120_000 }
/**
 * Five minutes, for operations that work through everything in one workspace.
 */
const WHOLE_WORKSPACE_OPTIONS = { timeout: 300_000 }

export const adminBootstrap = serverOperation('adminBootstrap')
/**
 * Waits up to two minutes, as do the other operations with these options.
 */
export const adminOverview = serverOperation('adminOverview', SUMMARY_OPTIONS)
export const adminRevenue = serverOperation('adminRevenue', SUMMARY_OPTIONS)
export const adminSnooze = serverOperation('adminSnooze')
export const adminWorkspaceDetail = serverOperation('adminWorkspaceDetail')
export const adminJoinWorkspace = serverOperation('adminJoinWorkspace')
export const adminSetWorkspaceSuspended = serverOperation(
  'adminSetWorkspaceSuspended',
  WHOLE_WORKSPACE_OPTIONS,
)
export const adminSetWorkspaceBrindlemail = serverOperation('adminSetWorkspaceBrindlemail')

export const adminMailReview = serverOperation('adminMailReview')
export const adminListPausedAutomations = serverOperation('adminListPausedAutomations')
export const adminSetSenderStatus = serverOperation('adminSetSenderStatus')
export const adminDecideCampaign = serverOperation('adminDecideCampaign')
export const adminResumeCampaign = serverOperation('adminResumeCampaign')
export const adminDecideImport = serverOperation('adminDecideImport')
export const adminResumeSequence = serverOperation('adminResumeSequence')

export const adminListWorkspaces = serverOperation('adminListWorkspaces')
export const adminTransferOwnership = serverOperation('adminTransferOwnership')
export const adminSetWorkspacePages = serverOperation('adminSetWorkspacePages')
/**
 * Has the same timeout when it is run by name, because it is also in `SLOW_OPERATIONS`.
 */
export const adminDeleteWorkspace = serverOperation('adminDeleteWorkspace', WHOLE_WORKSPACE_OPTIONS)

export const adminListUsers = serverOperation('adminListUsers')
export const adminDeleteUser = serverOperation('adminDeleteUser')
export const adminListWaitlist = serverOperation('adminListWaitlist')
export const adminListAdmins = serverOperation('adminListAdmins')
export const adminAddAdmin = serverOperation('adminAddAdmin')
export const adminRemoveAdmin = serverOperation('adminRemoveAdmin')

export const adminListAccessRequests = serverOperation('adminListAccessRequests')
export const adminSetSignupMode = serverOperation('adminSetSignupMode')
export const adminSetAccess = serverOperation('adminSetAccess')

export const adminAiUsage = serverOperation('adminAiUsage')
export const adminPlanMetrics = serverOperation('adminPlanMetrics', SUMMARY_OPTIONS)

export const adminListPages = serverOperation('adminListPages')
export const adminTakeDownPage = serverOperation('adminTakeDownPage')
export const adminHandlePageReport = serverOperation('adminHandlePageReport')

/**
 * After 'admin' come a capital and 2 to 60 more letters, so a name has 8 to 66 characters. Digits
 * and underscores are refused.
 */
const ADMIN_NAME = /^admin[A-Z][A-Za-z]{2,60}$/
/**
 * `runAdminAction` doesn't use the constants above, so an operation that gets
 * `WHOLE_WORKSPACE_OPTIONS` there must be listed here too.
 */
const SLOW_OPERATIONS = ['adminSetWorkspaceSuspended', 'adminDeleteWorkspace']

/**
 * Tests only the form of the name, not whether such an operation exists.
 */
const isAdminOperation = (name: string): name is keyof AdminOperations => ADMIN_NAME.test(name)

/** The items of the operators' overview come from the backend with the name of an operation. This runs it. */
export async function runAdminAction(name = '', data: Record<string, unknown> = {}): Promise<unknown> {
  // A missing name becomes an empty string, which doesn't match either. As the function is async,
  // the caller gets a rejected promise.
  if (!isAdminOperation(name)) throw new Error(`Not an admin action: ${name}`)
  // Which operation runs is known only at run time, so the type of `data` can't be checked here,
  // and the cast lets it through.
  return serverOperation(
    name,
    SLOW_OPERATIONS.includes(name) ? WHOLE_WORKSPACE_OPTIONS : undefined,
  )(data as never)
}
