import { useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { useStillHere } from '../../hooks/useStillHere.ts'

export interface NewDraft {
  id: string
  /** What it had to go without: a key below `mail.notice.`. */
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
      const text = notice && t(`mail.notice.${notice}`)
      const news = { name: t('mail.editor.ready'), text, isGood: !text }
      if (isStillHere()) {
        onClose()
        navigate(path)
        if (text) notify(news)
      } else {
        notify({ ...news, path })
      }
    })
    isCreating.current = false
    setCreating('')
  }

  return { creating, create, error }
}
