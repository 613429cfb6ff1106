/*
 * Lets an editor choose, refresh and create Pinterest boards. Refreshing and creating start from
 * the account's record through `requireBoards` and then update the copy in the channel's record.
 * Choosing a default board relies on that copy alone.
 */
import { isActive } from '../../../shared/channels/channelHealth.ts'
import type { ChannelOperations, ChannelRef } from '../../../shared/channels/operations.ts'
import { newId, patchRecord } from '../../documents/records.ts'
import { buildAccountWrite, readAccountRecord } from '../../platforms/accountRecord.ts'
import { isRightDenied } from '../../platforms/isRightDenied.ts'
import { StatusError } from '../../status.ts'
import { type Call, type OperationsOf, refusalText, refuseWith } from '../call.ts'
import { REFUSALS } from './refusals.ts'
import { requireChannel } from './requireChannel.ts'

/** The channel's record has a copy of the Pinterest account's boards, in `meta.boards`. The screens read this copy. */
export const boards = {
  setPinterestDefaultBoard(call) {
    const { path, channel } = requireChannel(call, ['pinterest'])
    const { boardId } = call.argument
    // A channel without any stored boards is refused in the same way as an unknown board.
    if (!channel.meta?.boards?.some(({ id }) => id === boardId)) {
      throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'boardGone'))
    }
    // Patches the single nested field, so the boards and the rest of `meta` are left as they are.
    call.records.commit([patchRecord(path, [{ path: ['meta', 'defaultBoardId'], value: boardId }])])
  },

  refreshPinterestBoards(call) {
    const { path, boards } = requireBoards(call)
    call.records.commit([patchRecord(path, [{ path: ['meta', 'boards'], value: boards }])])
  },

  createPinterestBoard(call) {
    const { wsId, path, channel, boards } = requireBoards(call)
    const { name } = call.argument
    if (isRightDenied(call, wsId, channel.id, 'boards')) {
      const message = 'Pinterest has not allowed Brindlemark to make boards.'
      throw new StatusError('PERMISSION_DENIED', message, { reason: 'pinterest_scope' })
    }
    // Letter case is ignored, so `recept` is refused if `Recept` exists.
    if (boards.some((board) => board.name.toLowerCase() === name.toLowerCase())) {
      throw new StatusError('ALREADY_EXISTS', refusalText(call, REFUSALS, 'boardExists', { name }))
    }
    const all = [...boards, { id: newId(), name }]
    // The account's record and the channel's copy change in one commit. If only the copy had the
    // new board, the next refresh would overwrite it with the account's older list.
    call.records.commit([
      buildAccountWrite(call, channel, { boards: all }),
      patchRecord(path, [{ path: ['meta', 'boards'], value: all }]),
    ])
  },
} satisfies Partial<OperationsOf<ChannelOperations>>

/**
 * Requires an active channel, unlike `setPinterestDefaultBoard`. The account's own list comes
 * first, then the channel's copy, and an account with neither counts as having no boards.
 */
function requireBoards(call: Call<ChannelRef>) {
  const called = requireChannel(call, ['pinterest'])
  if (!isActive(called.channel)) refuseWith(call, REFUSALS, 'pinterestSignIn')
  const boards = readAccountRecord(call, called.channel).boards ?? called.channel.meta?.boards ?? []
  return { ...called, boards }
}
