/*
 * Shows the layout of the workspace in the URL once it is in the person's list, and until then a
 * spinner, a notice or, in the end, a redirect to the start page.
 */
import { useEffect, useState } from 'react'
import { Navigate, useParams } from 'react-router'
import { Layout } from '../../components/layout/Layout.tsx'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'

/** A workspace that was just created or joined may take a moment to appear in the member's list. */
const WAIT_MS = 4000

export function WorkspaceGate() {
  const { wsId = '' } = useParams()
  const { workspaces, loading, unreachable } = useWorkspace()
  const isListed = workspaces.some(({ id }) => id === wsId)
  const [hasWaited, setHasWaited] = useState(false)

  useEffect(() => {
    if (isListed) return
    // If the workspace appears after 2 seconds, `isListed` changes and the cleanup cancels the
    // timer, so `hasWaited` stays false and nobody is sent away.
    const timer = setTimeout(() => setHasWaited(true), WAIT_MS)
    return () => clearTimeout(timer)
  }, [isListed])

  if (isListed) return <Layout wsId={wsId} />
  if (loading) return <FullScreenSpinner />
  if (unreachable) return <UnreachableNotice />
  return hasWaited ? <Navigate to="/" replace /> : <FullScreenSpinner />
}
