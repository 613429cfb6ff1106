import { isActive } from '../../../shared/channels/channelHealth.ts'
import { NO_BOARD_PERMISSION, PINTEREST_BOARD_NAME_MAX } from '../../../shared/channels/pinterestBoards.ts'
import { newId, patchRecord } from '../../documents/records.ts'
import { accountRecord, accountWrite } from '../../platforms/accountRecord.ts'
import { isDenied } from '../../platforms/rights.ts'
import { StatusError } from '../../status.ts'
import { type Call, givenId, givenText, type Operations } from '../call.ts'
import { requireChannel } from './requireChannel.ts'

/** The boards of a Pinterest account, which the channel has a copy of. */
export const boards: Operations = {
  setPinterestDefaultBoard(call) {
    const { path, channel } = requireChannel(call, ['pinterest'])
    const boardId = givenId(call, 'boardId')
    if (!channel.meta?.boards?.some(({ id }) => id === boardId)) {
      throw new StatusError('NOT_FOUND', 'This board is gone. Press Refresh boards and pick another one.')
    }
    call.records.commit([patchRecord(path, [{ path: ['meta', 'defaultBoardId'], value: boardId }])])
  },

  refreshPinterestBoards(call) {
    const { path, boards } = accountBoards(call)
    call.records.commit([patchRecord(path, [{ path: ['meta', 'boards'], value: boards }])])
  },

  createPinterestBoard(call) {
    const { wsId, path, channel, boards } = accountBoards(call)
    const name = givenText(call, 'name', { required: true, max: PINTEREST_BOARD_NAME_MAX })
    if (isDenied(call, wsId, channel.id, 'boards')) {
      const reason = { reason: NO_BOARD_PERMISSION } as const
      throw new StatusError(
        'PERMISSION_DENIED',
        'Pinterest has not allowed Brindlemark to make boards.',
        reason,
      )
    }
    if (boards.some((board) => board.name.toLowerCase() === name.toLowerCase())) {
      throw new StatusError('ALREADY_EXISTS', `You have a board called "${name}" already.`)
    }
    const all = [...boards, { id: newId(), name }]
    call.records.commit([
      accountWrite(call, channel, { boards: all }),
      patchRecord(path, [{ path: ['meta', 'boards'], value: all }]),
    ])
  },
}

/** The boards as Pinterest has them. */
function accountBoards(call: Call) {
  const called = requireChannel(call, ['pinterest'])
  if (!isActive(called.channel)) {
    throw new StatusError('FAILED_PRECONDITION', 'Pinterest asks you to sign in again. Press Reconnect.')
  }
  const boards = accountRecord(call, called.channel).boards ?? called.channel.meta?.boards ?? []
  return { ...called, boards }
}
