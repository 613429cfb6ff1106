import { Navigate, Outlet, useLocation } from 'react-router'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useAuth } from '../../context/AuthContext.tsx'

export function RequireAuth() {
  const { user, loading } = useAuth()
  const { search } = useLocation()
  if (loading) return <FullScreenSpinner />
  if (user) return <Outlet />
  // Keeps an invitation, since the person may have signed out to accept it with another account.
  const inviteSearch = new URLSearchParams(search).has('invite') ? search : ''
  return <Navigate to={`/login${inviteSearch}`} replace />
}
