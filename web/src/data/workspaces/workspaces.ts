import { doc, serverTimestamp, updateDoc } from 'firebase/firestore'
import { normalizeOldNames } from '../../../../shared/workspaces/oldNames.ts'
import {
  namesBefore,
  normalizeWorkspace,
  WORKSPACE_NAME_LENGTH,
  type Workspace,
} from '../../../../shared/workspaces/workspaces.ts'
import { changeDocument, readerOf } from '../../services/changeDocument.ts'
import { db } from '../../services/database.ts'
import { delivered } from '../../services/delivered.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { withRetry } from '../../services/withRetry.ts'

export const createWorkspace = serverOperation('createWorkspace', { withRetry })
export const deleteWorkspace = serverOperation('deleteWorkspace', { withRetry })

const READER = readerOf(normalizeWorkspace, 'error.workspaceGone')

/** Writes the given fields alone, once `check` has seen what the server has. */
export async function saveWorkspace(
  wsId: string,
  changes: { name?: string; timezone?: string; 'inbox.pauseMinutes'?: number },
  check?: (now: Workspace) => void,
): Promise<void> {
  await changeDocument(doc(db, 'workspaces', wsId), READER, (now) => {
    check?.(now)
    const { name } = changes
    return name === undefined ? changes : { ...changes, formerNames: namesBefore(now, name) }
  })
}

const requestOldNames = serverOperation('findOldNames')

export const findOldNames = async (wsId: string) => normalizeOldNames(await requestOldNames({ wsId }))

/** Wherever an old name still stands, it may stay. */
export const keepOldNames = (wsId: string): Promise<void> =>
  changeDocument(doc(db, 'workspaces', wsId), READER, () => ({ formerNames: [] }))

/** Nobody in the workspace sees the first steps again. */
export async function hideChecklist(wsId: string): Promise<void> {
  const hidden = { onboardingHiddenAt: serverTimestamp(), updatedAt: serverTimestamp() }
  await delivered(updateDoc(doc(db, 'workspaces', wsId), hidden))
}

/** Holds an input to what a workspace can be called; the browser tells the person. */
export const WORKSPACE_NAME_INPUT = {
  required: true,
  minLength: WORKSPACE_NAME_LENGTH.min,
  maxLength: WORKSPACE_NAME_LENGTH.max,
  pattern: '\\s*\\S.*\\S\\s*',
}
