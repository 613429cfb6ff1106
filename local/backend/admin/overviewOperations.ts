/*
 * Serves the calls of the operators' desk by passing the call itself as the services that the
 * builders need. The caller is checked before anything is read or built, and the texts come back
 * in the caller's language. Most methods only pass on the result; the first operator's record and
 * an operator's membership are written here.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { memberPath } from '../../documents/membership.ts'
import { mergeRecord, setRecord } from '../../documents/records.ts'
import { callerLanguageOf, type OperationsOf, refuseWith, requireOperator, requireSignIn } from '../call.ts'
import { buildJoinWrites } from '../workspaces/memberships.ts'
import { resolveAlert } from './alerts.ts'
import { buildWorkspaceDetail } from './buildWorkspaceDetail.ts'
import { buildMailReview, listPausedAutomations } from './mailReview.ts'
import { buildOverview } from './overview.ts'
import { REFUSALS } from './refusals.ts'
import { requireWorkspace } from './requireWorkspace.ts'
import { getRevenue } from './revenue.ts'
import { snooze } from './snoozes.ts'

export const overviewOperations = {
  // Needs no operator, since there is none before the first call succeeds. Any existing record in
  // `platformAdmins` makes it fail, also for the user who made the first call.
  adminBootstrap(call) {
    const { uid, email } = requireSignIn(call)
    if (call.records.list('platformAdmins').length > 0) refuseWith(call, REFUSALS, 'taken')
    call.records.commit([
      setRecord(`platformAdmins/${uid}`, { email, createdAt: new Date(call.clock.now()) }),
    ])
  },

  adminOverview(call) {
    requireOperator(call)
    return buildOverview(call, callerLanguageOf(call))
  },

  adminWorkspaceDetail(call) {
    const { workspace } = requireWorkspace(call)
    return buildWorkspaceDetail(call, workspace, callerLanguageOf(call))
  },

  adminMailReview(call) {
    requireOperator(call)
    return buildMailReview(call, callerLanguageOf(call))
  },

  adminListPausedAutomations(call) {
    requireOperator(call)
    return { automations: listPausedAutomations(call, callerLanguageOf(call)) }
  },

  adminRevenue(call) {
    requireOperator(call)
    return getRevenue(call, callerLanguageOf(call), call.argument.force)
  },

  adminSnooze(call) {
    requireOperator(call)
    snooze(call, call.argument.key)
  },

  adminResolveAlert(call) {
    requireOperator(call)
    // The default applies only if the client sends no `at`.
    const { id, at = call.clock.now() } = call.argument
    resolveAlert(call, id, at)
  },

  adminJoinWorkspace(call) {
    const { wsId, uid, buildLogWrite } = requireWorkspace(call)
    // An existing member is left as they are: no new role, no `support` mark and no log entry.
    if (call.records.get(memberPath(wsId, uid))) return
    // One commit holds both the membership and its log entry. The `support` mark is merged into
    // the member record, so the fields from the join writes stay.
    call.records.commit([
      ...buildJoinWrites(call, wsId, uid, 'editor'),
      mergeRecord(memberPath(wsId, uid), { support: true }),
      buildLogWrite('joined'),
    ])
  },
} satisfies Partial<OperationsOf<AdminOperations>>
