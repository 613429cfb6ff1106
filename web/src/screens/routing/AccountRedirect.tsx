/*
 * Sends users with a default workspace to its account page and shows the children to those without
 * one. A known workspace wins even while loading, and the children wait until loading has ended
 * and the data was reachable.
 */
import { type ReactNode, useState } from 'react'
import { Navigate } from 'react-router'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'

interface AccountRedirectProps {
  children: ReactNode
}

export function AccountRedirect({ children }: AccountRedirectProps) {
  const { loading, defaultWorkspaceId, unreachable } = useWorkspace()
  const [showsChildren, setShowsChildren] = useState(false)
  // Once the children are shown, they stay: a workspace that is added meanwhile must not interrupt typing.
  if (!showsChildren) {
    if (defaultWorkspaceId) return <Navigate to={`/w/${defaultWorkspaceId}/account`} replace />
    if (loading) return <FullScreenSpinner />
    if (unreachable) return <UnreachableNotice />
    // Setting state during render makes React render again at once, now past these checks.
    setShowsChildren(true)
  }
  return children
}
