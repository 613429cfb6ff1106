import { useState } from 'react'
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { useBlockUnload } from '../../../components/hooks/useBlockUnload.ts'
import { useIsMounted } from '../../../components/hooks/useIsMounted.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { createApiKey, revokeApiKey, useIsKeyRevoked } from '../../../data/apps/apiKeys.ts'

export interface CreatedKey {
  id: string
  name: string
  key: string
}

export type NewKey = ReturnType<typeof useNewKey>

/** Creates an API key, which can be seen only once. While it is shown, the browser asks before the page is left. */
export function useNewKey() {
  const wsId = useWorkspace().current?.id ?? ''
  const isShown = useIsMounted()
  const [isCreating, setIsCreating] = useState(false)
  const [latest, setLatest] = useState<CreatedKey>()
  const isRevoked = useIsKeyRevoked(wsId, latest?.id)
  const createdKey = isRevoked ? undefined : latest
  const isLocked = isCreating || createdKey !== undefined
  useBlockUnload(isLocked)

  async function create(name: string, scope: ApiScope) {
    setIsCreating(true)
    try {
      const { id, key } = await createApiKey({ wsId, name, scope })
      if (isShown()) setLatest({ id, name, key })
      // The component has unmounted, so the user can never see the key.
      else await revokeApiKey({ wsId, keyId: id })
    } finally {
      setIsCreating(false)
    }
  }

  return {
    createdKey,
    isLocked,
    create,
    dismiss: () => setLatest(undefined),
  }
}
