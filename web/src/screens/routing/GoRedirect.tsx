/*
 * Sends a link that names only a target to that target inside the person's default workspace. If
 * loading ends without such a workspace, the target and query are stored first, so that
 * `HomeRedirect` can pick them up through `pendingGoPath` later.
 */
import { useEffect } from 'react'
import { Navigate, useLocation, useParams } from 'react-router'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { goPath, rememberGoTarget } from '../../utils/goTargets.ts'

export function GoRedirect() {
  const { target } = useParams()
  const { search } = useLocation()
  const { user, loading } = useAuth()
  const { loading: workspacesLoading, defaultWorkspaceId } = useWorkspace()
  // A known default workspace is enough to redirect, even while the list of workspaces is still
  // loading.
  const isLoading = loading || (user && workspacesLoading && !defaultWorkspaceId)
  const mustWait = !isLoading && !defaultWorkspaceId

  useEffect(() => {
    if (mustWait) rememberGoTarget(target, search)
  }, [mustWait, target, search])

  if (isLoading) return <FullScreenSpinner />
  if (defaultWorkspaceId) return <Navigate to={goPath(defaultWorkspaceId, target, search) ?? '/'} replace />
  return <Navigate to={user ? '/' : '/login'} replace />
}
