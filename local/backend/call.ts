import type { InWorkspace } from '../../shared/arguments.ts'
import { HOUR_MS } from '../../shared/durations.ts'
import { fillPlaceholders } from '../../shared/fillPlaceholders.ts'
import type { MainLanguage } from '../../shared/locales.ts'
import type { Stored } from '../../shared/stored.ts'
import { mayEdit, WORKSPACE_ROLES, type WorkspaceRole } from '../../shared/workspaces/roles.ts'
import type { Caller } from '../caller.ts'
import { recordActivity } from '../documents/activity.ts'
import { roleIn } from '../documents/membership.ts'
import { mainLanguageOf } from '../language.ts'
import type { Services } from '../services.ts'
import { StatusError } from '../status.ts'

export interface Call<Argument = unknown> extends Services {
  argument: Argument
  caller: Caller | undefined
}

/**
 * The handlers of the operations that `Contract` declares. `Contract` is an interface in `shared/`, such as
 * `MailOperations`.
 */
export type OperationsOf<Contract> = {
  [Name in keyof Contract]: Contract[Name] extends (argument: infer Argument) => infer Answer
    ? (call: Call<Argument>) => Answer | Promise<Answer>
    : never
}

export function requireSignIn({ caller }: Call): Caller {
  if (!caller) throw new StatusError('UNAUTHENTICATED', 'Sign in first.')
  return caller
}

export function requireOperator(call: Call): Caller {
  const caller = requireSignIn(call)
  if (!isOperator(call, caller.uid)) {
    throw new StatusError('PERMISSION_DENIED', 'Only a platform admin can do this.')
  }
  return caller
}

export const isOperator = ({ records }: Pick<Services, 'records'>, uid: string): boolean =>
  records.get(`platformAdmins/${uid}`) !== undefined

interface Member {
  wsId: string
  /** Path of the workspace's record. */
  workspace: string
  caller: Caller
}

/**
 * The caller may lose the role during a long operation. For example, `publishPage` checks it again after preparing
 * images.
 */
function requireRole(call: Call<InWorkspace>, roles: readonly WorkspaceRole[]): Member {
  const caller = requireSignIn(call)
  const { wsId } = call.argument
  const role = roleIn(call.documents, wsId, caller.uid)
  if (!role) {
    const message = 'You are not a member of this workspace.'
    throw new StatusError('PERMISSION_DENIED', message, { reason: 'workspace_gone' })
  }
  if (!roles.includes(role)) {
    const message = 'Your role in this workspace does not allow this.'
    throw new StatusError('PERMISSION_DENIED', message, { reason: 'role' })
  }
  recordActivity(call.documents, wsId, caller.uid, call.clock.now())
  return { wsId, workspace: `workspaces/${wsId}`, caller }
}

const EDITORS = WORKSPACE_ROLES.filter(mayEdit)

export const requireEditor = (call: Call<InWorkspace>) => requireRole(call, EDITORS)

export const requireOwner = (call: Call<InWorkspace>) => requireRole(call, ['owner'])

export const requireMember = (call: Call<InWorkspace>) => requireRole(call, WORKSPACE_ROLES)

interface LanguageContext extends Pick<Services, 'records'> {
  caller: Pick<Caller, 'uid'> | undefined
}

export const callerLanguageOf = ({ records, caller }: LanguageContext): MainLanguage =>
  mainLanguageOf(records, `users/${caller?.uid}`)

/** Throws an error whose message the client shows. */
export function refuse(sentence: string): never {
  throw new StatusError('FAILED_PRECONDITION', sentence)
}

/**
 * `refuse` in the caller's language. `refusals` is a table of texts such as `inbox/refusals.ts`, and `values` fill the
 * placeholders of the text.
 */
export function refuseWith<Reason extends string>(
  call: LanguageContext,
  refusals: Refusals<Reason>,
  reason: NoInfer<Reason>,
  values?: Stored,
): never {
  refuse(refusalText(call, refusals, reason, values))
}

type Refusals<Reason extends string> = Record<MainLanguage, Record<Reason, string>>

/** The text of `refuseWith`, for an error with another status. */
export const refusalText = <Reason extends string>(
  call: LanguageContext,
  refusals: Refusals<Reason>,
  reason: NoInfer<Reason>,
  values: Stored = {},
): string => fillPlaceholders(refusals[callerLanguageOf(call)][reason], values)

const RETRY_WINDOW_MS = HOUR_MS

/**
 * Whether a request with the `attemptId` of an earlier one is still a retry. After an hour, it counts as a new request.
 */
export const isRetry = ({ clock }: Call, firstAt: Date | undefined): boolean =>
  firstAt !== undefined && clock.now() - firstAt.getTime() < RETRY_WINDOW_MS
