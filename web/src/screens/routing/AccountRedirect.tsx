import { type ReactNode, useState } from 'react'
import { Navigate } from 'react-router'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'

interface AccountRedirectProps {
  children: ReactNode
}

/** `/account`: inside the default workspace, or the children for somebody without one. */
export function AccountRedirect({ children }: AccountRedirectProps) {
  const { loading, defaultWorkspaceId, unreachable } = useWorkspace()
  const [isOpen, setIsOpen] = useState(false)
  // Once somebody may be typing here, a workspace that reaches their list takes nothing from their hands.
  if (!isOpen) {
    if (defaultWorkspaceId) return <Navigate to={`/w/${defaultWorkspaceId}/account`} replace />
    if (loading) return <FullScreenSpinner />
    if (unreachable) return <UnreachableNotice />
    setIsOpen(true)
  }
  return children
}
