import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { takeFirstPath } from '../../../utils/goTargets.ts'

/** Opens the workspace once it is in the user's list, unless they have gone to another page. */
export function useEnterWorkspace(wsId: string | undefined): void {
  const { workspaces } = useWorkspace()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const isListed = workspaces.some(({ id }) => id === wsId)

  useEffect(() => {
    if (wsId && isListed && isStillHere()) navigate(takeFirstPath(wsId), { replace: true })
  }, [wsId, isListed, isStillHere, navigate])
}
