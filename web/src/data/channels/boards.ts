import { serverOperation } from '../../services/serverOperation.ts'
import { refusalReasonOf } from '../../utils/refusalReason.ts'

export const setPinterestDefaultBoard = serverOperation('setPinterestDefaultBoard')
export const refreshPinterestBoards = serverOperation('refreshPinterestBoards')
export const createPinterestBoard = serverOperation('createPinterestBoard')

/** Whether an operation failed because Pinterest doesn't let Brindlemark create boards. */
export const lacksBoardPermission = (error: unknown): boolean => refusalReasonOf(error) === 'pinterest_scope'
