import { useState } from 'react'
import { Navigate } from 'react-router'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { AccountScreen } from '../onDemand.ts'

/** `/account`: inside the default workspace, or on its own for somebody without one. */
export function AccountRedirect() {
  const { loading, defaultWorkspaceId, unreachable } = useWorkspace()
  const [isOpen, setIsOpen] = useState(false)
  // Once somebody may be typing here, a workspace that reaches their list takes nothing from their hands.
  if (!isOpen) {
    if (defaultWorkspaceId) return <Navigate to={`/w/${defaultWorkspaceId}/account`} replace />
    if (loading) return <FullScreenSpinner />
    if (unreachable) return <UnreachableNotice />
    setIsOpen(true)
  }
  return <AccountScreen standalone />
}
