import { accessGateReasonOf, signupModeOf } from '../../../shared/account/accessGate.ts'
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import { cleanWorkspaceName, DEFAULT_TIMEZONE } from '../../../shared/workspaces/workspaces.ts'
import { newId, setRecord } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { SIGNUP_CONFIG_PATH } from '../account/decideAccess.ts'
import { type Call, isOperator, type OperationsOf, refuseWith, requireOwner, requireSignIn } from '../call.ts'
import { startWorkspaceDeletion } from './deletion.ts'
import { buildJoinWrites, readWorkspaceIds } from './memberships.ts'
import { REFUSALS } from './refusals.ts'

export const workspaces = {
  createWorkspace(call) {
    const { uid } = requireSignIn(call)
    requireSignupAccess(call, uid)
    const name = cleanWorkspaceName(call.argument.name)
    if (!name) throw new StatusError('INVALID_ARGUMENT', 'The brand name must be 2 to 60 characters.')
    const timezone = call.argument.timezone || DEFAULT_TIMEZONE
    if (!isTimeZone(timezone)) throw new StatusError('INVALID_ARGUMENT', 'This time zone is not known.')

    const wsId = newId()
    const now = new Date(call.clock.now())
    call.records.commit([
      setRecord(`workspaces/${wsId}`, {
        name,
        timezone,
        locale: call.argument.locale || 'en',
        ownerUid: uid,
        hiddenParts: [],
        brindlemail: true,
        brindlemailSending: true,
        pages: true,
        sendingSetBy: 'auto',
        createdAt: now,
        updatedAt: now,
      }),
      ...buildJoinWrites(call, wsId, uid, 'owner'),
    ])
    return { wsId }
  },

  deleteWorkspace(call) {
    const { wsId } = requireOwner(call)
    const name = call.records.get<{ name?: string }>(`workspaces/${wsId}`)?.name?.trim()
    if (!name || call.argument.confirmName !== name) {
      throw new StatusError('FAILED_PRECONDITION', "The text is not the workspace's name.")
    }
    startWorkspaceDeletion(call, wsId)
  },
} satisfies Partial<OperationsOf<WorkspaceOperations>>

function requireSignupAccess(call: Call, uid: string): void {
  const reason = accessGateReasonOf(
    isOperator(call, uid),
    readWorkspaceIds(call.records, uid).length,
    { emailVerified: call.accounts.get(uid)?.emailVerified === true },
    {
      mode: signupModeOf(call.records.get(SIGNUP_CONFIG_PATH)),
      request: call.records.get<{ status?: string }>(`accessRequests/${uid}`) ?? null,
    },
  )
  if (reason === 'verify_email') refuseWith(call, REFUSALS, 'notConfirmed')
  if (reason) throw new StatusError('PERMISSION_DENIED', 'Your account has not been let in yet.')
}

function isTimeZone(timezone: string): boolean {
  try {
    new Intl.DateTimeFormat('en', { timeZone: timezone })
    return true
  } catch {
    return false
  }
}
