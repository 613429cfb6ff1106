import { NO_BOARD_PERMISSION } from '../../../../shared/channels/pinterestBoards.ts'
import { serverOperation } from '../../services/serverOperation.ts'

interface PinterestChannel {
  wsId: string
  channelId: string
}

export const setPinterestDefaultBoard = serverOperation<PinterestChannel & { boardId: string }>(
  'setPinterestDefaultBoard',
)

export const refreshPinterestBoards = serverOperation<PinterestChannel>('refreshPinterestBoards')

export const createPinterestBoard = serverOperation<PinterestChannel & { name: string }>(
  'createPinterestBoard',
)

/** Whether the account was connected without the permission to make boards. */
export const lacksBoardPermission = (error: unknown): boolean =>
  (error as { details?: { reason?: string } } | null)?.details?.reason === NO_BOARD_PERMISSION
