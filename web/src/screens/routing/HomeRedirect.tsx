import { useEffect, useMemo } from 'react'
import { Navigate, useLocation } from 'react-router'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { clearConnectPath, pendingConnectPath } from '../../utils/connectPath.ts'
import { clearGoTarget, pendingGoPath } from '../../utils/goTargets.ts'

export function HomeRedirect() {
  const { loading, defaultWorkspaceId, unreachable } = useWorkspace()
  // Memoised, since `NavigateAndForget` deletes the stored paths while the redirect is still running.
  const consentPath = useMemo(() => pendingConnectPath(), [])
  const { state } = useLocation()
  const goPath = useMemo(() => pendingGoPath(defaultWorkspaceId ?? ''), [defaultWorkspaceId])

  // `consentPath` leads to the page where an app asks for access to a workspace. A person without a workspace has to
  // create one first.
  if (consentPath && defaultWorkspaceId)
    return <NavigateAndForget to={consentPath} forget={clearConnectPath} />
  if (goPath) return <NavigateAndForget to={goPath} forget={clearGoTarget} />
  // The workspace has just been deleted, but `useWorkspace` still returns it for a moment.
  if (defaultWorkspaceId && defaultWorkspaceId === state?.deletedId) return <FullScreenSpinner />
  if (defaultWorkspaceId) return <Navigate to={`/w/${defaultWorkspaceId}/dashboard`} replace />
  if (loading) return <FullScreenSpinner />
  return unreachable ? <UnreachableNotice /> : <Navigate to="/onboarding" replace />
}

interface NavigateAndForgetProps {
  to: string
  forget: () => void
}

function NavigateAndForget({ to, forget }: NavigateAndForgetProps) {
  useEffect(forget, [forget])
  return <Navigate to={to} replace />
}
