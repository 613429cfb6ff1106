import { doc, serverTimestamp, waitForPendingWrites } from 'firebase/firestore'
import { normalizeOldNames } from '../../../../shared/workspaces/oldNames.ts'
import { WORKSPACE_NAME_LENGTH, type Workspace } from '../../../../shared/workspaces/workspaces.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { updateDocument } from '../../services/writeDocument.ts'

export const createWorkspace = serverOperation('createWorkspace')
export const deleteWorkspace = serverOperation('deleteWorkspace')

type WorkspaceChanges = Pick<Workspace, 'name' | 'formerNames' | 'timezone'> & {
  'inbox.pauseMinutes'?: number
}

export const saveWorkspace = (wsId: string, changes: WorkspaceChanges): Promise<void> =>
  updateDocument(doc(db, 'workspaces', wsId), changes)

const requestOldNames = serverOperation('findOldNames')

export async function findOldNames(wsId: string) {
  // The screen shows a new name before the server has it.
  await waitForPendingWrites(db)
  return normalizeOldNames(await requestOldNames({ wsId }))
}

/** Stops reporting texts that still contain a former name of the workspace. */
export const acceptOldNames = (wsId: string): Promise<void> => saveWorkspace(wsId, { formerNames: [] })

/** Hides `StartChecklist` for all members of the workspace. */
export const hideChecklist = (wsId: string): Promise<void> =>
  updateDocument(doc(db, 'workspaces', wsId), { onboardingHiddenAt: serverTimestamp() })

export const WORKSPACE_NAME_INPUT = {
  required: true,
  minLength: WORKSPACE_NAME_LENGTH.min,
  maxLength: WORKSPACE_NAME_LENGTH.max,
  pattern: '\\s*\\S.*\\S\\s*',
}
