import { useEffect, useState } from 'react'
import { Navigate, useParams } from 'react-router'
import { Layout } from '../../components/layout/Layout.tsx'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'

const WAIT_MS = 4000

/**
 * What another device has just joined needs a moment to reach the person's list. A workspace that has left the
 * list is not waited for.
 */
function useWaitIsOver(wsId: string, isListed: boolean): boolean {
  const [waitedFor, setWaitedFor] = useState('')

  useEffect(() => {
    const timer = setTimeout(() => setWaitedFor(wsId), isListed ? 0 : WAIT_MS)
    return () => clearTimeout(timer)
  }, [wsId, isListed])

  return waitedFor === wsId
}

/** Lets the members of the address's workspace in. */
export function WorkspaceGate() {
  const { wsId = '' } = useParams()
  const { workspaces, loading, unreachable } = useWorkspace()
  const isListed = workspaces.some(({ id }) => id === wsId)
  const waitIsOver = useWaitIsOver(wsId, isListed)

  if (isListed) return <Layout wsId={wsId} />
  if (loading) return <FullScreenSpinner />
  if (unreachable) return <UnreachableNotice />
  return waitIsOver ? <Navigate to="/" replace /> : <FullScreenSpinner />
}
