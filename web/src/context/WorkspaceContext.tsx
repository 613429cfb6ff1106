/*
 * Joins the signed-in user, their user document and the live records of their workspaces into one
 * context value. The uid selects the user document, whose workspace ids start the listing. The
 * current id then picks one entry, from which the role and the permissions follow. Components read
 * the result through `useWorkspace`.
 */
import { updateDoc } from 'firebase/firestore'
import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from 'react'
import { type DashboardLayout, DEFAULT_DASHBOARD } from '../../../shared/account/dashboard.ts'
import { mayEdit, type WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import { useAuth } from './AuthContext.tsx'
import { userDoc } from './userDoc.ts'
import { useSaveChosenLocale } from './useSaveChosenLocale.ts'
import { useUserData, useWorkspaceListing } from './useWorkspaceListing.ts'
import type { WorkspaceEntry } from './workspaceListing.ts'

export type { Workspace } from '../../../shared/workspaces/workspaces.ts'
export type { WorkspaceEntry } from './workspaceListing.ts'

export interface WorkspaceContextValue {
  /** The user document, or a workspace that it lists, has not loaded yet. */
  loading: boolean
  /**
   * The user document or the current workspace could not be loaded. Without a current workspace, a failure of any
   * workspace counts.
   */
  unreachable: boolean
  workspaces: WorkspaceEntry[]
  /**
   * Null as long as `workspaces` has no entry with the current id.
   */
  current: WorkspaceEntry | null
  role: WorkspaceRole | null
  canEdit: boolean
  isOwner: boolean
  dashboard: DashboardLayout
  /** The first workspace if no default is chosen, or the chosen one is gone. */
  defaultWorkspaceId: string | null
  /**
   * Changes the state only, not the URL, and accepts an id that is not listed.
   */
  setCurrentId: (id: string) => void
  setDefaultWorkspace: (id: string) => Promise<void>
}

const WorkspaceContext = createContext<WorkspaceContextValue | null>(null)

export function useWorkspace(): WorkspaceContextValue {
  const value = useContext(WorkspaceContext)
  if (!value) throw new Error('useWorkspace must be used inside WorkspaceProvider')
  return value
}

interface WorkspaceProviderProps {
  children: ReactNode
}

export function WorkspaceProvider({ children }: WorkspaceProviderProps) {
  // Without a user the uid is empty. `loading` is then false, and `setDefaultWorkspace` writes
  // nothing.
  const uid = useAuth().user?.uid ?? ''
  // Read from the URL once, at the first render: `/w/abc/clients` gives `abc`, and a path without
  // `/w/` gives an empty id. Later changes must come through `setCurrentId`.
  const [currentId, setCurrentId] = useState(() => /^\/w\/([^/]+)/.exec(window.location.pathname)?.[1] ?? '')
  const userData = useUserData(uid)
  useSaveChosenLocale(uid, userData?.locale)
  const listing = useWorkspaceListing(uid, userData?.workspaceIds)

  const setDefaultWorkspace = useCallback(
    async (id: string) => {
      // Sets no state here: `defaultWorkspaceId` changes when the user document delivers the new
      // value.
      if (uid) await updateDoc(userDoc(uid), { defaultWorkspaceId: id })
    },
    [uid],
  )

  const { entries: workspaces, records } = listing
  const savedDefaultId = userData?.defaultWorkspaceId
  const dashboard = userData?.dashboards?.[currentId] ?? DEFAULT_DASHBOARD
  const loading = uid !== '' && !(userData && listing.isComplete)
  const current = workspaces.find(({ id }) => id === currentId) ?? null
  const relevantRecords = current ? [records[currentId]] : Object.values(records)
  const unreachable =
    userData?.unreachable === true ||
    relevantRecords.some((record) => record?.unreachable || record?.roleUnreachable)

  // Memoised, since a new object would re-render every user of the context. `setCurrentId` is not
  // a dependency because React keeps state setters the same.
  const value = useMemo(() => {
    // With `w1` and `w2` listed and `w3` saved, this gives `w1`. With no workspaces it is
    // undefined, which becomes null below.
    const defaultWorkspace = workspaces.find(({ id }) => id === savedDefaultId) ?? workspaces[0]
    return {
      loading,
      unreachable,
      workspaces,
      current,
      role: current?.role ?? null,
      canEdit: mayEdit(current?.role ?? null),
      isOwner: current?.role === 'owner',
      dashboard,
      defaultWorkspaceId: defaultWorkspace?.id ?? null,
      setCurrentId,
      setDefaultWorkspace,
    }
  }, [loading, unreachable, workspaces, current, savedDefaultId, dashboard, setDefaultWorkspace])

  return <WorkspaceContext value={value}>{children}</WorkspaceContext>
}
