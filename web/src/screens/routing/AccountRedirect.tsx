import { Navigate } from 'react-router'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { AccountScreen } from '../onDemand.ts'

/** `/account`: inside the default workspace, or on its own for somebody without one. */
export function AccountRedirect() {
  const { loading, defaultWorkspaceId, unreachable } = useWorkspace()
  if (defaultWorkspaceId) return <Navigate to={`/w/${defaultWorkspaceId}/account`} replace />
  if (loading) return <FullScreenSpinner />
  return unreachable ? <UnreachableNotice /> : <AccountScreen standalone />
}
