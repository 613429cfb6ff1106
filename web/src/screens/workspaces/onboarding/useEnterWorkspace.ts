import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { landingPath } from '../../../utils/goTargets.ts'

/**
 * Opens a workspace that the user has just joined, created or regained, as soon as it appears in their list. Does
 * nothing if they have gone to another page meanwhile.
 */
export function useEnterWorkspace(wsId: string | undefined): void {
  const { workspaces } = useWorkspace()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const isListed = workspaces.some(({ id }) => id === wsId)

  useEffect(() => {
    if (wsId && isListed && isStillHere()) navigate(landingPath(wsId), { replace: true })
  }, [wsId, isListed, isStillHere, navigate])
}
