import { Navigate, Outlet, useLocation } from 'react-router'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useAuth } from '../../context/AuthContext.tsx'

/** The screens inside are for signed-in people. */
export function RequireAuth() {
  const { user, loading } = useAuth()
  const { search } = useLocation()
  if (loading) return <FullScreenSpinner />
  if (user) return <Outlet />
  // An invitation is for whoever signs in next: the account that just left may have been the wrong one.
  const kept = new URLSearchParams(search).has('invite') ? search : ''
  return <Navigate to={`/login${kept}`} replace />
}
