/*
 * Notifies the person when they gain or lose the right to edit the workspace they are in.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { notify } from '../../services/notices.ts'

export function useRoleChangeNotice(): void {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id
  const last = useRef({ wsId, canEdit })

  const notifyMember = useEffectEvent(() => {
    const text = t(canEdit ? 'error.editAgain' : 'error.onlyLook')
    notify({ name: current?.name, text, isSuccess: canEdit })
  })

  useEffect(() => {
    const before = last.current
    last.current = { wsId, canEdit }
    // Compares within one workspace only: moving from an editable `w1` to a read-only `w2` stays
    // silent, as does the first run.
    if (wsId && before.wsId === wsId && before.canEdit !== canEdit) notifyMember()
  }, [wsId, canEdit])
}
