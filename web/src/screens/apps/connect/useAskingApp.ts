import { useEffect, useState } from 'react'
import { type McpClientInfo, mcpOAuthClient } from '../../../data/apps/mcpConnect.ts'
import type { ConsentRequest } from './authorizeRequest.ts'

interface AskingApp {
  /** Missing until the backend has told who it is. */
  app?: McpClientInfo
  failure?: unknown
}

/** Who asks to be let in, as far as the backend knows. */
export function useAskingApp({ clientId, redirectUri }: ConsentRequest): AskingApp {
  const [asking, setAsking] = useState<AskingApp>({})

  useEffect(() => {
    let isCurrent = true
    const answer = (next: AskingApp) => isCurrent && setAsking(next)
    mcpOAuthClient({ clientId, redirectUri }).then(
      (app) => answer({ app }),
      (failure) => answer({ failure }),
    )
    return () => {
      isCurrent = false
    }
  }, [clientId, redirectUri])

  return asking
}
