/*
 * Handles a workspace's connection to Mailchimp: connecting, choosing a list, sending all contacts
 * and disconnecting, next to the import operations that are spread in. The state is kept in two
 * places, the API key as a secret and an integration record with the account name, the settings
 * and the outcome of the last sync. Each handler checks the caller's role before it does anything
 * else.
 */
import type { AppOperations } from '../../../../shared/apps/operations.ts'
import { setRecord } from '../../../documents/records.ts'
import { MailchimpRefusal, openMailchimpAccount } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import {
  type OperationsOf,
  refuse,
  refuseWith,
  requireEditor,
  requireMember,
  requireOwner,
} from '../../call.ts'
import { REFUSALS } from '../refusals.ts'
import { refuseKey } from '../refuseKey.ts'
import { buildMemberWrites } from './buildMemberWrites.ts'
import {
  integrationPathOf,
  MAILCHIMP,
  requireAccount,
  requireList,
  requireSegment,
  settingsOf,
} from './connection.ts'
import { importing } from './importing.ts'

export const mailchimp = {
  ...importing,

  connectMailchimp(call) {
    const { workspace } = requireOwner(call)
    const { apiKey } = call.argument
    const account = openMailchimpAccount(call, apiKey)
    // refuseKey doesn't return, so the account exists from here on and a bad key is never stored.
    if (!account) refuseKey(call, workspace)
    // A new connection has no chosen audience, so no contacts are copied to Mailchimp until the owner chooses one.
    call.records.commit([
      call.secrets.buildSecretWrite(workspace, MAILCHIMP, apiKey),
      setRecord(integrationPathOf(workspace), { connected: true, accountName: account.name }),
    ])
    return { audiences: account.listAudiences(), accountName: account.name }
  },

  listMailchimpAudiences(call) {
    const { workspace } = requireMember(call)
    return { audiences: requireAccount(call, workspace).listAudiences() }
  },

  saveMailchimpSettings(call) {
    const { workspace } = requireOwner(call)
    const { audienceId, segmentId, status, syncTags } = call.argument
    // An `audienceId` of null stops the copying of contacts to Mailchimp. This must work even if Mailchimp can't be
    // reached.
    if (audienceId) requireList(call, workspace, audienceId)
    const before = settingsOf(call, workspace)
    // A segment that was already chosen isn't checked again. It may have been deleted, and the owner must still be able
    // to stop the copying.
    if (segmentId && segmentId !== before.segmentId) requireSegment(call, workspace, segmentId)
    // Right after connecting, the record has no audienceId, which counts as null here, so saving
    // null is no change. Going from one list to another or to null is one, and clears the sync
    // results, which belonged to the former list.
    const isOtherList = audienceId !== (before.audienceId ?? null)
    call.records.merge(integrationPathOf(workspace), {
      audienceId,
      segmentId,
      status,
      syncTags,
      ...(isOtherList && { lastSyncAt: null, lastSync: null, lastError: null }),
    })
  },

  syncMailchimpNow(call) {
    const { workspace } = requireEditor(call)
    const { audienceId, segmentId } = settingsOf(call, workspace)
    if (!audienceId) refuseWith(call, REFUSALS, 'noList')
    if (segmentId) requireSegment(call, workspace, segmentId)
    // Called only for its check: without a usable account the sync is refused, even if there is no
    // contact to send. It stands outside the try block, so this refusal isn't stored as lastError.
    requireAccount(call, workspace)
    const { records } = call
    const integrationPath = integrationPathOf(workspace)
    let synced = 0
    try {
      for (const contact of records.listIn(workspace, 'conversations', (_, { email }) => email)) {
        const writes = buildMemberWrites(call, workspace, contact)
        records.commit(writes)
        // Counts writes, not contacts, so a contact that yields no writes adds 0. Each contact is
        // committed before the next one is built; what was sent before a refusal therefore stays.
        synced += writes.length
      }
    } catch (error) {
      // Only a refusal by Mailchimp is stored and shown to the caller; other errors are passed on
      // unchanged. It must be stored before refuse ends the call.
      if (!(error instanceof MailchimpRefusal)) throw error
      records.merge(integrationPath, { lastError: error.message })
      refuse(error.message)
    }
    const lastSyncAt = new Date(call.clock.now())
    records.merge(integrationPath, { lastSyncAt, lastSync: { synced }, lastError: null })
    return { synced }
  },

  disconnectMailchimp(call) {
    const { workspace } = requireOwner(call)
    // The record is replaced, not merged, so the chosen list, the settings and the sync results go
    // together with the key.
    call.records.commit([
      call.secrets.buildSecretDeletion(workspace, MAILCHIMP),
      setRecord(integrationPathOf(workspace), { connected: false }),
    ])
  },
} satisfies Partial<OperationsOf<AppOperations>>
