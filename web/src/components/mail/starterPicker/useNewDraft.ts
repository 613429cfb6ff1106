import { useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { useStillHere } from '../../hooks/useStillHere.ts'

export interface NewDraft {
  id: string
  /** What the draft's own screen tells when it opens: a key below `mail.notice.`. */
  notice?: 'logoFailed'
}

/**
 * Makes one draft at a time, and opens it. Whoever has closed the dialog or gone on meanwhile stays where they are,
 * and hears that it is there.
 */
export function useNewDraft(wsId: string, onClose: () => void) {
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useStillHere()
  const { error, attempt } = useAttempt()
  /** Names what the draft is made from. */
  const [creating, setCreating] = useState('')
  // The second of two quick presses comes before the state.
  const isCreating = useRef(false)

  async function create(source: string, make: () => Promise<NewDraft>) {
    if (isCreating.current) return
    isCreating.current = true
    setCreating(source)
    await attempt(async () => {
      const { id, notice } = await make()
      const path = `/w/${wsId}/mail/${id}`
      if (isStillHere()) {
        onClose()
        navigate(path, { state: notice && { notice } })
      } else {
        const text = notice && t(`mail.notice.${notice}`)
        notify({ isGood: true, name: t('newMail.ready'), text, path })
      }
    })
    isCreating.current = false
    setCreating('')
  }

  return { creating, create, error }
}
