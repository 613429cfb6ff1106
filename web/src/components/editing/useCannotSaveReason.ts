import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import type { RecordState } from './recordState.ts'

export type CannotSaveReason = 'role' | 'gone' | 'locked' | 'contested'

/**
 * Null if there is nothing to save, or if nothing prevents saving. `isLocked` means that the record can't be edited any
 * more, such as a sent e-mail.
 */
export function useCannotSaveReason(
  { isUnsaved, isGone, hasConflict }: Pick<RecordState<never, never>, 'isUnsaved' | 'isGone' | 'hasConflict'>,
  isLocked = false,
): CannotSaveReason | null {
  const { canEdit } = useWorkspace()
  if (!isUnsaved) return null
  if (!canEdit) return 'role'
  if (isGone) return 'gone'
  if (isLocked) return 'locked'
  return hasConflict ? 'contested' : null
}
