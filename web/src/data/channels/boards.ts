import { NO_BOARD_PERMISSION } from '../../../../shared/channels/pinterestBoards.ts'
import { serverOperation } from '../../services/serverOperation.ts'

export const setPinterestDefaultBoard = serverOperation('setPinterestDefaultBoard')
export const refreshPinterestBoards = serverOperation('refreshPinterestBoards')
export const createPinterestBoard = serverOperation('createPinterestBoard')

/** Whether the account was connected without the permission to make boards. */
export const lacksBoardPermission = (error: unknown): boolean =>
  (error as { details?: { reason?: string } } | null)?.details?.reason === NO_BOARD_PERMISSION
