/*
 * Binds the operations for connecting and disconnecting channels by name; their arguments and
 * answers pass through unchanged.
 */
import { serverOperation } from '../../services/serverOperation.ts'

export const oauthStart = serverOperation('oauthStart')
export const oauthPendingAccounts = serverOperation('oauthPendingAccounts')
export const oauthSelectAccounts = serverOperation('oauthSelectAccounts')
export const disconnectChannel = serverOperation('disconnectChannel')
