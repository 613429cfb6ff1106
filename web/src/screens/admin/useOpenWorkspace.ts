import { useLocation, useNavigate } from 'react-router'
import { useStillHere } from '../../components/hooks/useStillHere.ts'
import { adminJoinWorkspace } from '../../data/admin/operations.ts'

/** Goes into somebody's workspace: its screens open only to members. */
export function useOpenWorkspace() {
  const navigate = useNavigate()
  const { pathname, state } = useLocation()
  const isStillHere = useStillHere()
  return async (wsId: string, screen = 'dashboard') => {
    await adminJoinWorkspace({ wsId })
    if (!isStillHere()) return
    // Where to find the desk again.
    navigate(pathname, { replace: true, state: { ...state, top: window.scrollY } })
    navigate(`/w/${wsId}/${screen}`)
  }
}
