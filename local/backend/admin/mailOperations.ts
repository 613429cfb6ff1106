/*
 * Carries out what operators decide about a workspace's mail: campaigns, automations, imports, the
 * sender, the Brindlemail switches and the domain. Each operation starts with `requireWorkspace`,
 * which also supplies the builder for log entries, and then reads the current state again, because
 * the operator's screen may be old. Decisions about campaigns, automations, imports and senders go
 * to the mail functions together with their log entry, and a false result becomes a refusal.
 * Switches and domains are committed here.
 */
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { AUTO_PAUSE_REASONS } from '../../../shared/mail/mailSequences.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { parseOption } from '../../../shared/stored.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { mergeRecord } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { type Call, callerLanguageOf, type OperationsOf, refuseWith } from '../call.ts'
import { resumePausedSequence } from '../mail/automations/operator.ts'
import { sequenceAt, sequencesPath } from '../mail/automations/sequenceRecord.ts'
import { buildRemovalMarkWrite, domainOf } from '../mail/domain/domainRecord.ts'
import { campaignAt } from '../mail/sending/campaignRecord.ts'
import {
  decideCampaign,
  decideImport,
  resumePausedCampaign,
  setSenderStatus,
} from '../mail/sending/operator.ts'
import { getSendingState, sendingStatePath } from '../mail/sending/sendingState.ts'
import { mailName, sequenceName } from './createTranslator.ts'
import { readSender } from './readWorkspaceSnapshot.ts'
import { REFUSALS } from './refusals.ts'
import { requireWorkspace } from './requireWorkspace.ts'
import { listReviewedImports } from './reviewedImport.ts'

/**
 * Finds the campaign and makes sure that it is still in the pause the operator saw. If it was
 * paused at 5000 when the screen loaded, then resumed and paused again at 9000, a call with `at`
 * 5000 is refused, although the campaign is paused both times. Without `at` the stored time is
 * compared with itself, so the check passes.
 */
function requireUnchangedCampaign(call: Call<{ campaignId: string; at?: number }>, workspace: string) {
  const path = recordPath(workspace, 'campaigns', call.argument.campaignId)
  const campaign = campaignAt(call.records, path) ?? refuseWith(call, REFUSALS, 'decided')
  const pausedAt = timestampMs(campaign.pausedAt)
  const { at: seenPausedAt = pausedAt } = call.argument
  if (seenPausedAt !== pausedAt) refuseWith(call, REFUSALS, 'decided')
  return { path, name: mailName(campaign, callerLanguageOf(call)) }
}

/**
 * The refusal `decided` means that the campaign, automation, import, sender or domain has changed since the operator
 * loaded the screen.
 */
export const mailOperations = {
  adminDecideCampaign(call) {
    const { workspace, buildLogWrite } = requireWorkspace(call)
    const { approve } = call.argument
    const { path, name } = requireUnchangedCampaign(call, workspace)
    const logWrite = buildLogWrite(approve ? 'campaign_approved' : 'campaign_sent_back', { name })
    // The log entry is handed over instead of being committed here, so a decision that is turned
    // down isn't logged by this method.
    if (!decideCampaign(call, path, approve, logWrite)) refuseWith(call, REFUSALS, 'decided')
  },

  adminResumeCampaign(call) {
    const { workspace, record, buildLogWrite } = requireWorkspace(call)
    // A suspended workspace can't get its mail going again this way. The same check guards
    // `adminResumeSequence`.
    if (record.suspended) refuseWith(call, REFUSALS, 'suspended')
    const { path, name } = requireUnchangedCampaign(call, workspace)
    if (!resumePausedCampaign(call, path, buildLogWrite('campaign_resumed', { name })))
      refuseWith(call, REFUSALS, 'decided')
  },

  adminResumeSequence(call) {
    const { workspace, record, buildLogWrite } = requireWorkspace(call)
    if (record.suspended) refuseWith(call, REFUSALS, 'suspended')
    const path = `${sequencesPath(workspace)}/${call.argument.sequenceId}`
    const sequence = sequenceAt(call.records, path) ?? refuseWith(call, REFUSALS, 'decided')
    // Only for automations that Brindlemark has paused, such as after too many complaints. Members can resume the
    // others themselves.
    if (!parseOption(sequence.pauseReason, AUTO_PAUSE_REASONS)) refuseWith(call, REFUSALS, 'decided')
    const name = sequenceName(sequence, callerLanguageOf(call))
    if (!resumePausedSequence(call, path, buildLogWrite('sequence_resumed', { name })))
      refuseWith(call, REFUSALS, 'decided')
  },

  adminDecideImport(call) {
    const { workspace, uid, buildLogWrite } = requireWorkspace(call)
    const { importId, approve } = call.argument
    // Looks only among the reviewed imports of this workspace, so an id from another workspace is
    // refused like one that has been decided.
    const { list: listName } =
      listReviewedImports(call, workspace).find(({ id }) => id === importId) ??
      refuseWith(call, REFUSALS, 'decided')
    const decision = { decision: approve ? 'approved' : 'rejected', by: uid } as const
    const logWrite = buildLogWrite(approve ? 'import_approved_by_admin' : 'import_refused', {
      list: listName,
    })
    if (!decideImport(call, recordPath(workspace, 'imports', importId), decision, logWrite))
      refuseWith(call, REFUSALS, 'decided')
  },

  adminSetSenderStatus(call) {
    const { workspace, buildLogWrite } = requireWorkspace(call)
    const { status } = call.argument
    // Undefined if there is no sender yet. A call that gives `at` is then refused, while one
    // without it goes on to `setSenderStatus`.
    const changedAt = readSender(call, workspace)?.changedAt
    const { at: seenChangedAt = changedAt } = call.argument
    if (seenChangedAt !== changedAt) refuseWith(call, REFUSALS, 'decided')
    if (!setSenderStatus(call, workspace, status, 'admin', buildLogWrite(`sender_${status}`)))
      refuseWith(call, REFUSALS, 'decided')
  },

  adminSetWorkspaceBrindlemail(call) {
    const { workspace, record, buildLogWrite } = requireWorkspace(call)
    // Compares with undefined because false is a valid value: `{ on: true, opens: false }` names
    // two switches and is rejected below.
    const givenSwitches = (['on', 'sending', 'opens'] as const).filter(
      (name) => call.argument[name] !== undefined,
    )
    const [name] = givenSwitches
    if (givenSwitches.length !== 1 || !name) {
      throw new StatusError('INVALID_ARGUMENT', 'Name one of "on", "sending" and "opens".')
    }
    const isOn = call.argument[name] === true
    const isAlreadySet = {
      on: record.brindlemail === isOn,
      // If sending was last switched automatically, setting the same value still has an effect: `sendingSetBy` becomes
      // "admin", which stops the automatic switching.
      sending: record.brindlemailSending === isOn && record.sendingSetBy !== 'auto',
      opens: (getSendingState(call.records, workspace).countsOpens ?? false) === isOn,
    }
    // Nothing is written or logged for a switch that already has this value.
    if (isAlreadySet[name]) return
    const state = isOn ? 'on' : 'off'
    // Prepares the writes for all three switches, but only those for the named one are committed.
    // The setting and its log entry share a commit, so neither is stored without the other.
    const changes = {
      on: [mergeRecord(workspace, { brindlemail: isOn }), buildLogWrite(`brindlemail_${state}`)],
      sending: [
        mergeRecord(workspace, { brindlemailSending: isOn, sendingSetBy: 'admin' }),
        buildLogWrite(`sending_${state}`),
      ],
      opens: [
        mergeRecord(sendingStatePath(workspace), { countsOpens: isOn }),
        buildLogWrite(`opens_${state}`),
      ],
    }
    call.records.commit(changes[name])
  },

  adminRemoveMailDomain(call) {
    const { workspace, buildLogWrite } = requireWorkspace(call)
    const domain = domainOf(call.records, workspace)
    // Without `domainId` the current domain is meant. With one, the call is refused if the
    // workspace has since changed to another domain, so an old screen can't remove the new one.
    const { domainId = domain?.id } = call.argument
    if (!domain || domain.status === 'removing' || domain.id !== domainId)
      refuseWith(call, REFUSALS, 'decided')
    // Commits only the mark for removal and the log entry. A repeated call finds the status
    // "removing" once it is set, and is refused.
    call.records.commit([
      buildRemovalMarkWrite(workspace, domain),
      buildLogWrite('domain_removed', { domain: domain.display }),
    ])
  },
} satisfies Partial<OperationsOf<AdminOperations>>
