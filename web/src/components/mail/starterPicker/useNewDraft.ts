import { useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { useIsSamePath } from '../../hooks/useIsSamePath.ts'

export interface NewDraft {
  id: string
  /** What went wrong while the draft was created: a key below `mail.notice.`. */
  notice?: 'logoFailed'
}

/**
 * Creates one draft at a time, and opens it. If the member has closed the dialog or left the screen meanwhile, a
 * notification links to the draft instead.
 */
export function useNewDraft(wsId: string, onClose: () => void) {
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { error, attempt } = useAttempt()
  /** The source of the draft that is being created, such as "template:<id>". Empty if no draft is being created. */
  const [creating, setCreating] = useState('')
  const isCreating = useRef(false)

  async function create(source: string, createDraft: () => Promise<NewDraft>) {
    if (isCreating.current) return
    isCreating.current = true
    setCreating(source)
    await attempt(async () => {
      const { id, notice } = await createDraft()
      const path = `/w/${wsId}/mail/${id}`
      const text = notice && t(`mail.notice.${notice}`)
      const notification = { name: t('mail.editor.ready'), text, isSuccess: !text }
      if (isStillHere()) {
        onClose()
        navigate(path)
        if (text) notify(notification)
      } else {
        notify({ ...notification, path })
      }
    })
    isCreating.current = false
    setCreating('')
  }

  return { creating, create, error }
}
