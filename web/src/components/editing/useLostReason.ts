import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import type { RecordState } from './recordState.ts'

export type LostReason = 'role' | 'gone' | 'locked' | 'contested'

/** Why what is written here can't be saved. `isLocked`: the record may no longer be written on. */
export function useLostReason(
  { isUnsaved, isGone, isContested }: Pick<RecordState<never, never>, 'isUnsaved' | 'isGone' | 'isContested'>,
  isLocked = false,
): LostReason | null {
  const { canEdit } = useWorkspace()
  if (!isUnsaved) return null
  if (!canEdit) return 'role'
  if (isGone) return 'gone'
  if (isLocked) return 'locked'
  return isContested ? 'contested' : null
}
