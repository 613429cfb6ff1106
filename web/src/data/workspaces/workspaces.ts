import { doc, serverTimestamp, updateDoc } from 'firebase/firestore'
import { normalizeOldNames } from '../../../../shared/workspaces/oldNames.ts'
import {
  listFormerNames,
  normalizeWorkspace,
  WORKSPACE_NAME_LENGTH,
  type Workspace,
} from '../../../../shared/workspaces/workspaces.ts'
import { changeDocument, createReader } from '../../services/changeDocument.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { withRetry } from '../../services/withRetry.ts'

export const createWorkspace = serverOperation('createWorkspace', { withRetry })
export const deleteWorkspace = serverOperation('deleteWorkspace', { withRetry })

const READER = createReader(normalizeWorkspace, 'error.workspaceGone')

export async function saveWorkspace(
  wsId: string,
  changes: { name?: string; timezone?: string; 'inbox.pauseMinutes'?: number },
  check?: (stored: Workspace) => void,
): Promise<void> {
  await changeDocument(doc(db, 'workspaces', wsId), READER, (now) => {
    check?.(now)
    const { name } = changes
    return name === undefined ? changes : { ...changes, formerNames: listFormerNames(now, name) }
  })
}

const requestOldNames = serverOperation('findOldNames')

export const findOldNames = async (wsId: string) => normalizeOldNames(await requestOldNames({ wsId }))

/** Stops reporting texts that still contain a former name of the workspace. */
export const acceptOldNames = (wsId: string): Promise<void> =>
  changeDocument(doc(db, 'workspaces', wsId), READER, () => ({ formerNames: [] }))

/** Hides `StartChecklist` for all members of the workspace. */
export async function hideChecklist(wsId: string): Promise<void> {
  const fields = { onboardingHiddenAt: serverTimestamp(), updatedAt: serverTimestamp() }
  await waitForDelivery(updateDoc(doc(db, 'workspaces', wsId), fields))
}

export const WORKSPACE_NAME_INPUT = {
  required: true,
  minLength: WORKSPACE_NAME_LENGTH.min,
  maxLength: WORKSPACE_NAME_LENGTH.max,
  pattern: '\\s*\\S.*\\S\\s*',
}
