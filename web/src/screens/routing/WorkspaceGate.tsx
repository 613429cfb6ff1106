import { useEffect, useEffectEvent, useState } from 'react'
import { Navigate, useParams } from 'react-router'
import { Layout } from '../../components/layout/Layout.tsx'
import { UnreachableNotice } from '../../components/layout/UnreachableNotice.tsx'
import { FullScreenSpinner } from '../../components/ui/FullScreenSpinner.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { isLeaving } from '../../context/leaving.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'

const WAIT_MS = 4000

/**
 * A new workspace may take a moment to appear in the member's list. Returns true after `WAIT_MS`, or at once if the
 * workspace was in the list before, because there is no need to wait for a deleted workspace.
 */
function useHasWaited(wsId: string, isListed: boolean): boolean {
  const [waitedFor, setWaitedFor] = useState('')

  useEffect(() => {
    const timer = setTimeout(() => setWaitedFor(wsId), isListed ? 0 : WAIT_MS)
    return () => clearTimeout(timer)
  }, [wsId, isListed])

  return waitedFor === wsId
}

export function WorkspaceGate() {
  const { wsId = '' } = useParams()
  const { workspaces, loading, unreachable } = useWorkspace()
  const entry = workspaces.find(({ id }) => id === wsId)
  const isListed = entry !== undefined
  const waitIsOver = useHasWaited(wsId, isListed)
  const [latest, setLatest] = useState(entry)
  if (entry && entry !== latest) setLatest(entry)

  if (isListed) return <Layout wsId={wsId} />
  if (loading) return <FullScreenSpinner />
  if (unreachable) return <UnreachableNotice />
  if (latest?.id === wsId && !isLeaving(wsId)) return <LostWorkspace id={wsId} name={latest.name} />
  return waitIsOver ? <Navigate to="/" replace /> : <FullScreenSpinner />
}

interface LostWorkspaceProps {
  id: string
  name?: string
}

function LostWorkspace({ id, name }: LostWorkspaceProps) {
  const { t } = useT()
  const { user } = useAuth()
  const { defaultWorkspaceId } = useWorkspace()

  const notifyPerson = useEffectEvent(() => {
    // Without another workspace, the onboarding screen tells the person about the loss.
    if (defaultWorkspaceId) notify({ name, text: t('error.workspaceLost') })
  })
  useEffect(() => notifyPerson(), [])

  return <Navigate to="/" replace state={{ lost: { uid: user?.uid, id, name } }} />
}
