import { accessGateReasonOf, signupModeOf } from '../../../shared/account/accessGate.ts'
import { timeOf } from '../../../shared/stored.ts'
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import { cleanWorkspaceName, DEFAULT_TIMEZONE } from '../../../shared/workspaces/workspaces.ts'
import { hashOf } from '../../accounts/tokens.ts'
import { type Job, removalJob } from '../../background.ts'
import { newId, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { endOfDay } from '../../rateLimit.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { SIGNUP } from '../account/letIn.ts'
import {
  type Call,
  isOperator,
  type OperationsOf,
  refusalText,
  refuseWith,
  requireOwner,
  requireSignIn,
} from '../call.ts'
import { hashOfMailbox } from '../inbox/addressConsent.ts'
import { endWorkspace, hasEnded } from './deletion.ts'
import { joinWrites, workspaceIdsOf } from './memberships.ts'
import { REFUSALS } from './refusals.ts'
import { SWITCHES } from './switches.ts'

export const workspaces = {
  createWorkspace(call) {
    const { uid } = requireSignIn(call)
    checkLetIn(call, uid)
    const name = cleanWorkspaceName(call.argument.name)
    if (!name) throw new StatusError('INVALID_ARGUMENT', 'The brand name must be 2 to 60 characters.')
    const { startedAt } = call.argument
    const timezone = call.argument.timezone || DEFAULT_TIMEZONE
    if (!isTimeZone(timezone)) throw new StatusError('INVALID_ARGUMENT', 'This time zone is not known.')

    const attemptId = startedAt && hashOf(`${uid} ${startedAt} ${name}`).slice(0, 20)
    // A form that is sent again may name the id of a workspace that has been deleted since.
    const wsId = attemptId && !hasEnded(call.records, attemptId) ? attemptId : newId()
    // A retry after a lost answer: the workspace already exists.
    if (call.records.get(`workspaces/${wsId}`)) return { wsId }
    const now = new Date(call.clock.now())
    call.records.commit([
      countWrite(call),
      setRecord(`workspaces/${wsId}`, {
        name,
        timezone,
        locale: call.argument.locale || 'en',
        ownerUid: uid,
        hiddenParts: [],
        ...SWITCHES,
        sendingSetBy: 'auto',
        createdAt: now,
        updatedAt: now,
      }),
      ...joinWrites(call, wsId, uid, 'owner'),
    ])
    return { wsId }
  },

  deleteWorkspace(call) {
    requireSignIn(call)
    // A retry after a lost answer: the workspace is already deleted.
    if (hasEnded(call.records, call.argument.wsId)) return
    const { wsId } = requireOwner(call)
    const name = call.records.get<{ name?: string }>(`workspaces/${wsId}`)?.name?.trim()
    if (!name || call.argument.confirmName !== name) {
      throw new StatusError('FAILED_PRECONDITION', "The text is not the workspace's name.")
    }
    endWorkspace(call, wsId)
  },
} satisfies Partial<OperationsOf<WorkspaceOperations>>

/** Enough for an agency that sets up all its customers on one day. */
const MOST_A_DAY = 50

interface NewWorkspaces {
  made: number
  endsAt: Date
}

/**
 * Counts the workspaces that a person has created today, and throws above the limit. Deleting workspaces or the account
 * doesn't reset the count.
 */
function countWrite(call: Call): Write {
  const { records, clock } = call
  const { email } = requireSignIn(call)
  const path = `localNewWorkspaces/${hashOfMailbox(email)}`
  const now = clock.now()
  const last = records.get<NewWorkspaces>(path)
  const { made, endsAt } =
    last && last.endsAt.getTime() > now ? last : { made: 0, endsAt: new Date(endOfDay(now)) }
  if (made >= MOST_A_DAY) throw new StatusError('RESOURCE_EXHAUSTED', refusalText(call, REFUSALS, 'tooMany'))
  return setRecord(path, { made: made + 1, endsAt })
}

/** Deletes the counts when the day is over. */
export const newWorkspacesJob = (services: Services): Job =>
  removalJob(services, /^localNewWorkspaces\/[^/]+$/, ({ endsAt }) => timeOf(endsAt)?.getTime() ?? 0)

/** The same check as on the screen, because a client could bypass that one. */
function checkLetIn(call: Call, uid: string): void {
  const reason = accessGateReasonOf(
    isOperator(call, uid),
    workspaceIdsOf(call.records, uid).length,
    { emailVerified: call.accounts.get(uid)?.emailVerified === true },
    {
      mode: signupModeOf(call.records.get(SIGNUP)),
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
