import { useEffect, useEffectEvent } from 'react'
import { useAuth } from '../../../context/AuthContext.tsx'
import { isConversationDeleted } from '../../../data/inbox/conversations.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { workEnds } from '../../../services/pageWork.ts'
import { dropUnsaved, unsavedNames } from '../../../services/unsaved.ts'

/**
 * A contact that somebody else deletes leaves the screen, and takes along what was typed for it. `start` begins the
 * names under which that is kept, and the contacts' ids end them.
 */
export function useForgetDeleted(wsId: string, start: string): void {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''

  const forgetDeleted = useEffectEvent(async () => {
    // Whoever has deleted one here forgets it by that.
    await workEnds()
    for (const id of unsavedNames(uid, start)) {
      if (!(await isConversationDeleted(wsId, id))) continue
      dropUnsaved(uid, `${start}${id}`)
      notify({ text: t('inbox.contact.deletedMeanwhile') })
    }
  })
  useEffect(() => () => void forgetDeleted(), [])
}
