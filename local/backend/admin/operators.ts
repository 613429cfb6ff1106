/*
 * Answers the calls from the operators' desk. Each method first checks the caller, then hands the
 * call and the caller's language to the function that does the work. Only becoming the first
 * operator and joining a workspace write their records here.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { memberPath } from '../../documents/membership.ts'
import { mergeRecord, setRecord } from '../../documents/records.ts'
import { callersLanguage, type OperationsOf, refuseWith, requireOperator, requireSignIn } from '../call.ts'
import { joinWrites } from '../workspaces/memberships.ts'
import { resolveAlert } from './alerts.ts'
import { mailReviewFor, pausedAutomations } from './mailReview.ts'
import { overviewFor } from './overview.ts'
import { REFUSALS } from './refusals.ts'
import { requireWorkspace } from './requireWorkspace.ts'
import { revenueFor } from './revenue.ts'
import { snooze } from './snoozes.ts'
import { workspaceDetail } from './workspaceDetail.ts'

export const operators = {
  // Asks only for a signed-in user, because no operator exists yet who could make the call. Once
  // `platformAdmins` has a record, the call is refused, so it works for the first operator only.
  adminBootstrap(call) {
    const { uid, email } = requireSignIn(call)
    if (call.records.list('platformAdmins').length > 0) refuseWith(call, REFUSALS, 'taken')
    call.records.commit([
      setRecord(`platformAdmins/${uid}`, { email, createdAt: new Date(call.clock.now()) }),
    ])
  },

  adminOverview(call) {
    requireOperator(call)
    return overviewFor(call, callersLanguage(call))
  },

  adminWorkspaceDetail(call) {
    const { workspace } = requireWorkspace(call)
    return workspaceDetail(call, workspace, callersLanguage(call))
  },

  adminMailReview(call) {
    requireOperator(call)
    return mailReviewFor(call, callersLanguage(call))
  },

  async adminListPausedAutomations(call) {
    requireOperator(call)
    return { automations: await pausedAutomations(call, callersLanguage(call)) }
  },

  adminRevenue(call) {
    requireOperator(call)
    return revenueFor(call, callersLanguage(call), call.argument.force)
  },

  adminSnooze(call) {
    requireOperator(call)
    snooze(call, call.argument.key)
  },

  adminResolveAlert(call) {
    requireOperator(call)
    // Without `at`, the alert is resolved as of now.
    const { id, at = call.clock.now() } = call.argument
    resolveAlert(call, id, at)
  },

  /** Adds the operator as an editor. An existing member keeps their role. */
  adminJoinWorkspace(call) {
    const { wsId, uid, done } = requireWorkspace(call)
    // Returns before any write, so a repeated call neither changes the role nor logs a second
    // `joined`.
    if (call.records.get(memberPath(wsId, uid))) return
    // The membership, its `support` mark and the log entry go into one commit, so that an operator
    // doesn't become a member without a trace in the log.
    call.records.commit([
      ...joinWrites(call, wsId, uid, 'editor'),
      mergeRecord(memberPath(wsId, uid), { support: true }),
      done('joined'),
    ])
  },
} satisfies Partial<OperationsOf<AdminOperations>>
