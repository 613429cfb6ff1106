import { Navigate, Outlet } from 'react-router'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useAuth } from '../../context/AuthContext.tsx'

/** The screens inside are for signed-in people. */
export function RequireAuth() {
  const { user, loading } = useAuth()
  if (loading) return <FullScreenSpinner />
  return user ? <Outlet /> : <Navigate to="/login" replace />
}
