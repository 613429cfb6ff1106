/*
 * Binds the Pinterest board operations and recognizes their permission refusal.
 */
import { serverOperation } from '../../services/serverOperation.ts'
import { refusalReasonOf } from '../../utils/refusalReason.ts'

export const setPinterestDefaultBoard = serverOperation('setPinterestDefaultBoard')
export const refreshPinterestBoards = serverOperation('refreshPinterestBoards')
export const createPinterestBoard = serverOperation('createPinterestBoard')

/**
 * Compares the refusal reason, not the message text, so other errors give false.
 */
export const lacksBoardPermission = (error: unknown): boolean => refusalReasonOf(error) === 'pinterest_scope'
