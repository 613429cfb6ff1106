import { useState } from 'react'
import type { ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import { useBlockUnload } from '../../../components/hooks/useBlockUnload.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { createApiKey } from '../../../data/apps/apiKeys.ts'

export interface CreatedKey {
  name: string
  key: string
}

export type NewKey = ReturnType<typeof useNewKey>

/** Creates an API key, which can be seen only once. While it is shown, the browser asks before the page is left. */
export function useNewKey() {
  const wsId = useWorkspace().current?.id ?? ''
  const [isCreating, setIsCreating] = useState(false)
  const [createdKey, setCreatedKey] = useState<CreatedKey>()
  const isLocked = isCreating || createdKey !== undefined
  useBlockUnload(isLocked)

  async function create(name: string, scope: ApiScope) {
    setIsCreating(true)
    try {
      const { key } = await createApiKey({ wsId, name, scope })
      setCreatedKey({ name, key })
    } finally {
      setIsCreating(false)
    }
  }

  return {
    createdKey,
    isLocked,
    create,
    dismiss: () => setCreatedKey(undefined),
  }
}
