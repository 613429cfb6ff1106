import { useLocation, useNavigate } from 'react-router'
import { useIsSamePath } from '../../components/hooks/useIsSamePath.ts'
import { adminJoinWorkspace } from '../../data/admin/operations.ts'

/** Only members see a workspace's screens, so the operator joins it first. */
export function useOpenWorkspace() {
  const navigate = useNavigate()
  const { pathname, state } = useLocation()
  const isStillHere = useIsSamePath()
  return async (wsId: string, screen = 'dashboard') => {
    await adminJoinWorkspace({ wsId })
    if (!isStillHere()) return
    // When the operator comes back to the overview, `useOverviewHistory` restores this scroll position.
    navigate(pathname, { replace: true, state: { ...state, top: window.scrollY } })
    navigate(`/w/${wsId}/${screen}`)
  }
}
