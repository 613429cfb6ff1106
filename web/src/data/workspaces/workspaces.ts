/*
 * Creates and deletes workspaces through the server, and writes their settings straight to the
 * workspace document.
 */
import { doc, serverTimestamp } from 'firebase/firestore'
import { WORKSPACE_NAME_LENGTH, type Workspace } from '../../../../shared/workspaces/workspaces.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { updateDocument } from '../../services/writeDocument.ts'

export const createWorkspace = serverOperation('createWorkspace')
export const deleteWorkspace = serverOperation('deleteWorkspace')

/**
 * Firestore reads the dotted key as a path, so an update changes this one field and keeps the rest
 * of `inbox`.
 */
type WorkspaceChanges = Pick<Workspace, 'name' | 'timezone'> & {
  'inbox.pauseMinutes'?: number
}

export const saveWorkspace = (wsId: string, changes: WorkspaceChanges): Promise<void> =>
  updateDocument(doc(db, 'workspaces', wsId), changes)

/** Hides `StartChecklist` for all members of the workspace. */
export const hideChecklist = (wsId: string): Promise<void> =>
  updateDocument(doc(db, 'workspaces', wsId), { onboardingHiddenAt: serverTimestamp() })

/**
 * The pattern asks for two characters that are not spaces: ` ab ` passes, `a  ` does not, though
 * its length is 3. Browsers skip the pattern for an empty value, hence `required`.
 */
export const WORKSPACE_NAME_INPUT = {
  required: true,
  minLength: WORKSPACE_NAME_LENGTH.min,
  maxLength: WORKSPACE_NAME_LENGTH.max,
  pattern: '\\s*\\S.*\\S\\s*',
}
