import { updateDoc } from 'firebase/firestore'
import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from 'react'
import { mayEdit, type WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { useAuth } from './AuthContext.tsx'
import { userDoc } from './userDoc.ts'
import { useUserData, useWorkspaceListing } from './useWorkspaceListing.ts'
import type { WorkspaceEntry } from './workspaceListing.ts'

export type { Workspace } from '../../../shared/workspaces/workspaces.ts'
export type { WorkspaceEntry } from './workspaceListing.ts'

export interface WorkspaceContextValue {
  loading: boolean
  /** The server is out of reach for the records that decide what can be shown. */
  unreachable: boolean
  workspaces: WorkspaceEntry[]
  current: WorkspaceEntry | null
  role: WorkspaceRole | null
  canEdit: boolean
  isOwner: boolean
  /** The one to open first. */
  defaultWorkspaceId: string | null
  setCurrentId: (id: string) => void
  setDefaultWorkspace: (id: string) => Promise<void>
}

const WorkspaceContext = createContext<WorkspaceContextValue | null>(null)

export function useWorkspace(): WorkspaceContextValue {
  const value = useContext(WorkspaceContext)
  if (!value) throw new Error('useWorkspace must be used inside WorkspaceProvider')
  return value
}

const NONE: WorkspaceEntry[] = []

interface WorkspaceProviderProps {
  children: ReactNode
}

export function WorkspaceProvider({ children }: WorkspaceProviderProps) {
  const uid = useAuth().user?.uid ?? ''
  const [currentId, setCurrentId] = useState('')
  const userData = useUserData(uid)
  const listing = useWorkspaceListing(uid, userData?.workspaceIds)

  const setDefaultWorkspace = useCallback(
    async (id: string) => {
      if (uid) await updateDoc(userDoc(uid), { defaultWorkspaceId: id })
    },
    [uid],
  )

  const entries = userData ? (listing?.entries ?? null) : null
  const workspaces = entries ?? NONE
  const record = listing?.records[currentId]
  const unreachable = Boolean(userData?.unreachable || record?.unreachable || record?.roleUnreachable)
  const wanted = userData?.defaultWorkspaceId
  const loading = uid !== '' && entries === null

  const value = useMemo(() => {
    const current = workspaces.find(({ id }) => id === currentId) ?? null
    const first = workspaces.find(({ id }) => id === wanted) ?? workspaces[0]
    return {
      loading,
      unreachable,
      workspaces,
      current,
      role: current?.role ?? null,
      canEdit: mayEdit(current?.role ?? null),
      isOwner: current?.role === 'owner',
      defaultWorkspaceId: first?.id ?? null,
      setCurrentId,
      setDefaultWorkspace,
    }
  }, [loading, unreachable, workspaces, currentId, wanted, setDefaultWorkspace])

  return <WorkspaceContext value={value}>{children}</WorkspaceContext>
}
