import { useEffect } from 'react'
import { useNavigate } from 'react-router'
import { useStillHere } from '../../../components/hooks/useStillHere.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { landingPath } from '../../../utils/goTargets.ts'

/** Takes the person into the workspace that they have just got, as soon as it has reached their list. */
export function useEnterWorkspace(wsId: string | undefined): void {
  const { workspaces } = useWorkspace()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const isListed = workspaces.some(({ id }) => id === wsId)

  useEffect(() => {
    if (wsId && isListed && isStillHere()) navigate(landingPath(wsId), { replace: true })
  }, [wsId, isListed, isStillHere, navigate])
}
