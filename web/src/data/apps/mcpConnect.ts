/*
 * Binds three server operations to fixed names, so callers import functions, not strings.
 */
import { serverOperation } from '../../services/serverOperation.ts'

export const mcpOAuthClient = serverOperation('mcpOAuthClient')
export const mcpOAuthApprove = serverOperation('mcpOAuthApprove')
export const mcpOAuthDeny = serverOperation('mcpOAuthDeny')
