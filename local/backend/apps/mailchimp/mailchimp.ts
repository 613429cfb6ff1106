import { MAILCHIMP_STATUSES } from '../../../../shared/apps/mailchimp.ts'
import { oneOf } from '../../../../shared/stored.ts'
import { setRecord } from '../../../documents/records.ts'
import { openMailchimp } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import { StatusError } from '../../../status.ts'
import { type Call, givenId, givenText, type Operations, requireMember, requireOwner } from '../../call.ts'
import { refuseKey } from '../refuseKey.ts'
import {
  connectedAccount,
  integrationPathOf,
  listIn,
  MAILCHIMP,
  requireSegment,
  settingsOf,
} from './connection.ts'
import { importing } from './importing.ts'
import { sending } from './sending.ts'

/** A workspace's Mailchimp account. */
export const mailchimp: Operations = {
  ...importing,
  ...sending,

  connectMailchimp(call) {
    const { workspace } = requireOwner(call)
    const apiKey = givenText(call, 'apiKey')
    const account = openMailchimp(call, apiKey)
    if (!account) refuseKey(call, workspace)
    // Nothing is sent before somebody has chosen a list of this account.
    call.records.commit([
      call.secrets.keep(workspace, MAILCHIMP, apiKey),
      setRecord(integrationPathOf(workspace), { connected: true, accountName: account.name }),
    ])
    return { audiences: account.lists(), accountName: account.name }
  },

  listMailchimpAudiences(call) {
    const { workspace } = requireMember(call)
    return { audiences: connectedAccount(call, workspace).lists() }
  },

  saveMailchimpSettings(call) {
    const { workspace } = requireOwner(call)
    const audienceId = chosenId(call, 'audienceId')
    const segmentId = chosenId(call, 'segmentId')
    const status = oneOf(call.argument.status, MAILCHIMP_STATUSES)
    const { syncTags } = call.argument
    if (!status || typeof syncTags !== 'boolean') {
      throw new StatusError('INVALID_ARGUMENT', '"status" or "syncTags" is missing.')
    }
    // Sending can be turned off without the account.
    if (audienceId) listIn(call, workspace, audienceId)
    const before = settingsOf(call, workspace)
    // Whoever turns sending off must not stumble over a group that is gone.
    if (segmentId && segmentId !== before.segmentId) requireSegment(call, workspace, segmentId)
    const isOtherList = audienceId !== (before.audienceId ?? null)
    call.records.merge(integrationPathOf(workspace), {
      audienceId,
      segmentId,
      status,
      syncTags,
      // These tell of the list before.
      ...(isOtherList && { lastSyncAt: null, lastSync: null, lastError: null }),
    })
  },

  disconnectMailchimp(call) {
    const { workspace } = requireOwner(call)
    call.records.commit([
      call.secrets.forget(workspace, MAILCHIMP),
      setRecord(integrationPathOf(workspace), { connected: false }),
    ])
  },
}

const chosenId = (call: Call, name: string): string | null =>
  givenText(call, name) ? givenId(call, name) : null
