import type { ReactNode } from 'react'
import { Navigate } from 'react-router'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useAuth } from '../../context/AuthContext.tsx'

interface RequireAuthProps {
  children: ReactNode
}

export function RequireAuth({ children }: RequireAuthProps) {
  const { user, loading } = useAuth()
  if (loading) return <FullScreenSpinner />
  return user ? children : <Navigate to="/login" replace />
}
