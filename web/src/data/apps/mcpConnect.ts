import type { ApiScope } from '../../../../shared/apps/apiScopes.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** An app that asks to be let in. */
interface McpClientInfo {
  name: string
  /** Where the browser goes back to. */
  redirectHost: string
  /** Brindlemark knows the app and trusts it. */
  verified: boolean
}

interface ClientRef {
  clientId: string
  redirectUri: string
}

export const mcpOAuthClient = serverOperation<ClientRef, McpClientInfo>('mcpOAuthClient')

export const mcpOAuthApprove = serverOperation<
  ClientRef & {
    wsId: string
    scope: ApiScope
    codeChallenge: string
    codeChallengeMethod: string
    state: string
  },
  { redirect: string }
>('mcpOAuthApprove')

export const mcpOAuthDeny = serverOperation<ClientRef & { state: string }, { redirect: string }>(
  'mcpOAuthDeny',
)
