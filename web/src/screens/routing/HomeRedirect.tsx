import { useEffect, useMemo } from 'react'
import { Navigate, useLocation } from 'react-router'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { clearConnectPath, pendingConnectPath } from '../../utils/connectPath.ts'
import { clearGoTarget, pendingGoPath } from '../../utils/goTargets.ts'

/** Decides at `/` where a signed-in person goes on. */
export function HomeRedirect() {
  const { loading, defaultWorkspaceId, unreachable } = useWorkspace()
  // Read once: the records are forgotten while the redirect is still under way.
  const consentPath = useMemo(() => pendingConnectPath(), [])
  const { state } = useLocation()
  const goPath = useMemo(() => pendingGoPath(defaultWorkspaceId ?? ''), [defaultWorkspaceId])

  // Whoever is new gets a workspace first: an app can only be let into one.
  if (consentPath && defaultWorkspaceId)
    return <NavigateAndForget to={consentPath} forget={clearConnectPath} />
  if (goPath) return <NavigateAndForget to={goPath} forget={clearGoTarget} />
  // The list of workspaces is about to hear that this one is gone.
  if (defaultWorkspaceId && defaultWorkspaceId === state?.deletedId) return <FullScreenSpinner />
  if (defaultWorkspaceId) return <Navigate to={`/w/${defaultWorkspaceId}/dashboard`} replace />
  if (loading) return <FullScreenSpinner />
  return unreachable ? <UnreachableNotice /> : <Navigate to="/onboarding" replace state={state} />
}

interface NavigateAndForgetProps {
  to: string
  forget: () => void
}

function NavigateAndForget({ to, forget }: NavigateAndForgetProps) {
  useEffect(forget, [forget])
  return <Navigate to={to} replace />
}
