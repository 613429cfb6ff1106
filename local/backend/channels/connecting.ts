/*
 * Connects accounts to a workspace in stages. Starting creates a grant and returns the address of
 * its consent page; once the grant holds the allowed accounts, its id is used to list them and
 * then to store the chosen ones as channels. Both later stages go through
 * `requireOfferedAccounts`, which checks role, owner and age of the grant again. A channel has the
 * id of its account in every workspace, and that is how an account in use elsewhere is found and
 * marked as moved.
 */
import { type Channel, isDisconnected, normalizeChannel } from '../../../shared/channels/channelHealth.ts'
import { isConnectProvider, type PendingAccount } from '../../../shared/channels/connect.ts'
import type { ChannelOperations, PendingConnectionRef } from '../../../shared/channels/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mergeRecord, type Records, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { readAccountRecord } from '../../platforms/accountRecord.ts'
import { buildChannelRecord, drawAvatar, listSampleAccounts } from '../../platforms/sampleAccounts.ts'
import type { RecordServices } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { type Call, type OperationsOf, refusalText, requireEditor } from '../call.ts'
import { createGrant, findGrant } from './grants.ts'
import { REFUSALS } from './refusals.ts'

const MOVED_ERROR = 'This account was connected in another workspace.'

export const connecting = {
  oauthStart(call) {
    const { wsId, caller } = requireEditor(call)
    const { provider } = call.argument
    if (!isConnectProvider(provider)) {
      throw new StatusError('INVALID_ARGUMENT', 'This channel is not open to this workspace yet.')
    }
    // Anything but a literal true counts as the browser.
    const isNative = call.argument.native === true
    return { url: call.origin + createGrant(call, { wsId, uid: caller.uid, provider, isNative }) }
  },

  oauthPendingAccounts(call) {
    const { wsId, grant, accounts } = requireOfferedAccounts(call)
    return {
      accounts: accounts.map((account): PendingAccount => {
        const { channelId, platform, name, handle } = account
        const { publishDenied } = grant
        const connected = isConnectedIn(call.records, wsId, channelId)
        // An account that is connected here is not reported as `elsewhere`, which also saves the
        // search through the workspaces.
        const elsewhere = !connected && findConnectedWorkspaces(call.records, channelId).length > 0
        const avatarUrl = drawAvatar(account)
        return { channelId, platform, name, handle, avatarUrl, connected, elsewhere, publishDenied }
      }),
    }
  },

  oauthSelectAccounts(call) {
    const { wsId, grant, accounts } = requireOfferedAccounts(call)
    const { channelIds } = call.argument
    // Filtering the offered accounts, instead of looking up the requested ids, ignores ids outside
    // the grant and counts a repeated id once.
    const chosen = accounts.filter(({ channelId }) => channelIds.includes(channelId))
    if (chosen.length === 0) throw new StatusError('INVALID_ARGUMENT', 'Choose at least one account.')
    const { provider, publishDenied } = grant
    const now = call.clock.now()
    // The writes of all chosen accounts are collected and committed together, so each account is
    // judged by the state before this call.
    const writes = chosen.flatMap((account): Write[] => {
      const { channelId } = account
      const path = recordPath(`workspaces/${wsId}`, 'channels', channelId)
      const before = call.records.read('channels', path)
      const record = buildChannelRecord(account, { provider, now, publishDenied })
      // On a reconnect the account can still be connected here. Without this filter, the new
      // record would be marked as moved in the same commit.
      const otherWorkspaces = findConnectedWorkspaces(call.records, channelId).filter((id) => id !== wsId)
      // The record is set and not merged, so old errors and flags disappear. The kept settings are
      // spread last, because their `meta` has to win over the one in the new record.
      return [
        setRecord(path, {
          ...record,
          ...buildKeptSettings(call, before, normalizeChannel(record, channelId)),
        }),
        // Reconnecting also makes the simulated platform accept posts again, if it was set to refuse or delay them.
        { path: recordPath(`workspaces/${wsId}`, 'localBehaviours', channelId), delete: true },
        ...otherWorkspaces.map((id) =>
          mergeRecord(recordPath(`workspaces/${id}`, 'channels', channelId), {
            status: 'moved',
            lastError: MOVED_ERROR,
            lastErrorCode: 'moved',
          }),
        ),
      ]
    })
    call.records.commit(writes)
    return {
      connected: chosen.length,
      publishDenied: publishDenied ? chosen.map(({ channelId }) => channelId) : [],
    }
  },

  disconnectChannel(call) {
    const { workspace } = requireEditor(call)
    call.records.remove(recordPath(workspace, 'channels', call.argument.channelId))
  },
} satisfies Partial<OperationsOf<ChannelOperations>>

function requireOfferedAccounts(call: Call<PendingConnectionRef>) {
  const { wsId, caller } = requireEditor(call)
  const grant = findGrant(call, wsId, call.argument.pendingId)
  // A grant has no accounts until the consent page is answered. An unanswered, expired or unknown
  // grant and one that belongs to someone else all get the same refusal.
  if (!grant?.accounts || grant.uid !== caller.uid) {
    throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'tooLate'))
  }
  // Held in a constant because TypeScript forgets inside the callback that `grant.accounts` was
  // checked.
  const offered = grant.accounts
  // The grant stores only ids, so the details are listed again here. An allowed id that is no
  // longer in the list drops out.
  const accounts = listSampleAccounts(call, grant.provider, wsId, caller.uid)
  return { wsId, grant, accounts: accounts.filter(({ channelId }) => offered.includes(channelId)) }
}

/**
 * Picks what survives a reconnect: the chat settings without their last error, and the default
 * board.
 */
function buildKeptSettings(services: RecordServices, before: Channel | undefined, connected: Channel) {
  const { messengerProfile, meta: metaBefore } = before ?? {}
  const boards = readAccountRecord(services, connected).boards ?? connected.meta?.boards
  // If b2 was the default and is still among the boards, it stays; if it is gone, the first board
  // takes over. An empty list leaves the default undefined.
  const defaultBoard = boards?.find(({ id }) => id === metaBefore?.defaultBoardId) ?? boards?.[0]
  return {
    ...(messengerProfile && { messengerProfile: { ...messengerProfile, lastError: undefined } }),
    meta: { ...connected.meta, ...(boards && { boards, defaultBoardId: defaultBoard?.id }) },
  }
}

/**
 * A record alone is not enough, because a channel that was moved away keeps its record.
 */
function isConnectedIn(records: Records, wsId: string, channelId: string): boolean {
  const channel = records.readIn(`workspaces/${wsId}`, 'channels', channelId)
  return channel !== undefined && !isDisconnected(channel)
}

/**
 * The result includes the current workspace if the account is connected there, so callers have to
 * rule that out themselves.
 */
const findConnectedWorkspaces = (records: Records, channelId: string): string[] =>
  records.ids('workspaces', (id) => isConnectedIn(records, id, channelId))
